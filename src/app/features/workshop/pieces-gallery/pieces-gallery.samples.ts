import { Choice } from '@app/shell/form/choices.component';
import { SelectOption } from '@app/shell/form/select.component';

export const provinces: SelectOption[] = [
  { value: '08', label: 'Barcelona' },
  { value: '28', label: 'Madrid' },
  { value: '41', label: 'Sevilla' },
];

export const deliveries: Choice[] = [
  {
    value: 'home',
    label: 'En casa',
    detail: 'En 2 o 3 días',
    icon: 'assets/icon/truck.svg',
    price: { amount: 5 },
  },
  { value: 'shop', label: 'En una tienda', detail: 'Hoy mismo, sin coste', icon: 'assets/icon/shop.svg' },
  { value: 'esim', label: 'eSIM', detail: 'Tu móvil no la admite', icon: 'assets/icon/qr.svg', disabled: true },
];

export const packs = [
  {
    value: 'cinema',
    label: 'Cine y series',
    detail: 'Con <b>12 canales</b>',
    price: { amount: 10, promotion: 6, unit: '€/mes', note: 'Durante 3 meses' },
  },
  { value: 'sports', label: 'Deportes', detail: 'Con <b>5 canales</b>', price: { amount: 15, unit: '€/mes' } },
] satisfies Choice[];
