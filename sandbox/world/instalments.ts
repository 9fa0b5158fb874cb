import { Customer, Line } from './customer';
import { addMonths, isoDay } from './dates';

function instalmentSale({ number, instalment }: Line, now: Date) {
  if (!instalment) {
    return [];
  }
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
  return [
    {
      id: `VAP-${number}`,
      wzqProductType: 'Venta a plazos',
      terminationDate: isoDay(addMonths(now, pending)),
      productCharacteristic: Object.entries(characteristics).map(([name, value]) => ({ name, value: String(value) })),
      productPrice: [
        { description: 'Pago inicial', ...amount(initial) },
        { description: 'Cuota mensual', ...amount(monthly), prodPriceAlteration: amount(monthly) },
      ],
    },
  ];
}

/** The customer as the second customer system knows them: packs of lines, and phones paid month by month. */
export function instalmentView(customer: Customer, now: Date) {
  const packs = customer.lines
    .filter(({ kind }) => kind === 'mobile' || kind === 'landline')
    .map(({ kind, number }) => ({
      id: kind === 'mobile' ? 'LineaMóvil' : 'AccesoFijo',
      wzqProductType: 'Servicio',
      productCharacteristic: [{ name: 'MSISDN', value: number }],
      productPrice: [],
    }));
  const sales = customer.lines.flatMap((line) => instalmentSale(line, now));
  return { customer: { id: customer.id, product: [...packs, ...sales] }, error: { code: 200, message: 'OK' } };
}
