import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import {
  AgreementConsentProvider,
  ConsentQuery,
  tellsConsents,
} from '@app/domain/agreements/agreement-consent.provider';
import {
  AgreementModifyConsentProvider,
  ConsentChange,
} from '@app/domain/agreements/agreement-modify-consent.provider';
import { AgreementConsentRootModel, AgreementListModel } from '@app/domain/agreements/agreement.model';

type QueryOf = (customerId: string) => ConsentQuery;

const allConsents: QueryOf = (customerId) => customerId;

/** The consents of whoever is signed in. */
@Injectable({ providedIn: 'root' })
export class CustomerConsentsProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly reader = inject(AgreementConsentProvider);
  private readonly writer = inject(AgreementModifyConsentProvider);

  /** Whatever the backend answers, an error code too. */
  async getAnswer(queryOf = allConsents): Promise<AgreementConsentRootModel> {
    const { customerId, documentType, document } = await this.identify();
    return this.reader.getData(queryOf(customerId), documentType, document);
  }

  /** Rejects when the answer has nothing but an error, or a consent that can't be told from the others. */
  async getConsents(queryOf = allConsents): Promise<AgreementListModel> {
    const answer = await this.getAnswer(queryOf);
    const isTold = answer.Agreement.getAllAgreements().every(({ id, status }) => id && status);
    if (!tellsConsents(answer) || !isTold) throw answer;
    return answer.Agreement;
  }

  async save(change: ConsentChange): Promise<void> {
    await this.writer.putData({ ...(await this.identify()), ...change });
  }

  private async identify() {
    await this.customer.getData();
    return {
      customerId: this.customer.getCustomerId(),
      documentType: this.customer.getWzqIDtype(),
      document: this.customer.getDocId(),
    };
  }
}
