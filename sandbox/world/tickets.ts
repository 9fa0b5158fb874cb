/*
 * Produces the tickets of a customer: those of a fixed table whose number belongs to one of the
 * customer's lines, and a billing request for one particular document. Dates are reckoned back
 * from `today`, so the tickets keep their age whenever the sandbox runs. Each call builds new
 * objects and stores nothing.
 */
import { Customer } from './customer';
import { addDays, isoTime } from './dates';

export interface Ticket {
  id: string;
  '@type': 'technicalIssue' | 'expedient';
  description?: string;
  creationDate: string;
  resolutionDate?: string;
  status: string;
  statusChangeReason?: string;
  ticketCategory: string;
  ticketSubCategory?: string;
  relatedParty?: { role: string; name?: string }[];
  /** The first characteristic of the first one is the line. */
  relatedEntity?: { characteristic?: { name: string; value: string }[] }[];
}

/** An open ticket on a landline would keep its router from being diagnosed, so the landline has none. */
const issues = [
  { line: '600100102', daysAgo: 2, status: 'Asignada', description: 'Sin cobertura en el domicilio' },
  { line: '910100100', daysAgo: 18, status: 'Cerrada', description: 'Cortes en la conexión' },
  { line: '910100100', daysAgo: 40, status: 'Cancelada', description: 'Ruido en las llamadas' },
  { line: '910100100', daysAgo: 400, status: 'Cerrada', description: 'Sin servicio' },
];

/** The customer who has asked for another billing cycle already. */
const WITH_EXPEDIENT = 'B12345674';

export function createTickets(customer: Customer, today: Date): Ticket[] {
  const ago = (days: number) => isoTime(addDays(today, -days));
  // `some` lets an issue through once even if several lines share its number, as a landline and
  // its television do. Indexes are taken after filtering, so the numbering starts at INC5200001
  // for each customer and ids are unique within one customer only.
  const tickets = issues
    .filter(({ line }) => customer.lines.some(({ number }) => number === line))
    .map(({ line, daysAgo, status, description }, index): Ticket => {
      // An issue that isn't open was resolved two days after its creation: 18 days ago gives a
      // resolution 16 days ago. With `daysAgo` below 2 that would lie in the future.
      const isOpen = status === 'Asignada';
      return {
        id: `INC${5200001 + index}`,
        '@type': 'technicalIssue',
        description,
        creationDate: ago(daysAgo),
        resolutionDate: isOpen ? undefined : ago(daysAgo - 2),
        status,
        statusChangeReason: isOpen ? 'Reasignación a Grupo' : 'Resuelta y confirmada solución de incidencia',
        ticketCategory: 'individual',
        relatedParty: [{ role: 'Responsible Group', name: line.startsWith('6') ? 'OSS MOVIL' : 'Soporte Técnico' }],
        relatedEntity: [{ characteristic: [{ name: 'PhoneNumber', value: line }] }],
      };
    });
  if (customer.document === WITH_EXPEDIENT) {
    tickets.push({
      id: 'EXP3100001',
      '@type': 'expedient',
      creationDate: ago(3),
      status: 'En trámite',
      ticketCategory: 'Factura',
      ticketSubCategory: 'Cambio Ciclo Facturación',
    });
  }
  return tickets;
}
