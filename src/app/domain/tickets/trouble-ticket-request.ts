import { formatDate } from '@app/shell/format/dates';
import { JsonRecord } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';
import { TroubleTicketRole } from './trouble-ticket.model';

/** The facts of a new technical issue. */
export interface RemedyTicketParams {
  name: string;
  surname: string;
  clientID: string;
  /** The customer's document. */
  dni: string;
  /** Where the customer can be called. */
  phoneNumber: string;
  /** The line in fault. */
  landlineNumber: string;
  service: string;
  /** The service type of the line's package. */
  remedyServiceSpec: string;
  product: string;
  /** The administrative id of the line's product. */
  idAdministrativeNumber: string;
  responsibleGroup: string;
  description: string;
  /** What the self-diagnosis found. */
  problemDescription: string;
  priority: string;
  severity: string;
  ticketType: string;
  ticketSubType: string;
}

/** The body that opens a ticket now. */
export function createRequestParamsPostRemedy(facts: RemedyTicketParams): JsonRecord {
  const name = `${facts.surname},${facts.name}`;
  const contactMedium = [{ characteristic: { phoneNumber: facts.phoneNumber } }];
  return {
    '@type': 'technicalIssue',
    description: facts.description,
    creationDate: formatDate(new Date(), 'YYYY-MM-DD HH:mm:ss'),
    priority: facts.priority,
    severity: facts.severity,
    status: 'Asignada',
    statusChangeReason: 'Reasignación a Grupo',
    ticketSubType: facts.ticketSubType,
    ticketType: facts.ticketType,
    relatedParty: [
      withoutEmpty({ role: TroubleTicketRole.CLIENT_ID, id: facts.clientID }),
      { ...withoutEmpty({ role: TroubleTicketRole.CLIENT_INFORMATION, id: facts.dni, name }), contactMedium },
      { role: TroubleTicketRole.CONTACT_MEDIUM_INFORMATION, name, contactMedium },
      withoutEmpty({ role: TroubleTicketRole.RESPONSIBLE_GROUP, name: facts.responsibleGroup }),
    ],
    relatedEntity: [
      {
        ...withoutEmpty({ id: facts.idAdministrativeNumber, name: facts.product }),
        role: TroubleTicketRole.PRODUCT_INFORMATION,
        characteristic: [{ value: facts.landlineNumber, name: 'MSISDN', '@type': 'Fixed' }],
      },
      {
        ...withoutEmpty({ name: facts.service }),
        role: TroubleTicketRole.SERVICE_INFORMATION,
        characteristic: [{ value: facts.remedyServiceSpec, name: 'Remedy Service Spec' }],
      },
    ],
    note: [{ text: facts.problemDescription }],
  };
}
