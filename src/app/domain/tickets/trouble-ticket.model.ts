import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import dayjs from 'dayjs';

/** What the parties and the things that a ticket names are to it. */
export enum TroubleTicketRole {
  PRODUCT_INFORMATION = 'Product Information',
  SERVICE_INFORMATION = 'Service Information',
  CLIENT_ID = 'Client ID',
  CLIENT_INFORMATION = 'Client Information',
  CONTACT_MEDIUM_INFORMATION = 'Contact Medium Information',
  RESPONSIBLE_GROUP = 'Responsible Group',
  ESCALATED_GROUP = 'Escalated Group',
}

const CLOSED = 'Cerrada';
const CANCELLED = 'Cancelada';

/** A technical issue of a line, or an expedient: an administrative request such as a change of billing cycle. */
export class TroubleTicketModel {
  readonly id: string;
  readonly description: string;
  /** As the backend writes it: ISO 8601, or "YYYY-MM-DD HH:mm:ss". */
  readonly creationDate: string;
  readonly resolutionDate: string;
  readonly status: string;
  readonly statusChangeReason: string;
  readonly ticketCategory: string;
  readonly ticketSubCategory: string;
  /** The line in fault; empty when the ticket names none. */
  readonly phoneNumber: string;
  private readonly parties: { role: string; name: string }[];
  private readonly notes: { type: string; text: string }[];

  constructor(json?: Json) {
    const ticket = readRecord(json);
    this.id = readText(ticket['id']);
    this.description = readText(ticket['description']);
    this.creationDate = readText(ticket['creationDate']);
    this.resolutionDate = readText(ticket['resolutionDate']);
    this.status = readText(ticket['status']);
    this.statusChangeReason = readText(ticket['statusChangeReason']);
    this.ticketCategory = readText(ticket['ticketCategory']);
    this.ticketSubCategory = readText(ticket['ticketSubCategory']);
    const [entity] = readList(ticket['relatedEntity'], readRecord);
    const [characteristic] = readList(entity?.['characteristic'], readRecord);
    this.phoneNumber = readText(characteristic?.['value']);
    this.parties = readList(ticket['relatedParty'], readRecord).map((party) => ({
      role: readText(party['role']),
      name: readText(party['name']),
    }));
    this.notes = readList(ticket['note'], readRecord).map((note) => ({
      type: readText(note['@type']),
      text: readText(note['text']),
    }));
  }

  get isOpen(): boolean {
    return this.status !== CLOSED && this.status !== CANCELLED;
  }

  /** The name of the team that works on it; empty when there is none. */
  getGroup(): string {
    return this.nameOf(TroubleTicketRole.RESPONSIBLE_GROUP);
  }

  /** The name of the team that it was passed up to; empty when it wasn't. */
  getEscalatedGroup(): string {
    return this.nameOf(TroubleTicketRole.ESCALATED_GROUP);
  }

  /** The last note of a type that begins so; empty when there is none. */
  getResolution(prefix: string): string {
    return this.notes.filter(({ type }) => type.startsWith(prefix)).at(-1)?.text ?? '';
  }

  private nameOf(role: TroubleTicketRole): string {
    return this.parties.find((party) => party.role === role)?.name ?? '';
  }
}

/** The tickets of an answer, in its order. */
export class TroubleTicketListModel {
  private readonly tickets: TroubleTicketModel[];

  constructor(json?: Json) {
    this.tickets = readList(json, (ticket) => new TroubleTicketModel(ticket));
  }

  getAllTroubleTickets(): TroubleTicketModel[] {
    return this.tickets;
  }

  /** Those that were created between the bounds. */
  getAllTroubleTicketsByDateRange(upper: Date, lower: Date): TroubleTicketModel[] {
    return this.tickets.filter(({ creationDate }) => {
      const created = dayjs(creationDate);
      return created.isAfter(lower) && created.isBefore(upper);
    });
  }

  getAllTroubleTicketsByDateRangeAndStatus(upper: Date, lower: Date, states: readonly string[]): TroubleTicketModel[] {
    return this.getAllTroubleTicketsByDateRange(upper, lower).filter(({ status }) => states.includes(status));
  }

  /** Every open ticket, and the closed ones that were created between the bounds. */
  getAllTroubleTicketsActivesAndClosed(upper: Date, lower: Date): TroubleTicketModel[] {
    const closed = this.getAllTroubleTicketsByDateRangeAndStatus(upper, lower, [CLOSED]);
    return this.tickets.filter((ticket) => ticket.isOpen || closed.includes(ticket));
  }

  getAllTroubleTicketsInProgress(status: string, category: string, subCategory: string): TroubleTicketModel[] {
    return this.tickets.filter(
      (ticket) =>
        ticket.status === status && ticket.ticketCategory === category && ticket.ticketSubCategory === subCategory,
    );
  }
}
