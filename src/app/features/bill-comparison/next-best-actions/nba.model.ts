import { Json, readNumber, readRecord, readText } from '@app/shell/json/read-json';
import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** Both dates are written DD/MM/YYYY. */
interface NbaValidForModel {
  readonly startDateTime: string;
  readonly endDateTime: string;
}

function readPeriod(json: Json): NbaValidForModel {
  const period = readRecord(json);
  return { startDateTime: readText(period['startDateTime']), endDateTime: readText(period['endDateTime']) };
}

/** Something that the customer should hear of next, as far as it tells of a change between two bills. */
export class NbaModel {
  readonly idNba: number;
  readonly idCodeAccount: string;
  readonly idPreviousBill: string;
  readonly idLastBill: string;
  /** In euros; below zero when the bill went down. */
  readonly valueQuantityDifference: number;
  /** The period of the previous bill. */
  readonly validForIni: NbaValidForModel;
  /** The period of the last bill. */
  readonly validForEnd: NbaValidForModel;

  constructor(json?: Json) {
    const action = readRecord(json);
    this.idNba = readNumber(action['idNba']);
    this.idCodeAccount = readText(action['idCodeAccount']);
    this.idPreviousBill = readText(action['idPreviousBill']);
    this.idLastBill = readText(action['idLastBill']);
    this.valueQuantityDifference = readNumber(action['valueQuantityDifference']);
    this.validForIni = readPeriod(action['validForIni']);
    this.validForEnd = readPeriod(action['validForEnd']);
  }

  getIdBills(): string {
    return `${this.idPreviousBill}-${this.idLastBill}`;
  }
}

export const nbaInvoiceParam = navParam<NbaModel>(SharedNavParamKey.nbaInvoiceModel);
