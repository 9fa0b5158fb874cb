import { Injectable, inject } from '@angular/core';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AgreementConsentProvider, ConsentQuery } from '@app/domain/agreements/agreement-consent.provider';
import {
  AgreementModifyConsentProvider,
  ConsentChange,
} from '@app/domain/agreements/agreement-modify-consent.provider';
import { AgreementListModel } from '@app/domain/agreements/agreement.model';

type QueryOf = (customerId: string) => ConsentQuery;

const allConsents: QueryOf = (customerId) => customerId;

/** The consents of whoever is signed in. */
@Injectable({ providedIn: 'root' })
export class CustomerConsentsProvider {
  private readonly customer = inject(CustomerViewProvider);
  private readonly reader = inject(AgreementConsentProvider);
  private readonly writer = inject(AgreementModifyConsentProvider);

  async getConsents(queryOf = allConsents): Promise<AgreementListModel> {
    const { customerId, documentType, document } = await this.identify();
    return (await this.reader.getData(queryOf(customerId), documentType, document)).Agreement;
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
