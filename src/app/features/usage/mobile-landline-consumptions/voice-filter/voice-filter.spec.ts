import { DetailedUsageRecordModel } from '../../detailed-usage/usage-record.model';
import { readCallTypes } from './call-types';
import { VoiceFilterOrder, VoiceFilterViewModel, filterCalls } from './voice-filter.model';

const call = (calledNumber: string, type: string, usageDate: string, duration: unknown, cost: number) =>
  new DetailedUsageRecordModel({ calledNumber, type, usageDate, duration, cost });

const calls = [
  call('a', 'Internacional Francia', '2024-02-02T10:00:00', '100', 2),
  call('b', 'Movil Nacional 902', '2024-02-01T10:00:00', '20', 1),
  call('c', 'Llamada internacional', '2024-01-31T10:00:00', 9, 1),
  call('d', 'Recibida1902', '2024-01-20T10:00:00', 500, 0),
];

const texts = {
  literalAllMobileCallTypes: 'Todas',
  literalMobileCallTypeNationalMobile: 'Móviles',
  mobileCallTypeNationalMobile: 'MOVIL,NACIONAL 9',
  literalMobileCallTypeInternational: 'Otros países',
  mobileCallTypeInternational: 'internacional',
  literalMobileCallTypeNumbers90X80X: 'Números 90X',
  mobileCallTypeNumbers90X80X: '902',
  literalMobileCallTypeOthers: 'Otras',
  literalCallTypeInternational: 'Otros países',
  callTypeInternational: 'INTERNACIONAL',
};

const listed = (choice: VoiceFilterViewModel, isMobile = true) =>
  filterCalls(calls, choice, readCallTypes(texts, isMobile))
    .map(({ calledNumber }) => calledNumber)
    .join('');

describe('call filter', () => {
  const { DATE, TIME, COST } = VoiceFilterOrder;
  it.each<[string, VoiceFilterViewModel, string]>([
    ['no choice', {}, 'abcd'],
    ['all types', { filterByCallTypeTitle: 'Todas' }, 'abcd'],
    ['a call with two codes of its type is listed once', { filterByCallTypeTitle: 'Móviles' }, 'b'],
    ['calls to other countries begin with that word', { filterByCallTypeTitle: 'Otros países' }, 'a'],
    ['a code inside a longer word is another one', { filterByCallTypeTitle: 'Números 90X' }, 'b'],
    ['a type without codes', { filterByCallTypeTitle: 'Otras' }, ''],
    ['longest first, also where a duration came as text', { filterByDateTime: TIME }, 'dabc'],
    ['cheapest first, equal ones oldest first', { filterByDateTime: COST, filterByAsc: true }, 'dcba'],
    ['oldest first over two months', { filterByDateTime: DATE, filterByAsc: true }, 'dcba'],
  ])('%s', (_what, choice, expected) => expect(listed(choice)).toBe(expected));

  it('goes by the code alone on other lines', () => {
    expect(listed({ filterByCallTypeTitle: 'Otros países' }, false)).toBe('ac');
  });
});
