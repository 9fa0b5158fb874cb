import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';

/** Where a campaign stands with the customer. The backend may send others. */
export enum CampaignState {
  INFORMADO = 'INFORMADO',
  PENDIENTE = 'PENDIENTE',
  ACEPTADO = 'ACEPTADO',
}

/** The product of a campaign that names none, and the key of the picture for every product without its own. */
export const ANY_PRODUCT = '0';
const DEVICE_RENEWAL = '4';

/** What a renewal costs. Amounts are texts, as the backend writes them. */
export interface DeviceOffer {
  readonly terminal: string;
  readonly initialPayment: string;
  readonly monthlyPayment: string;
  readonly numberPayments: string;
  /** In months. */
  readonly permanence: string;
  readonly urlImagenTerminal: string;
}

const firstOf = (list: Json) => readRecord(readList(list, readRecord).at(0));

/** A personal offer for one line. */
export class CampaignModel {
  readonly desc: string;
  readonly nomCampaign: string;
  /** Unique within its line. */
  readonly codCampaign: string;
  /** HTML. */
  readonly descripcionComercial: string;
  /** A `CampaignState`. */
  readonly codSAP: string;
  readonly idProducto: string;
  /** Only the read of a single device campaign fills it. */
  readonly device: DeviceOffer;

  constructor(json?: Json) {
    const campaign = readRecord(json);
    const product = firstOf(campaign['detalleProductos']);
    const offer = firstOf(product['offertDetails']);
    this.desc = readText(campaign['desc']);
    this.nomCampaign = readText(campaign['nomCampaign']);
    this.codCampaign = readText(campaign['codCampaign']);
    this.descripcionComercial = readText(product['descripcionComercial']);
    this.codSAP = readText(product['codSAP']);
    this.idProducto = readText(product['idProducto'], ANY_PRODUCT);
    // That read puts the device's figures into fields that are named after other things.
    this.device = {
      terminal: `${this.desc} ${this.nomCampaign}`.trim(),
      initialPayment: readText(product['descripcionSAP']),
      monthlyPayment: readText(offer['codOferta']),
      numberPayments: readText(offer['idOfertaCatalogo']),
      permanence: readText(product['idProducto']),
      urlImagenTerminal: readText(firstOf(offer['offertCharacteristic'])['value']),
    };
  }

  get isAccepted(): boolean {
    return this.codSAP === CampaignState.ACEPTADO;
  }

  get isRenewal(): boolean {
    return this.idProducto === DEVICE_RENEWAL;
  }

  /** The editors say which state means that an order is under way. */
  mayBeAccepted(stateInProgress: string): boolean {
    return !this.isAccepted && this.codSAP.toUpperCase() !== stateInProgress;
  }
}

/** The campaigns of one line. */
class ComercialCampaignResultModel {
  /** The line's phone number. */
  readonly idUser: string;
  readonly campaignNum: readonly CampaignModel[];

  constructor(json?: Json) {
    const line = readRecord(json);
    this.idUser = readText(line['idUser']);
    this.campaignNum = readList(line['campaignNum'], (campaign) => new CampaignModel(campaign));
  }

  get openCampaigns(): CampaignModel[] {
    return this.campaignNum.filter(({ isAccepted }) => !isAccepted);
  }

  getCampaignByCode(code: string): CampaignModel | undefined {
    return this.campaignNum.find(({ codCampaign }) => codCampaign === code);
  }
}

export class ComercialCampaignRootModel {
  readonly result: readonly ComercialCampaignResultModel[];

  constructor(json?: Json) {
    this.result = readList(readRecord(json)['result'], (line) => new ComercialCampaignResultModel(line));
  }

  get linesWithOffers(): ComercialCampaignResultModel[] {
    return this.result.filter(({ openCampaigns }) => openCampaigns.length);
  }

  getCampaignsByPhoneNumber(phoneNumber: string): ComercialCampaignResultModel {
    return this.result.find(({ idUser }) => idUser === phoneNumber) ?? new ComercialCampaignResultModel();
  }

  /** The one campaign that the read of a device campaign answers with. */
  getDetailCampaign(): CampaignModel | undefined {
    return this.result.at(0)?.campaignNum.at(0);
  }
}
