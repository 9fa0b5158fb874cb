import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectLineContacts } from '@app/domain/interactions/line-contacts';
import { ContestEntry, contestAnswerOf } from '../answer-form/contest-answer';
import { AnswerFormTexts, ContestAnswerFormComponent } from '../answer-form/contest-answer-form.component';
import { ContestAppCmsModel } from './contest-app.cms-model';

/** A contest that asks for a phone number, an e-mail address and an answer. */
@Component({
  selector: 'contest-app',
  imports: [ContestAnswerFormComponent, ModuleBodyHtmlComponent, ModuleImageComponent],
  template: `
    <contest-answer-form [texts]="texts" [locked]="contacts.locked()" (send)="postContestAnswer($event)">
      <module-image class="wide" [src]="cms.image.url" [alternativeText]="cms.image.alternativeText" />
      <module-body-html [htmlBody]="cms.htmlBody" />
    </contest-answer-form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class contestApp {
  protected readonly cms = injectCmsModule(new ContestAppCmsModel());
  protected readonly contacts = injectLineContacts();
  private readonly close = injectClosePage();

  protected readonly texts: AnswerFormTexts = {
    phone: {
      label: this.cms.phoneNumber,
      placeholder: this.cms.placeHolderPhoneNumber,
      error: this.cms.invalidCredential,
    },
    email: { label: this.cms.email, placeholder: this.cms.placeHolderEmail, error: this.cms.invalidCredential },
    answer: { label: this.cms.answer, placeholder: this.cms.placeHolderAnswer },
    button: this.cms.buttonTitle,
    legalText: this.cms.linkToLegalInfo.url && this.cms.linkToLegalInfo.title,
    legalLink: this.cms.linkToLegalInfo,
  };

  protected async postContestAnswer(entry: ContestEntry): Promise<void> {
    const done = { title: this.cms.alertTitleOK, message: this.cms.alertMessageOK };
    if (await this.contacts.send({ ...contestAnswerOf(entry, this.cms), done })) await this.close();
  }
}
