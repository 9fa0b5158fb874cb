import { Address, Customer } from './customer';
import { isoTime } from './dates';

declare module './customer' {
  interface Customer {
    supplies?: Supply[];
  }
}

/** Electricity or gas for one home. Without `since` it is still being arranged. */
export interface Supply {
  kind: 'electricity' | 'gas';
  address: Address;
  since?: Date;
  until?: Date;
  services?: string[];
}

function stateOf({ since, until }: Supply): string {
  if (until) return 'terminated';
  return since ? 'active' : 'draft';
}

export const energyContracts = ({ id, supplies = [] }: Customer) =>
  supplies.map((supply, index) => {
    const { kind, address, since, until, services = [] } = supply;
    return {
      id: index + 1,
      code: `EN-${id.slice(-5)}${index + 1}`,
      state: stateOf(supply),
      product_type: kind,
      supply_point_code_raw: `ES0021000${id}${index}QK`,
      supply_point_code_address: {
        address: `${address.streetType} ${address.streetName} ${address.streetNr}`,
        municipality: address.city,
        postal_code: address.postCode,
      },
      activation_date: since && isoTime(since),
      termination_date: until && isoTime(until),
      additional_services: services.map((name) => ({ name, state: 'active' })),
    };
  });
