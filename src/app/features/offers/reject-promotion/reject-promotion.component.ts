import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectReturn } from '@app/cms/navigation/page-exit';
import { InteractionRequestModel } from '@app/domain/interactions/interaction-request.model';
import { CUSTOMER_CONTACT, injectLineContacts } from '@app/domain/interactions/line-contacts';
import { SelectComponent } from '@app/shell/form/select.component';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { RejectPromotionCmsModel } from './reject-promotion.cms-model';

/** Asks why the customer doesn't want a promotion. The reason is recorded in the editors' words. */
@Component({
  selector: 'reject-promotion',
  imports: [ModuleBodyHtmlComponent, SelectComponent, TextAreaComponent],
  template: `
    <section class="card stack">
      <module-body-html [htmlBody]="cms.htmlBody" />
      <app-select [label]="cms.literalSelectReason" [options]="reasons" [(value)]="reasonSelected" />
      @if (showTextArea()) {
        <app-text-area [label]="reasonQuestion() || 'Cuéntanos más'" [rows]="5" [(value)]="reasonDetailed" />
      }
      <button class="button" type="button" [disabled]="!reasonSelected() || contacts.locked()" (click)="sendReason()">
        {{ cms.literalButtonSend }}
      </button>
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class rejectPromotionComponent {
  protected readonly cms = injectCmsModule(new RejectPromotionCmsModel());
  protected readonly contacts = injectLineContacts();
  private readonly returnHome = injectReturn();

  protected readonly reasons = [
    this.cms.literalReasonDiscount,
    this.cms.literalReasonCommitment,
    this.cms.literalReasonBetterOffer,
    this.cms.literalReasonTechnicalProblem,
    this.cms.literalReasonDoNotTrust,
    this.cms.literalReasonOther,
  ]
    .filter(Boolean)
    .map((reason) => ({ value: reason, label: reason }));
  protected readonly reasonSelected = signal('');
  protected readonly reasonDetailed = signal('');
  protected readonly showTextArea = computed(
    () => !['', this.cms.literalReasonDiscount].includes(this.reasonSelected()),
  );
  protected readonly reasonQuestion = computed(() => {
    if (this.reasonSelected() === this.cms.literalReasonCommitment) return this.cms.literalQuestionCommitment;
    return this.reasonSelected() === this.cms.literalReasonBetterOffer ? this.cms.literalQuestionBetterOffer : '';
  });

  protected async sendReason(): Promise<void> {
    const { cms } = this;
    const reasonDetail = `${this.reasonSelected()};${this.reasonDetailed()}`;
    const isDone = await this.contacts.send({
      request: new InteractionRequestModel({ name: CUSTOMER_CONTACT, reason: 'Rechaza', reasonDetail }),
      waitText: cms.literalLoading,
      done: { title: cms.literalOkMicroTitle, message: cms.literalOkMicroText },
      failed: { title: cms.literalKoMicroTitle, message: cms.literalKoMicroText },
    });
    if (isDone) await this.returnHome();
  }
}
