import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { environment } from '@env';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectLineContacts } from '@app/domain/interactions/line-contacts';
import { give } from '@app/shell/navigation/nav-param';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ContestEntry, closeAnsweredFormParam, contestAnswerOf } from '../answer-form/contest-answer';
import { AnswerFormTexts, ContestAnswerFormComponent } from '../answer-form/contest-answer-form.component';
import { ContestRSSCmsModel } from './contest-rss.cms-model';

/** A contest of the social networks. The page that follows an answer thanks for it, and offers to share. */
@Component({
  selector: 'contest-rss',
  imports: [ContestAnswerFormComponent, ModuleBodyHtmlComponent, ModuleImageComponent],
  template: `
    <contest-answer-form [texts]="texts" [locked]="contacts.locked()" (send)="sendData($event)">
      <module-image class="wide" [src]="cms.image.url" [alternativeText]="cms.image.alternativeText" />
      <module-body-html [htmlBody]="cms.htmlBody" />
    </contest-answer-form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestRSSComponent {
  protected readonly cms = injectCmsModule(new ContestRSSCmsModel());
  protected readonly contacts = injectLineContacts();
  private readonly openLink = injectOpenLink();
  private readonly close = injectClosePage();
  private readonly alerts = inject(AlertProvider);

  protected readonly texts: AnswerFormTexts = {
    phone: { label: this.cms.phoneNumber, placeholder: this.cms.placeHolderPhoneNumber },
    answer: { label: this.cms.answer, placeholder: this.cms.placeHolderAnswer },
    button: this.cms.buttonTitle,
    legalText: this.cms.linkToLegalInfo.url && 'Consulta condiciones legales',
    legalLink: this.cms.linkToLegalInfo,
  };

  protected async sendData(entry: ContestEntry): Promise<void> {
    const answer = contestAnswerOf({ ...entry, email: environment.contestPlaceholderEmail }, this.cms);
    if (!(await this.contacts.send(answer))) return;
    if (await this.openLink(this.cms.linkToCmsPage, give(closeAnsweredFormParam, this.close))) return;
    // Without the page that thanks for it, nothing would say that the answer has arrived.
    await this.alerts.tell({ kind: 'success', title: 'Ya participas', message: 'Hemos recibido tu respuesta.' });
    await this.close();
  }
}
