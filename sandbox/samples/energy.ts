/*
 * Composes the energy sample: a terminated gas contract and a draft electricity contract at the
 * customer's address. A shared builder fills the common fields, and each contract then adds its
 * tariff, state and services. The supply point appears both whole and masked:
 * "ES0217010031452786KD" becomes "ES0217 **** **** **86KD", hiding ten digits.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, customer, daysAgo, mobile } from '../sample-ground';
import { isoDay, isoTime } from '../world/dates';

const { streetType, streetName, streetNr, city, postCode, stateOrProvince } = customer.address;
/**
 * Counts days back from the sample day, so a negative number gives a day still to come.
 */
const midnight = (days: number) => `${isoDay(daysAgo(days))}T00:00:00`;

/** `supplyPoint` is "ES", sixteen digits and the control letters; `age` is in days. */
const contract = (number: number, supplyPoint: string, age: number) => ({
  main_role: 'notification',
  id: number,
  code: String(410_000 + number),
  supply_point_code: `${supplyPoint.slice(0, 6)} **** **** **${supplyPoint.slice(16)}`,
  supply_point_code_raw: supplyPoint,
  supply_point_code_address: {
    address: `${streetType} ${streetName} ${streetNr}`,
    municipality: city,
    municipality_code: '28079',
    postal_code: postCode,
    state_name: stateOrProvince,
    state_code: postCode.slice(0, 2),
  },
  create_date: `${isoTime(daysAgo(age))}.204518`,
  activation_date: midnight(age - 14),
  language_code: 'es',
  debt_amount: 0,
});

/**
 * Starts in 11 days and ends 365 days after that. The start equals the activation of the draft
 * contract, which is 3 days old: 3 - 14 = -11. Change that age and this number together.
 */
const service = (code: string, name: string) => ({
  code,
  name,
  start_date: midnight(-11),
  end_date: midnight(-376),
  state: 'draft',
});

/**
 * The age sets both dates of a contract: at 400 days the gas one was activated 386 days ago,
 * before its termination 10 days ago.
 */
export const samples: Samples = {
  [id.BRIVONA_ENERGY_ID]: {
    contracts: [
      {
        ...contract(5231, 'ES0217010031452786KD', 400),
        state: 'terminated',
        product_type: 'gas',
        access_tariff_code: 'RL01',
        access_tariff_name: 'RL01',
        price_list_name: 'Gas Tranquilo',
        price_list_code: 'GAS_FIJO',
        termination_date: midnight(10),
        additional_services: [],
      },
      {
        ...contract(8764, 'ES0021000018273645QK0F', 3),
        state: 'draft',
        product_type: 'electricity',
        access_tariff_code: 'T20TD',
        access_tariff_name: '2.0TD',
        price_list_name: 'Luz Tranquila',
        price_list_code: 'LUZ_FIJO',
        external_customer_reference: mobile,
        additional_services: [service('MANT_LUZ', 'Mantenimiento eléctrico'), service('URG_LUZ', 'Urgencias 24 horas')],
      },
    ],
  },
};
