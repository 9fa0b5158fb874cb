/** With what a customer signs in. The numbers stand in the stored login record. */
export enum LoginIdType {
  MSISDN = 0,
  NIF_NIE = 1,
  CIF = 2,
  EMAIL = 3,
  PASSPORT = 4,
}
