import { formatDate } from '@app/shell/format/dates';
import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

const readDay = (json: Json): string => formatDate(readText(json));

function readAddress(json: Json): string {
  const { address, municipality, postal_code } = readRecord(json);
  const postCode = readText(postal_code);
  return [readText(address), readText(municipality), postCode && `(${postCode})`].filter(Boolean).join(' ');
}

/** One supply of electricity or gas, under the backend's own names. */
export class EnergyContractModel {
  /** The number that the customer knows it by. */
  readonly code: string;
  readonly state: string;
  readonly product_type: string;
  /** The CUPS, unmasked. */
  readonly supply_point_code_raw: string;
  readonly formatAddress: string;
  /** "DD/MM/YYYY"; "" where the backend names none. */
  readonly activation_date: string;
  readonly termination_date: string;
  readonly additional_services: readonly { name: string }[];

  constructor(json?: Json) {
    const contract = readRecord(json);
    this.code = readText(contract['code']);
    this.state = readText(contract['state']);
    this.product_type = readText(contract['product_type']);
    this.supply_point_code_raw = readText(contract['supply_point_code_raw']);
    this.formatAddress = readAddress(contract['supply_point_code_address']);
    this.activation_date = readDay(contract['activation_date']);
    this.termination_date = readDay(contract['termination_date']);
    this.additional_services = readList(contract['additional_services'], (service) => ({
      name: readText(readRecord(service)['name']),
    }));
  }
}

export const energyContractParam = navParam<EnergyContractModel>(SharedNavParamKey.energyProductSelected);
