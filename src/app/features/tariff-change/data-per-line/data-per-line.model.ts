/** A rate that can be chosen for one mobile of a pack, or for both. */
export interface DataPerLineOptionModel {
  readonly value: string;
  /** Its name. */
  readonly data: string;
  /** A month. */
  readonly price: number;
  /** Names one of the module's pictures. */
  readonly idAditionalImage: string;
}
