import { TroubleTicketModel } from '@app/domain/tickets/trouble-ticket.model';

type LineKind = 'fijo' | 'movil';

/** The key of a status text in the module. */
type StatusMessage = `it${'01' | '02' | '03' | '05' | '07' | '09' | '13' | '14' | '15'}` | 'cer02' | 'cer03';

/** One exact text, any of several, or a test. */
type Match = string | readonly string[] | ((value: string) => boolean);

/** What a rule leaves out holds for every ticket. */
interface IncidentStatusRuleModel {
  status: Match;
  statusReason?: Match;
  group: Match;
  scaledGroup?: Match;
  idMessage: StatusMessage;
}

const stillOpen: Match = (status) => status !== 'Cerrada' && status !== 'Cancelada';
const withoutSsr: Match = (group) => !group.includes('SSR');
const CONFIRMED = 'Resuelta y confirmada solución de incidencia';
const WAITS_FOR_CUSTOMER = ['De Cliente', 'Imposibilidad de Acceso'];

const ofGroup = (group: Match, rules: Omit<IncidentStatusRuleModel, 'group'>[]): IncidentStatusRuleModel[] =>
  rules.map((rule) => ({ ...rule, group }));

const withSsr: IncidentStatusRuleModel = { status: stillOpen, group: 'SSR', idMessage: 'it13' };

/** The first rule that fits wins. Reasons are spelt as the ticket system spells them, missing accents included. */
const IncidentStatusRuleTable: Record<LineKind, IncidentStatusRuleModel[]> = {
  fijo: [
    ...ofGroup(withoutSsr, [
      {
        status: 'Atendida',
        statusReason: [
          'Asignacion a Responsable',
          'Asignación a Usuario',
          'Información Adicional',
          'Reapertura',
          'Servicio recuperado parcialmente',
        ],
        idMessage: 'it03',
      },
      {
        status: 'Asignada',
        statusReason: [
          'Despachar OK',
          'Despachado robot',
          'No Encontrado Fallo',
          'No Procede',
          'Pendiente Robot',
          'Reactivado por cliente',
          'Reasignación a Grupo',
          'Requerida más Información',
          'Resuelto sin Tramitación',
          'Sin Solución en Sistemas',
        ],
        idMessage: 'it02',
      },
      { status: 'Escalada', statusReason: ['A Carrier', 'Servicio recuperado parcialmente'], idMessage: 'it02' },
      { status: 'Escalada', statusReason: 'A Terceros', scaledGroup: 'ENO', idMessage: 'it09' },
      { status: 'Escalada', statusReason: 'A Terceros', idMessage: 'it05' },
      { status: 'Escalada', statusReason: ['Enviado Servicio Tecnico', 'Llegada Servicio Tecnico'], idMessage: 'it07' },
      { status: 'Pendiente', statusReason: WAITS_FOR_CUSTOMER, idMessage: 'it15' },
      { status: 'Resuelta', statusReason: 'En Observación', idMessage: 'it01' },
      { status: 'Cerrada', statusReason: CONFIRMED, idMessage: 'cer03' },
      { status: 'Cerrada', idMessage: 'cer02' },
      { status: stillOpen, statusReason: 'Ordenes mal categorizadas', idMessage: 'it14' },
    ]),
    withSsr,
  ],
  movil: [
    ...ofGroup('OSS MOVIL', [
      { status: 'Atendida', statusReason: 'Asignación a Usuario', idMessage: 'it03' },
      { status: 'Asignada', statusReason: 'Reasignación a Grupo', idMessage: 'it02' },
      { status: 'Escalada', statusReason: 'A Terceros', scaledGroup: 'OMV Tamsel', idMessage: 'it05' },
      { status: 'Escalada', statusReason: 'A Terceros', scaledGroup: 'BRIVONA', idMessage: 'it09' },
      { status: 'Pendiente', statusReason: WAITS_FOR_CUSTOMER, idMessage: 'it15' },
      { status: 'Resuelta', statusReason: 'En Observación', idMessage: 'it01' },
      { status: 'Cerrada', statusReason: [CONFIRMED, 'Incidencia desaparecida'], idMessage: 'cer03' },
      {
        status: 'Cancelada',
        statusReason: ['Abierta Incorrectamente', 'Duplicada', 'Pendiente Comercial'],
        idMessage: 'cer02',
      },
    ]),
    withSsr,
  ],
};

function fits(match: Match | undefined, value: string): boolean {
  if (match === undefined) return true;
  return typeof match === 'function' ? match(value) : [match].flat().includes(value);
}

/** Which text tells the customer where a ticket stands; none for a state that no rule knows. */
export function getStatusMessage(ticket: TroubleTicketModel, kind: LineKind): StatusMessage | undefined {
  return IncidentStatusRuleTable[kind].find(
    ({ status, statusReason, group, scaledGroup }) =>
      fits(status, ticket.status) &&
      fits(statusReason, ticket.statusChangeReason) &&
      fits(group, ticket.getGroup()) &&
      fits(scaledGroup, ticket.getEscalatedGroup()),
  )?.idMessage;
}
