import dayjs from 'dayjs';
import { describe, expect, it } from 'vitest';
import { TroubleTicketModel } from '@app/domain/tickets/trouble-ticket.model';
import { renderBlock } from '@testing/render-block';
import { DetailIncidents } from './detail-incidents.component';
import { getStatusMessage } from './incident-status-rules';

const MOBILE = '600111222';
const LANDLINE = '910111222';

const module = {
  literalHasIncidents: 'Tienes',
  literalNoHasIncidents: 'Ninguna',
  literalTitle: 'Nº ',
  defaultEndDateLiteral: 'En curso',
  literalMicroError: 'Sin datos',
  it02: 'Asignada a un equipo',
};

const ago = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD HH:mm:ss');

const ticket = (id: string, status: string, creationDate: string, line = LANDLINE) => ({
  id,
  status,
  creationDate,
  statusChangeReason: 'Despachar OK',
  relatedEntity: [{ characteristic: [{ value: line }] }],
});

async function show(answers: Record<string, object>) {
  const lines = [
    { kind: 'mobile', number: MOBILE },
    { kind: 'landline', number: LANDLINE },
  ] as const;
  const block = await renderBlock(DetailIncidents, { module, customer: { lines: [...lines] } });
  await block.answer((request) =>
    request.flush(answers[request.request.urlWithParams.includes(MOBILE) ? MOBILE : LANDLINE] ?? []),
  );
  return block;
}

describe('DetailIncidents', () => {
  it('lists the open and the recent incidents of all lines, the newest first and unfolded', async () => {
    const { element } = await show({
      [MOBILE]: [
        ticket('0A1', 'Asignada', 'ayer', MOBILE),
        ticket('00090071992547409931', 'Asignada', ago(90), MOBILE),
      ],
      [LANDLINE]: [
        ticket('old', 'Cerrada', ago(31)),
        ticket('cancelled', 'Cancelada', ago(1)),
        ticket('INC007', 'Cerrada', ago(29)),
      ],
    });
    const rows = [...element.querySelectorAll('details')];
    expect(rows.map((row) => [row.querySelector('summary')?.textContent.trim(), row.open])).toEqual([
      ['Nº INC007', true],
      ['Nº 90071992547409931', false],
      ['Nº 0A1', false],
    ]);
  });

  it('judges each ticket by the rules of its kind of line', async () => {
    const { text } = await show({
      [MOBILE]: [ticket('1', 'Asignada', '2020-03-05 10:00:00', MOBILE)],
      [LANDLINE]: [{ ...ticket('2', 'Asignada', '2020-03-04T10:00:00'), resolutionDate: '2020-03-06T10:00:00' }],
    });
    expect(text()).toBe(
      'Tienes Nº 1 Línea 600 111 222 Fecha de inicio 05/03/2020 Fecha de fin En curso ' +
        'Nº 2 Asignada a un equipo Línea 910 111 222 Fecha de inicio 04/03/2020 Fecha de fin 06/03/2020',
    );
  });

  it.each([
    ['no line has one', {}, 'Ninguna'],
    [
      'one line answers an error record',
      { [MOBILE]: { error: { code: 500 } }, [LANDLINE]: [ticket('1', 'Asignada', ago(1))] },
      'Sin datos Reintentar',
    ],
  ])('lists nothing when %s', async (_case, answers, shown) => {
    expect((await show(answers)).text()).toBe(shown);
  });
});

describe('getStatusMessage', () => {
  it.each([
    ['fijo', 'Cerrada', 'Resuelta y confirmada solución de incidencia', 'Red', '', 'cer03'],
    ['fijo', 'Cerrada', 'Otra', 'Red', '', 'cer02'],
    ['fijo', 'Escalada', 'A Terceros', 'Red', 'ENO', 'it09'],
    ['fijo', 'Escalada', 'A Terceros', 'Red', '', 'it05'],
    ['fijo', 'Nueva', 'Ordenes mal categorizadas', 'Red', '', 'it14'],
    ['fijo', 'Nueva', 'Ordenes mal categorizadas', 'SSR', '', 'it13'],
    ['fijo', 'Nueva', 'Ordenes mal categorizadas', 'SSR Norte', '', undefined],
    ['fijo', 'Cerrada', '', 'SSR', '', undefined],
    ['movil', 'Escalada', 'A Terceros', 'OSS MOVIL', 'OMV Tamsel', 'it05'],
    ['movil', 'Escalada', 'A Terceros', 'OSS MOVIL', 'BRIVONA', 'it09'],
    ['movil', 'Escalada', 'A Terceros', 'OSS MOVIL', 'ENO', undefined],
  ] as const)('%s, %s, %s, with %s above "%s": %s', (kind, status, statusChangeReason, group, escalated, message) => {
    const relatedParty = [
      { role: 'Responsible Group', name: group },
      { role: 'Escalated Group', name: escalated },
    ];
    expect(getStatusMessage(new TroubleTicketModel({ status, statusChangeReason, relatedParty }), kind)).toBe(message);
  });
});
