/*
 * Lists the mobile lines handed over by the previous page and orders the bonus for all of them at
 * one press of the button. The lines are worked out once, on construction, from the page parameter
 * and the customer view. activateBono gives the question, the sending and the closing message to
 * change.run, and orderAll does the sending line by line. The numbers that failed are the thread
 * between them: orderAll returns them, and the closing message is chosen by whether there are any.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { UsageReportProvider } from '@app/features/usage/usage-report/usage-report.provider';
import { injectChange } from '@app/shell/change/change';
import { paragraphs } from '@app/shell/format/texts';
import { CmsProfile } from '@app/shell/session/line-profile';
import { BONO10GB_ID, BONO10GB_NAME, formatNumber, getHtmlNumbers, nonUnlimitedLinesParam } from '../compensation';
import { RouterDiagnosisBonusCmsModel } from './router-diagnosis-bonus.cms-model';

/**
 * What an order needs to know of a line; the document id is the same for all and is fetched in
 * orderAll.
 */
interface BonusLine {
  phoneNumber: string;
  billingAccountId: string;
}

/** Activates the compensation bonus on the mobile lines to which it was offered. */
@Component({
  selector: 'router-diagnosis-bonus',
  imports: [
    AlertWarningNewComponent,
    LineRowComponent,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    StepLostComponent,
  ],
  template: `
    @if (lines.length) {
      <section class="card stack">
        <module-body-html [htmlBody]="cms.htmlBody" />
        <ul class="rows">
          @for (line of lines; track line.phoneNumber) {
            <li><line-row [number]="line.phoneNumber" /></li>
          }
        </ul>
        <button class="button" type="button" [disabled]="change.locked()" (click)="activateBono()">
          {{ cms.buttonTitle }}
        </button>
      </section>
      <alert-warning-new [iconoWarning]="infoIcon" [literalWarning]="cms.literalCajaWarning" />
      <module-image [src]="cms.imagenChicoMovil.url" [alternativeText]="cms.imagenChicoMovil.alternativeText" />
    } @else {
      <app-step-lost />
    }
  `,
  styleUrl: '../../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterDiagnosisBonus {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new RouterDiagnosisBonusCmsModel());
  private readonly customer = inject(CustomerViewProvider);
  private readonly orders = inject(ProductOrderProvider);
  private readonly usage = inject(UsageReportProvider);
  private readonly close = injectClosePage();
  protected readonly change = injectChange({ once: true });

  protected readonly infoIcon = this.cms.images.getLocalImage('assets/icon/ico_info.svg');
  /**
   * Without the page parameter the list is empty, and the template shows the lost step instead of
   * the button. The customer view is read here without waiting, so it must already be loaded.
   */
  protected readonly lines = (injectPageParam(nonUnlimitedLinesParam) ?? []).map((service): BonusLine => ({
    phoneNumber: this.customer.getServiceRelatedPhoneNumber(service, CmsProfile.MOBILE),
    billingAccountId: this.customer.getBillingAccountId(service),
  }));

  /**
   * The page closes only if change.run reports that the change was done; otherwise the customer
   * stays on it.
   */
  protected async activateBono(): Promise<void> {
    const { cms } = this;
    const title = cms.literalAlertTitle;
    const numbers = this.lines.map(({ phoneNumber }) => phoneNumber);
    const isDone = await this.change.run({
      ask: {
        title,
        message: paragraphs(cms.literalAlertSubtitleI, getHtmlNumbers(cms.literalPhonenumbersList, numbers)),
        yes: cms.literalButtonOk,
        no: cms.literalButtonKo,
      },
      // isCutOff is passed on so that orderAll can ask between orders whether to go on.
      send: (isCutOff) => this.orderAll(isCutOff),
      waitText: cms.literalSpinner,
      // Gets the list that orderAll returned. One failed line is enough for the error message,
      // even if the others went through; an empty list gives the success text.
      done: (failed) =>
        failed.length
          ? { kind: 'error', title, message: this.getErrorMessage(failed) }
          : { title, message: cms.literalActivateBonoOk },
    });
    if (isDone) await this.close();
  }

  /** One order after the other; gives the numbers of those that failed. */
  private async orderAll(isCutOff: () => boolean): Promise<string[]> {
    const documentId = this.customer.getDocId();
    const failed: string[] = [];
    for (const { phoneNumber, billingAccountId } of this.lines) {
      // Asked before each order: one already sent is still awaited, but the next isn't begun.
      if (isCutOff()) break;
      // The try is inside the loop, so a line that fails is noted and the following ones still get
      // their order.
      try {
        await this.orders.postData({
          phoneNumbers: [phoneNumber],
          billingAccountId,
          documentId,
          action: 'ALTA',
          type: 'BONO MOVIL',
          productId: BONO10GB_ID,
          productName: BONO10GB_NAME,
        });
        // Comes after the await, so it runs only for a line whose order went through. It must name
        // the same number, as the usage report is handled line by line.
        this.usage.clean(phoneNumber);
      } catch {
        failed.push(phoneNumber);
      }
    }
    return failed;
  }

  /**
   * Expects at least one number, which the length check in activateBono ensures. Each number gets
   * a space before and a comma after it: failures A and B give literalErrorPlural, then " A, B, "
   * and literalErrorEnd, while A alone gives literalError, " A, " and the same end. The editors'
   * texts therefore need no spaces of their own around the numbers, and the end text follows a
   * comma.
   */
  private getErrorMessage(failed: string[]): string {
    const { literalError, literalErrorPlural, literalErrorEnd } = this.cms;
    const numbers = failed.map((phoneNumber) => ` ${formatNumber(phoneNumber)},`).join('');
    return `${failed.length === 1 ? literalError : literalErrorPlural}${numbers} ${literalErrorEnd}`;
  }
}
