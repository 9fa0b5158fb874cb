import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CustomerManagementProvider } from '@app/customer/customer-record/customer-management.provider';
import { CustomerPersonalDataModel } from '@app/customer/customer-view/customer-personal-data';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { readNumber } from '@app/shell/json/read-json';
import { ContactKind, emailKind, phoneKind } from './contact-kinds';
import { ContactRowComponent } from './contact-row.component';
import { PersonalDataCmsModel } from './personal-data.cms-model';

interface Holder {
  data: CustomerPersonalDataModel;
  email: ContactKind;
  sendPhone: (number: string) => Promise<unknown>;
  sendEmail: (address: string) => Promise<unknown>;
}

/** Who the customer is, and the phone and e-mail address by which they are reached. */
@Component({
  selector: 'personal-data',
  imports: [BlockFrameComponent, ContactRowComponent, FoldingCardComponent],
  template: `
    <app-block-frame [data]="data">
      @if (holder(); as holder) {
        <app-folding-card
          [heading]="cms.title"
          [open]="cms.unFoldModule"
          [unfoldImage]="cms.iconMore.url"
          [foldImage]="cms.iconMinus.url"
        >
          <dl class="facts">
            <div>
              <dt>{{ cms.literalName }}</dt>
              <dd>{{ holder.data.getFullName().trim() || '-' }}</dd>
            </div>
            <div>
              <dt>{{ cms.literalWzqIdType }}</dt>
              <dd>{{ holder.data.documentType }} {{ holder.data.documentId || '-' }}</dd>
            </div>
          </dl>
          <app-contact-row [cms]="cms" [kind]="phone" [value]="holder.data.phoneNumber" [send]="holder.sendPhone" />
          <app-contact-row [cms]="cms" [kind]="holder.email" [value]="holder.data.email" [send]="holder.sendEmail" />
        </app-folding-card>
      }
    </app-block-frame>
  `,
  styles: `
    .facts > div {
      flex-direction: column;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PersonalDataComponent {
  protected readonly cms = injectCmsModule(new PersonalDataCmsModel());
  private readonly customer = inject(CustomerViewProvider);
  private readonly record = inject(CustomerManagementProvider);
  private readonly config = inject(GlobalAppConfigProvider);

  protected readonly phone = phoneKind(this.cms);
  protected readonly data = blockData(() => this.readHolder(), { rereadAfter: 'lostAnswers' });
  /** Unseen while it is read again, but still there: a new phone number or address may stand half typed in it. */
  protected readonly holder = linkedSignal<Holder | undefined, Holder | undefined>({
    source: this.data.value,
    computation: (holder, former) => holder ?? former?.value,
  });

  private async readHolder(): Promise<Holder> {
    await this.customer.getData();
    // Taken now: each change drops the customer view.
    const data = this.customer.getCustomerPersonalData();
    const customerId = this.customer.getCustomerId();
    const { timeEmailFixed } = this.config.getConfigModelTwoFactorAuthentication();
    const hasMobile = this.customer.getAppMobileLineServices().length > 0;
    return {
      data,
      email: emailKind(this.cms, hasMobile ? 0 : readNumber(timeEmailFixed)),
      sendPhone: (number) => this.record.putTelephoneNumber(data.documentId, number),
      sendEmail: (address) => this.record.putEmailData(customerId, data.documentId, address),
    };
  }
}
