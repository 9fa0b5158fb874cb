import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CommunicationProvider } from '@app/domain/communications/communication.provider';
import { injectChange } from '@app/shell/change/change';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { SendInvoiceByEmailCmsModel } from './send-invoice-by-email.cms-model';

/** Has the bill given as `invoice` sent to the customer's address, or leads to where they can give one. */
@Component({
  selector: 'send-invoice-by-email',
  imports: [BlockFrameComponent, ModuleBodyHtmlComponent, ModuleTitleComponent, StepLostComponent],
  template: `
    @if (invoice) {
      <app-block-frame [data]="email">
        <section class="card stack">
          <module-title [title]="cms.titlePage" />
          @if (email.value(); as address) {
            <p>
              {{ cms.infoReceiveInvoicePart1 }} <strong>{{ invoiceTitle }}</strong> {{ cms.infoReceiveInvoicePart2 }}
            </p>
            <dl class="facts">
              <div>
                <dt>{{ cms.literalLabelEmail }}</dt>
                <dd>{{ address }}</dd>
              </div>
            </dl>
            <button class="button" type="button" [disabled]="change.locked()" (click)="sendInvoice(invoice)">
              {{ cms.literalSendButton }}
            </button>
          } @else {
            <p>{{ cms.literalInfoInvalidEmail }}</p>
            <module-body-html [htmlBody]="cms.literalInfoButtonSendMail" />
            <button class="button" type="button" (click)="openLink(cms.cmsLinkPersonalDataPage)">
              {{ cms.literalButtonSendMail }}
            </button>
          }
        </section>
      </app-block-frame>
    } @else {
      <app-step-lost text="No sabemos qué factura enviarte. Elígela de nuevo en Facturas." />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SendInvoiceByEmailComponent {
  protected readonly cms = injectCmsModule(new SendInvoiceByEmailCmsModel());
  protected readonly invoice = injectPageParam(SharedNavParamKey.invoice);
  protected readonly invoiceTitle = injectPageParam(SharedNavParamKey.invoiceTitle) ?? '';
  protected readonly openLink = injectOpenLink();
  protected readonly change = injectChange({ once: true });
  private readonly customerView = inject(CustomerViewProvider);
  private readonly communications = inject(CommunicationProvider);
  private readonly close = injectClosePage();

  /** Empty without one. How it is written says nothing: the backend sends the bill to the address that it has. */
  protected readonly email = blockData(
    async () => {
      await this.customerView.getData();
      const email = this.customerView.getMainCustomerEmail();
      return email.includes('@') ? email : '';
    },
    { onEntry: true },
  );

  protected async sendInvoice(billId: string): Promise<void> {
    const { cms } = this;
    const isDone = await this.change.run({
      send: () => this.communications.postSendInvoiceByEmail(this.customerView.getDocId(), billId),
      waitText: cms.literalLoading,
      done: { title: cms.titleInvoiceSentOk, message: cms.infoInvoiceSentOk },
      failed: { title: cms.titleInvoiceSentKo, message: cms.infoInvoiceSentKo },
    });
    if (isDone) await this.close();
  }
}
