import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { CustomerBillModel } from '@app/domain/bills/customer-bill.model';
import { isRefusal } from '@app/shell/http/refusal';
import { ResourceClient } from '@app/shell/http/resource-client';
import { MICROSERVICES_BRAND, PSP_API, URL_PSP_ID } from '@app/shell/http/resource-paths';
import { readRecord, readText } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';

/** What one card payment settles. */
export interface Debt {
  readonly billingAccountId: string;
  readonly bills: readonly CustomerBillModel[];
  /** In euros. */
  readonly amount: number;
}

const TIMEOUT = 15000;
const FORM_QUERY =
  'importe=$1&msisdn=$2&tipoPago=Tarjeta&billingAccount=$3&numFactura=$4&site=public&site=public&target=$5&modalLoading=true';

/** Payments know a bill without the letter of its series. */
const numberOf = ({ id }: CustomerBillModel) => id.slice(1);
const isSampleMode = () => environment.mocksServices.has(URL_PSP_ID);

/**
 * What may be kept of the segments of a result, to register it later: not the card's masked number, nor what nobody
 * reads. The last one is the provider's hash of the payment, without which the backend doesn't believe it.
 */
export const withoutCard = (segments: readonly string[]): string[] =>
  segments.slice(0, 8).map((segment, index) => (index === 1 || index === 4 ? '' : segment));

/** The backend's side of a card payment. The card itself only ever meets the payment provider's form. */
@Injectable({ providedIn: 'root' })
export class PspProvider {
  private readonly resource = inject(ResourceClient);

  /** The address of the form, which is to load the style sheet `css` in the frame named `target`. May be empty. */
  async getData(
    { amount, billingAccountId, bills }: Debt,
    msisdn: string,
    target: string,
    css: string,
  ): Promise<string> {
    const address = await this.resource.get({
      serviceId: URL_PSP_ID,
      path: `${PSP_API}${MICROSERVICES_BRAND}/getUrlRecobro?${FORM_QUERY}`,
      values: [amount, msisdn, billingAccountId, bills.length === 1 ? numberOf(bills[0]) : '0', target],
      useCache: false,
      timeout: TIMEOUT,
      retries: 1,
      mock: { remote: true, delay: 0 },
      read: (body) => readText(readRecord(body)['url']),
      isSuccess: (address, body) => !!address || !isRefusal(body),
    });
    return css && !isSampleMode() ? address.replace(/urlCss=[^&]*/, () => `urlCss=${css}`) : address;
  }

  /** Registers a payment by the segments of the provider's result address. Only the code 0 says that it was. */
  async postData(segments: readonly string[], { billingAccountId, bills }: Debt): Promise<void> {
    const [msisdn, , fechaOpOrigen, numOpOrigen, mascara, importe, coComercio, hash] = segments;
    const result = { importe, msisdn, coComercio, numOpOrigen, fechaOpOrigen, numeroCifrado: hash, mascara };
    await this.resource.post({
      serviceId: URL_PSP_ID,
      path: `${PSP_API}${MICROSERVICES_BRAND}/recobro`,
      body: {
        ...withoutEmpty({ ...result, canal: 'ruravorav', hash }),
        billingAccount: { id: billingAccountId },
        customerBill: bills.map(numberOf),
      },
      timeout: TIMEOUT,
      mock: { id: PSP_API, suffix: 'Post', delay: 2500, remote: true },
      read: (body): unknown => readRecord(readRecord(body)['error'])['code'],
      isSuccess: (code) => code === 0 || isSampleMode(),
    });
  }
}
