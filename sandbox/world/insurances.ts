import { characteristicsOf } from './answers';
import { Instalment, Line } from './customer';
import { addDays, addMonths, dashedDay, spanishDay } from './dates';

declare module './customer' {
  interface Instalment {
    /** For how many more days it can be insured. */
    insurableDays?: number;
    insurance?: { code: InsuranceCode; since: Date };
  }
}

/** What each insurance costs a month, and what the customer pays for a repair and for a replacement. */
export const insurances = {
  '10': { name: 'Seguro Global', key: 'Global', fee: 9.95, repair: 30, replacement: 90 },
  '15': { name: 'Seguro Pantalla', key: 'Pantalla', fee: 4.5, repair: 20, replacement: 60 },
  '22': { name: 'Seguro Multimedia', key: 'MultimediaGlobal', fee: 5.95, repair: 25, replacement: 70 },
  // No longer sold.
  '9': { name: 'Seguro Móvil', key: 'Movil', fee: 3, repair: 20, replacement: 60 },
};

type InsuranceCode = keyof typeof insurances;

export const codesFor = ({ kind }: Line): InsuranceCode[] => (kind === 'mobile' ? ['15', '10'] : ['22']);

/** The full cover wants to see a device that has been in use for half a year. */
const needsCheck = (code: InsuranceCode, { paid }: Instalment) => code === '10' && paid >= 6;

function offerItem(code: InsuranceCode, sale: Instalment) {
  const { fee, repair, replacement } = insurances[code];
  const characteristics = {
    diasRestantes: String(sale.insurableDays),
    importePrima: fee.toFixed(2),
    importeReparacion: repair.toFixed(2),
    importeReemplazo: replacement.toFixed(2),
  };
  return {
    id: code,
    state: needsCheck(code, sale) ? 'SI' : 'NO',
    product: { productCharacteristic: characteristicsOf(characteristics) },
  };
}

/** An order for each device that can still be insured, with an item for each offer. */
export const insurableOrders = (line: Line, now: Date) =>
  (line.instalments ?? [])
    .filter(({ insurableDays, insurance }) => insurableDays !== undefined && !insurance)
    .map((sale) => ({
      id: sale.imei,
      description: sale.device.split(' ')[0],
      modelo: sale.device,
      idSAP: sale.imei.slice(-6),
      gama: sale.monthly >= 15 ? 'ALTA' : 'MEDIA',
      idCluster: '2',
      fechaIniPromo: spanishDay(now),
      fechaFinPromo: spanishDay(addMonths(now, 1)),
      orderItem: codesFor(line).map((code) => offerItem(code, sale)),
    }));

function insuredItem(sale: Instalment, now: Date) {
  if (!sale.insurance) return [];
  const { code, since } = sale.insurance;
  const characteristics = {
    marcaModeloColor: sale.device,
    cuotaMensual: insurances[code].fee.toFixed(2),
    fechaActivacion: dashedDay(since),
  };
  const firstMonthFree = {
    name: 'DTO_100_1M',
    description: 'PRIMER_MES',
    priority: 100,
    applicationDuration: 1,
    recurringChargePeriod: dashedDay(addMonths(since, 1)),
  };
  return {
    id: sale.imei,
    state: needsCheck(code, sale) && now < addDays(since, 7) ? 'PENDIENTE' : 'ACEPTADO',
    product: { id: code, productCharacteristic: characteristicsOf(characteristics) },
    orderItemPrice: { orderItemPriceAlteration: [firstMonthFree] },
  };
}

/** One order, with an item for each insured device. */
export function insuredOrders({ number, instalments = [] }: Line, now: Date) {
  const orderItem = instalments.flatMap((sale) => insuredItem(sale, now));
  return orderItem.length ? [{ id: number, orderItem }] : [];
}
