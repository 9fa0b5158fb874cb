import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { isProductionBuild } from '@app/shell/production-build';

const STRING_PSP_OK = 'Result/OK/';
const STRING_PSP_KO = 'Result/KO/';

const cardKeys = {
  cidImgTarjetaVisa: 'visa',
  cidImgTarjetaMastercard: 'mastercard',
  cidImgTarjetaVisaElectron: 'electron',
  cidImgTarjeta4b: '4b',
};

type PaymentResult = { isPaid: true; segments: string[] } | { isPaid: false };

export class InvoicePaymentCmsModel extends CmsModuleModel {
  literalImportePago = '';
  literalDatosTarjeta = '';
  literalSitioSeguro = '';
  literalTarjetasAceptadas = '';
  literalSpinner = '';
  literalMicroPSPError = '';
  literalNothingToPay = 'No tienes nada pendiente de pago.';
  /** In its place where credit notes come to as much as the unpaid bills. */
  literalCovered = 'Ahora no tienes que pagar nada: tus abonos cubren las facturas sin pagar.';
  literalTitleOkPay = '';
  literalSubtitleOkPay = '';
  literalTitleErrorPay = '';
  literalSubtitleErrorPay = '';
  literalPaidNotRegistered = '';
  literalTitleLeave = '¿Salir del pago?';
  literalLeave =
    'Si ya has pulsado «Pagar», es posible que se cobre en tu tarjeta aunque salgas. Espera a que termine.';
  literalButtonLeave = 'Salir';
  literalButtonStay = 'Seguir aquí';
  /** Of bills that were paid elsewhere while the form was open, and where it must stay since it may be in use. */
  literalTitlePaidSince = 'Ya hay un pago de estas facturas';
  literalPaidSince = 'Desde que abriste esta página se ha pagado todo o una parte. Mira lo que queda por pagar.';
  literalPaidSinceInForm =
    'Desde que abriste esta página se ha pagado todo o una parte. Si aún no has pulsado «Pagar», sal y vuelve a entrar.';
  /** Of an earlier payment that may have gone through, or has been charged. */
  literalTitleEarlier = 'Puede que ya hayas pagado';
  literalEarlierBegun =
    'Empezaste a pagar estas facturas y no sabemos si el pago se hizo. Mira los movimientos de tu tarjeta antes de pagar otra vez.';
  literalEarlierCharged =
    'Hemos recibido un pago con tarjeta de estas facturas, pero aún no consta en ellas. No lo repitas: verás el cargo en los movimientos de tu tarjeta.';
  literalButtonPayAnyway = 'Pagar de todos modos';

  /** The address of the style sheet for the provider's form, in this build. */
  css = '';
  cssPreprod = '';
  /** Pieces of the addresses of the provider's result pages. */
  urlIframeOkForPSP = '';
  urlIframeKoForPSP = '';

  seal = { url: '', name: '' };
  cards: { url: string; name: string }[] = [];

  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    this.literalPaidNotRegistered ||= 'Hemos recibido tu pago, pero aún no consta en tus facturas. No lo repitas.';
    this.urlIframeOkForPSP ||= STRING_PSP_OK;
    this.urlIframeKoForPSP ||= STRING_PSP_KO;
    if (!isProductionBuild()) this.css = this.cssPreprod || this.css;
    const picture = ([key, name]: [string, string]) => {
      const { url, alternativeText } = this.images.findByCid(json[key]);
      return { url, name: alternativeText || name };
    };
    this.seal = picture(['cidImgVerisignTrusted', 'verising']);
    this.cards = Object.entries(cardKeys)
      .map(picture)
      .filter(({ url }) => url);
  }

  /** Nothing for a page on the way. The editors say which pages are results; the provider's own mark, which result. */
  resultOf(address: string): PaymentResult | undefined {
    if (!address.includes(this.urlIframeOkForPSP) && !address.includes(this.urlIframeKoForPSP)) return undefined;
    const start = address.indexOf(STRING_PSP_OK);
    if (start < 0) return { isPaid: false };
    return { isPaid: true, segments: address.slice(start + STRING_PSP_OK.length).split('/') };
  }
}
