import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { CommunicationProvider } from '@app/domain/communications/communication.provider';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { isValidEmailOtherValidation } from '@app/shell/format/emails';
import { isUnanswered } from '@app/shell/http/refusal';
import { Notice } from '@app/shell/overlays/alert-content';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { injectMember } from '../entries/member';
import { FriendPlanEmailCmsModel } from './friend-plan-email.cms-model';

/** Up to so many characters nobody is told that what they are still typing is no address. */
const UNCHECKED_LENGTH = 5;

/** Invites one friend after the other by e-mail. */
@Component({
  selector: 'friend-plan-email',
  imports: [FieldComponent, ModuleBodyHtmlComponent, ResultPanelComponent],
  template: `
    @if (showSuccess()) {
      <app-result-panel kind="success" [heading]="cms.literalSuccess">
        {{ friendPlanEmail() }}
        <button slot="actions" class="button" type="button" (click)="successOtherEmail()">
          {{ cms.literalButtonAgainSend }}
        </button>
        <button slot="actions" class="button secondary" type="button" (click)="close()">Cerrar</button>
      </app-result-panel>
    } @else {
      <form class="card stack" novalidate (submit)="sendEmail($event)">
        <module-body-html [htmlBody]="cms.htmlBody" />
        <app-field
          type="email"
          [label]="cms.literalEmail"
          [placeholder]="cms.placeHolderEmail"
          [error]="msgError()"
          [value]="friendPlanEmail()"
          (valueChange)="checkEmailOnchange($event)"
        />
        <button class="button" type="submit" [disabled]="change.locked()">{{ cms.literalButtonSend }}</button>
        <button class="button secondary" type="button" (click)="close()">{{ cms.literalButtonCancel }}</button>
      </form>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendPlanEmailComponent {
  protected readonly cms = injectCmsModule(new FriendPlanEmailCmsModel());
  protected readonly change = injectChange();
  protected readonly close = injectClosePage();
  private readonly mails = inject(CommunicationProvider);
  private readonly member = injectMember();
  private readonly isAway = injectIsAway();

  protected readonly friendPlanEmail = signal('');
  protected readonly showSuccess = signal(false);
  protected readonly msgError = signal('');

  protected checkEmailOnchange(address: string): void {
    this.friendPlanEmail.set(address);
    const isWrong = address.length > UNCHECKED_LENGTH ? !isValidEmailOtherValidation(address) : !!this.msgError();
    this.msgError.set(isWrong ? this.cms.emailError : '');
  }

  protected async sendEmail(event: Event): Promise<void> {
    event.preventDefault();
    const address = this.friendPlanEmail();
    if (!isValidEmailOtherValidation(address)) return this.msgError.set(this.cms.emailError);
    this.msgError.set('');
    await this.change.run({
      send: async () => {
        const { documentId, phoneNumber } = await this.member();
        await this.mails.postSendInvitationByEmail(address, documentId, phoneNumber);
      },
      waitText: this.cms.literalLoadingEmail,
      onDone: () => this.showSuccess.set(true),
      done: () => (this.isAway() ? { title: this.cms.literalSuccess } : undefined),
      failed: (_code, failure) => this.tellFailure(failure),
    });
  }

  /** In the form, if the customer still sees it. That an answer got lost is told by the change itself. */
  private tellFailure(failure: unknown): Notice | undefined {
    if (isUnanswered(failure)) return undefined;
    if (this.isAway()) return { title: this.cms.literalError };
    this.msgError.set(this.cms.literalError);
    return undefined;
  }

  protected successOtherEmail(): void {
    this.friendPlanEmail.set('');
    this.showSuccess.set(false);
  }
}
