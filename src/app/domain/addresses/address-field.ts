/** The parts of an address, as its form and its picker name them. */
export enum AddressField {
  PROVINCE,
  LOCALITY,
  STREET,
  NUMBER,
  FLOOR,
  POSTAL_CODE,
  /** The kind of block: a tower, a house, a plot. */
  BLOCK,
  NUMBER_BLOCK,
  PORTAL,
  /** What qualifies the street number, such as "Bis". */
  STATE_TYPE,
  STAIR,
  /** The letter or number of the flat. */
  LETTER_NUMBER,
}

/** One of the things that a field can hold. */
export interface AddressOptionModel {
  /** The code of a table's row, or the backend's id of a town or street. Empty for what was typed. */
  readonly id: string;
  readonly value: string;
  /** Only a street has one: "CALLE", "AVENIDA". */
  readonly streetType?: string;
}

export const textOfOption = ({ streetType, value }: AddressOptionModel): string =>
  streetType ? `${streetType} ${value}` : value;
