/*
 * Takes a new e-mail address from a form, checks it, and stores it in the customer's record after
 * a second factor. An address that fails the check leads to an alert and goes no further. After a
 * success the new address is announced on the event bus, where the screen for the invoice format
 * picks it up, and the page closes. Cancelling closes the page without sending anything.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { CustomerManagementProvider } from '@app/customer/customer-record/customer-management.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { FieldComponent } from '@app/shell/form/field.component';
import { isValidEmail } from '@app/shell/format/emails';
import { AlertProvider } from '@app/shell/overlays/alert.provider';

/**
 * The properties start empty and are filled from the CMS module. The two literalErrorFormat texts
 * are for an address that fails the check here, the two ending in ChangeMailKo for a change that
 * failed.
 */
class ChangeInvoiceFormatChangeMailCmsModel extends CmsModuleModel {
  descriptionPage = '';
  literalLabelNewMail = '';
  literalPlaceholderNewMail = '';
  literalButtonCancelNewMail = '';
  literalButtonSendNewMail = '';
  literalSpinnerUpdating = '';
  literalAlertTitleChangeMailOk = '';
  literalAlertSubtitleChangeMailOk = '';
  literalAlertTitleErrorChangeMailKo = '';
  literalAlertSubtitleErrorChangeMailKo = '';
  literalErrorFormatTitle = '';
  literalErrorFormatSubtitle = '';
}

/** Replaces the e-mail address to which bills go, which is the customer's contact address. */
@Component({
  selector: 'change-invoice-format-change-mail',
  imports: [FieldComponent],
  template: `
    <form class="card stack" novalidate (submit)="sendNewEmail($event)">
      <p>{{ cms.descriptionPage }}</p>
      <app-field
        type="email"
        autocomplete="email"
        [label]="cms.literalLabelNewMail"
        [placeholder]="cms.literalPlaceholderNewMail"
        [(value)]="newEmail"
      />
      <div class="button-row">
        <button class="button secondary" type="button" (click)="close()">{{ cms.literalButtonCancelNewMail }}</button>
        <button class="button" type="submit" [disabled]="change.locked()">{{ cms.literalButtonSendNewMail }}</button>
      </div>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeInvoiceFormatChangeMailComponent {
  protected readonly cms = injectCmsModule(new ChangeInvoiceFormatChangeMailCmsModel());
  protected readonly close = injectClosePage();
  protected readonly change = injectChange();
  protected readonly newEmail = signal('');
  private readonly customerView = inject(CustomerViewProvider);
  private readonly record = inject(CustomerManagementProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly bus = inject(EventBus);

  protected async sendNewEmail(event: Event): Promise<void> {
    // Without this the browser would submit the form itself and load the page anew.
    event.preventDefault();
    const { cms, customerView } = this;
    // Spaces around the address, as a keyboard's suggestion may add, would otherwise count in the
    // check and be sent along. The trimmed value is also the one announced on the bus.
    const email = this.newEmail().trim();
    // Returns before the change is started, so a mistyped address costs the customer neither a
    // second factor nor a request. The form stays as it was typed.
    if (!isValidEmail(email))
      return this.alerts.tell({
        kind: 'error',
        title: cms.literalErrorFormatTitle,
        message: cms.literalErrorFormatSubtitle,
      });
    const isDone = await this.change.run({
      send: async () => {
        // The customer id and the document number below are read from the customer view, so its
        // data has to be there first. As this happens inside send, a failure to load it counts as
        // a failure of the change.
        await customerView.getData();
        return this.record.putEmailData(customerView.getCustomerId(), customerView.getDocId(), email);
      },
      waitText: cms.literalSpinnerUpdating,
      secondFactor: { operation: 'modifyPersonalData-email' },
      // Hands the address over directly, so the screen for the invoice format can go on with it
      // without reading the customer again.
      onDone: () => this.bus.publish(AppEvents.refreshChangeInvoiceFormat, email),
      done: { title: cms.literalAlertTitleChangeMailOk, message: cms.literalAlertSubtitleChangeMailOk },
      failed: { title: cms.literalAlertTitleErrorChangeMailKo, message: cms.literalAlertSubtitleErrorChangeMailKo },
    });
    // A change that didn't go through leaves the form open with the address still in it.
    if (isDone) await this.close();
  }
}
