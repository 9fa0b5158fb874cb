import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectReturn } from '@app/cms/navigation/page-exit';
import { TelephoneNumberModel } from '@app/customer/customer-view/contact-media.model';
import { InteractionRequestModel } from '@app/domain/interactions/interaction-request.model';
import { CUSTOMER_CONTACT, injectLineContacts } from '@app/domain/interactions/line-contacts';
import { ContestEntry } from '../answer-form/contest-answer';
import { AnswerFormTexts, ContestAnswerFormComponent } from '../answer-form/contest-answer-form.component';
import { ParticipateContestCmsModel } from './participate-contest.cms-model';

/** The form behind `module-contest`. Its answer is filed under the active line, where that box looks for it. */
@Component({
  selector: 'participate-contest',
  imports: [ContestAnswerFormComponent, ModuleTitleComponent],
  template: `
    <contest-answer-form [texts]="texts" [locked]="contacts.locked()" (send)="sendForm($event)">
      <module-title [title]="cms.literalQuestion" />
    </contest-answer-form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ParticipateContestComponent {
  protected readonly cms = injectCmsModule(new ParticipateContestCmsModel());
  protected readonly contacts = injectLineContacts();
  private readonly returnHome = injectReturn();

  protected readonly texts: AnswerFormTexts = {
    phone: { label: 'Tu teléfono', hint: this.cms.literalPhoneAclaration, error: this.cms.literalErrorPhoneNumber },
    answer: { label: 'Tu respuesta', placeholder: this.cms.literalPlaceholder },
    button: this.cms.literalButtonSend,
    legalText: this.cms.literalLegalConditions,
    legalLink: this.cms.linkLegalConditions,
  };

  protected async sendForm({ phoneNumber, answer }: ContestEntry): Promise<void> {
    const { cms } = this;
    const isDone = await this.contacts.send({
      request: new InteractionRequestModel({
        name: CUSTOMER_CONTACT,
        telephoneNumber: [new TelephoneNumberModel({ number: phoneNumber })],
        reason: answer,
        reasonDetail: '-',
      }),
      waitText: cms.literalLoading,
      done: { title: cms.literalOkMicroTitle, message: cms.literalOkMicroText },
      failed: { title: cms.literalKoMicroTitle, message: cms.literalKoMicroText },
    });
    if (isDone) await this.returnHome();
  }
}
