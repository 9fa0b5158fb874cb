import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { InteractionProvider, InteractionQueryType } from '@app/domain/interactions/interaction.provider';
import { TroubleTicketProvider } from '@app/domain/tickets/trouble-ticket.provider';
import { readOptionalDate } from '@app/shell/json/read-date';
import { readCommaList } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { BONO10GB_ID } from '../compensation';
import { LastReset } from '../last-reset';
import { RouterDiagnosisLinkCmsModel } from './router-diagnosis-link.cms-model';
import dayjs from 'dayjs';

export enum MassiveIncidenceType {
  /** The first two come with compensation. */
  TYPE_1 = '1',
  TYPE_2 = '2',
  TYPE_3 = '3',
}

/** A fault of the network, and what the customer's mobile lines have or may get for it. */
export interface MassiveIncidence {
  kind: MassiveIncidenceType;
  areAllUnlimited?: boolean;
  linesToOffer?: CvProductModel[];
  numbersWithBonus?: string[];
}

type Obstacle = 'recentReset' | 'openTicket' | MassiveIncidence;

type Limits = Pick<
  RouterDiagnosisLinkCmsModel,
  'timeDifferenceResetAllow' | 'daysToOldestIncident' | 'arrayUnlimitedComponents'
>;

/** Finds out why a diagnosis of a line would be of no use now. */
@Injectable({ providedIn: 'root' })
export class DiagnosisChecks {
  private readonly lastReset = inject(LastReset);
  private readonly tickets = inject(TroubleTicketProvider);
  private readonly interactions = inject(InteractionProvider);
  private readonly customer = inject(CustomerViewProvider);

  /** Rejects when the line's tickets can't be read: the robot might open a second one. */
  async findObstacle(phoneNumber: string, limits: Limits): Promise<Obstacle | undefined> {
    if (await this.lastReset.isWithin(Number(limits.timeDifferenceResetAllow), phoneNumber)) return 'recentReset';
    if (await this.hasOpenTicket(phoneNumber, limits.daysToOldestIncident)) return 'openTicket';
    const kind = await this.getMassiveIncidence(phoneNumber).catch(() => undefined);
    if (!kind) return undefined;
    if (kind === MassiveIncidenceType.TYPE_3) return { kind };
    return { kind, ...(await this.findCompensation(limits.arrayUnlimitedComponents).catch(() => ({}))) };
  }

  private async hasOpenTicket(phoneNumber: string, days: string): Promise<boolean> {
    const oldest = dayjs().subtract(Number(days), 'day');
    // A new ticket is from the future where clocks are behind Madrid's, as on the Canary Islands.
    const isRecent = (created?: Date) => !!created && oldest.isBefore(created);
    const tickets = (await this.tickets.getData(phoneNumber)).getAllTroubleTickets();
    return tickets.some(({ isOpen, creationDate }) => isOpen && (!days || isRecent(readOptionalDate(creationDate))));
  }

  private async getMassiveIncidence(phoneNumber: string): Promise<MassiveIncidenceType | undefined> {
    const query = InteractionQueryType.MASSIVE_INCIDENCE;
    const answer = await this.interactions.getData('fixed', this.customer.getDocId(), phoneNumber, query);
    const kind = answer.error.code === 0 && answer.getInteractionTypeByPriority();
    return Object.values(MassiveIncidenceType).find((known) => known === kind);
  }

  private async findCompensation(unlimitedComponents: string): Promise<Omit<MassiveIncidence, 'kind'>> {
    const { customer } = this;
    await customer.getData();
    const mobiles = customer.getAppMobileLineServices();
    const unlimited = readCommaList(unlimitedComponents);
    const limited = mobiles.filter((line) => !unlimited.some((id) => customer.isServiceContracted(id, line)));
    const withBonus = limited.filter((line) => customer.isServiceContracted(BONO10GB_ID, line));
    return {
      areAllUnlimited: !!mobiles.length && !limited.length,
      linesToOffer: limited.filter((line) => !withBonus.includes(line)),
      numbersWithBonus: withBonus.map((line) => customer.getServiceRelatedPhoneNumber(line, CmsProfile.MOBILE)),
    };
  }
}
