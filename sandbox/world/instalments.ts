/*
 * Lists a customer's lines and instalment sales as products in a single array. Mobiles and
 * landlines become service products, and those in the same pack as the asked number also tell
 * their role. The instalments of each line follow as sales, with the pending figures worked out
 * from the quotas paid so far.
 */
import { characteristicsOf } from './answers';
import { Customer, Instalment, Line } from './customer';
import { addMonths, isoDay } from './dates';
import { packLines } from './inventory';

/** The customer view writes "S_" before it. */
export const saleIdOf = ({ imei }: Instalment): string => `9${imei.slice(-7)}`;

/**
 * With an initial 50, a monthly 20, 24 quotas and 10 paid, 14 are pending: the total is 50 + 20 ×
 * 24 = 530 and the pending amount is 20 × 14 = 280.
 */
function instalmentSale({ number }: Line, instalment: Instalment, now: Date) {
  const { device, monthly, initial, quotas, paid } = instalment;
  const pending = quotas - paid;
  const characteristics = {
    'Terminal asociado': device,
    'MSISDN ASOCIADO': number,
    'Cantidad de cuotas a plazo': quotas,
    'Número cuotas pendientes': pending,
    'Importe total': initial + monthly * quotas,
    'Importe pendiente': monthly * pending,
  };
  const amount = (value: number) => ({ price: { taxIncludedAmount: value } });
  // The end date counts the pending quotas from now, not from the purchase, so it stays in the
  // same month only if `paid` grows along with the calendar.
  return {
    id: saleIdOf(instalment),
    wzqProductType: 'Venta a plazos',
    terminationDate: isoDay(addMonths(now, pending)),
    productCharacteristic: Object.entries(characteristics).map(([name, value]) => ({ name, value: String(value) })),
    productPrice: [
      { description: 'Pago inicial', ...amount(initial) },
      { description: 'Cuota mensual', ...amount(monthly), prodPriceAlteration: amount(monthly) },
    ],
  };
}

const roleNames: Record<string, string> = { primeraLinea: 'Primera línea', segundaLinea: 'Segunda línea' };

/** Only the lines in the pack of the one that was asked for tell their role. */
function placeInPack(customer: Customer, number: string, asked: string): Record<string, string> {
  // The pack is looked up through the asked number's account, so a line of another account finds
  // no role and keeps only its MSISDN.
  const role = packLines(customer, asked).find(({ id }) => id === number)?.name;
  if (!role) return {};
  return role === 'lineaFija'
    ? { 'Número fijo Asociado': number }
    : { Tipo: roleNames[role] ?? 'Línea adicional', 'MSISDN ASOCIADO': number };
}

/** The customer as the second customer system knows them: packs of lines, and phones paid month by month. */
export function instalmentView(customer: Customer, now: Date, asked = '') {
  const packs = customer.lines
    .filter(({ kind }) => kind === 'mobile' || kind === 'landline')
    .map(({ kind, number }) => ({
      id: kind === 'mobile' ? 'LineaMóvil' : 'AccesoFijo',
      wzqProductType: 'Servicio',
      productCharacteristic: characteristicsOf({ MSISDN: number, ...placeInPack(customer, number, asked) }),
      productPrice: [],
    }));
  // Unlike the packs above, this takes lines of whatever kind, and a line without instalments adds
  // nothing.
  const sales = customer.lines.flatMap((line) =>
    (line.instalments ?? []).map((sale) => instalmentSale(line, sale, now)),
  );
  return { customer: { id: customer.id, product: [...packs, ...sales] }, error: { code: 200, message: 'OK' } };
}
