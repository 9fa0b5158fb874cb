import { Injectable, inject } from '@angular/core';
import { ConsentChange } from '@app/domain/agreements/agreement-modify-consent.provider';
import { AgreementModel, AgreementStatus } from '@app/domain/agreements/agreement.model';
import { readOptionalDate } from '@app/shell/json/read-date';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginProvider } from '@app/signin/login.provider';
import { CustomerConsentsProvider } from '../consents/customer-consents.provider';
import { PrivacyCampaignStorageProvider } from './privacy-campaign-storage.provider';
import { PrivacyCampaignCmsModel } from './privacy-campaign.cms-model';

/** The consent that the campaign asks for. */
const CAMPAIGN_CONSENT = '16';
const DAY = 24 * 3600 * 1000;

export interface Campaign {
  /** The customer has refused before; otherwise they have never answered. */
  asksAgain: boolean;
  agreements: readonly AgreementModel[];
  /** How often the pop-up has shown today. */
  views: number;
}

export const rejection: ConsentChange = { consents: [{ id: CAMPAIGN_CONSENT, value: false }], mark: 'RECHAZA' };

/** Gives the campaign's consent, and no other that wasn't given before. */
export function acceptanceOf({ agreements }: Campaign): ConsentChange {
  const named = agreements.filter(({ id }) => id);
  const values = new Map(named.map(({ id, isAccepted }) => [id, isAccepted])).set(CAMPAIGN_CONSENT, true);
  return { consents: [...values].map(([id, value]) => ({ id, value })), mark: 'ACEPTA' };
}

/** Decides whom to ask. */
@Injectable({ providedIn: 'root' })
export class PrivacyCampaignProvider {
  private readonly login = inject(LoginProvider);
  private readonly consents = inject(CustomerConsentsProvider);
  private readonly storage = inject(PrivacyCampaignStorageProvider);

  /** What is due for this customer now, if anything. Rejects when that can't be found out. */
  async findDue({
    times,
    daysRemaining,
  }: Pick<PrivacyCampaignCmsModel, 'times' | 'daysRemaining'>): Promise<Campaign | undefined> {
    if (this.login.getLoginType() === LoginIdType.CIF) return undefined;
    const { value: isAnswered, currentViews: views } = await this.storage.getData();
    if (isAnswered || views >= times || (await this.storage.getLauchedAlertState())) return undefined;
    const consents = await this.consents.getConsents((idCliente) => ({ idCliente, segment: '1' }));
    const campaign = { asksAgain: !!consents.getCompletionDate(), agreements: consents.getAllAgreements(), views };
    if (!campaign.asksAgain) return campaign;
    const hasRefused = consents.findAgreementById(CAMPAIGN_CONSENT)?.status === AgreementStatus.NON_ACCEPTED;
    return hasRefused && (await this.isRefusalOlderThan(daysRemaining)) ? campaign : undefined;
  }

  /** A refusal whose date can't be read counts as recent. */
  private async isRefusalOlderThan(days: number): Promise<boolean> {
    const consents = await this.consents.getConsents(() => ({ type: 'existConsent', idConsent: CAMPAIGN_CONSENT }));
    if (!consents.getAllAgreements().length) return true;
    const refused = readOptionalDate(consents.getCompletionDate());
    return !!refused && Math.trunc((Date.now() - refused.getTime()) / DAY) >= days;
  }
}
