import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { injectReading } from '@app/cms/block/reading';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { CustomerViewPaymentStateProvider } from '@app/customer/payment-state/customer-view-payment-state.provider';
import { paragraphs } from '@app/shell/format/texts';
import { GivenParam, give } from '@app/shell/navigation/nav-param';
import { Notice, Question } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { injectHomeLine } from '../../../pieces/home-line';
import { testedLineParam } from '../../tested-line';
import { nonUnlimitedLinesParam } from '../compensation';
import { DiagnosisChecks, MassiveIncidence } from './diagnosis-checks';
import { incidenceMessage } from './incidence-message';
import { RouterDiagnosisLinkCmsModel } from './router-diagnosis-link.cms-model';

const REQUEST_FAILED: Notice = {
  kind: 'error',
  title: 'Tu solicitud no se ha podido realizar',
  message: 'Inténtalo de nuevo pasados unos minutos. Gracias.',
};

/** The way to the robot. It lets the customer through only when nothing known explains their trouble. */
@Component({
  selector: 'router-diagnosis-link',
  imports: [CmsPillComponent],
  template: `
    @if (showButton) {
      <module-link class="card" [cmsModuleInput]="cms.urlRouterAutodiagnosisPing" [doClick]="onClick" />
    }
  `,
  styleUrl: '../../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterDiagnosisLink {
  protected readonly cms = injectCmsModule(new RouterDiagnosisLinkCmsModel());
  private readonly line = injectHomeLine();
  private readonly paymentState = inject(CustomerViewPaymentStateProvider).getPayMentStateValue().toUpperCase();
  private readonly checks = inject(DiagnosisChecks);
  private readonly duringReading = injectReading();
  private readonly alerts = inject(AlertProvider);
  private readonly openLink = injectOpenLink();
  private readonly close = injectClosePage();
  private readonly isAway = injectIsAway();
  private isChecking = false;

  protected readonly showButton =
    !!this.line && (!this.paymentState || !this.cms.arrayUnpaidFilter.toUpperCase().includes(this.paymentState));
  protected readonly onClick = () => void this.checkConection();

  private async checkConection(): Promise<void> {
    const { line, cms } = this;
    if (!line || this.isChecking) return;
    this.isChecking = true;
    const obstacle = await this.duringReading(
      this.checks.findObstacle(line.phoneNumber, cms),
      cms.literalSpinner,
    ).catch(() => 'failure' as const);
    this.isChecking = false;
    if (this.isAway()) return;

    switch (obstacle) {
      case undefined:
        return void this.openLink(cms.urlRouterAutodiagnosisPing, give(testedLineParam, line));
      case 'failure':
        return this.alerts.tell(REQUEST_FAILED).then(this.close);
      case 'recentReset':
        return this.alerts.tell({
          title: cms.popupErrorTitle,
          message: cms.literalPopupMsgResetText,
          button: cms.literalpopupErrorButton,
        });
      case 'openTicket':
        return this.offer(cms.urlIncidencesDiagnosisPing, {
          title: cms.popupErrorTitle,
          message: paragraphs(cms.literalPopupErrorMsgIncidenceText1, cms.literalPopupErrorMsgIncidenceText2),
          yes: cms.literalpopupErrorIncidenceButton,
        });
      default:
        return this.tellIncidence(obstacle);
    }
  }

  private tellIncidence(incidence: MassiveIncidence): Promise<void> {
    const { cms } = this;
    const { areAllUnlimited, linesToOffer, numbersWithBonus } = incidence;
    const texts = { title: cms.literalTitleMI, message: incidenceMessage(cms, incidence) };
    if (linesToOffer?.length) {
      const question = { ...texts, yes: cms.literalButtonOk, no: cms.literalButtonKo };
      return this.offer(cms.urlRouterDiagnosisBonus, question, give(nonUnlimitedLinesParam, linesToOffer));
    }
    if (!areAllUnlimited && !numbersWithBonus?.length) return this.alerts.tell(texts);
    return this.offer(cms.linkShareInternet, { ...texts, yes: cms.literalLinkShareInternet });
  }

  private async offer(link: CmsLinkModel, question: Question, ...params: GivenParam[]): Promise<void> {
    if (await this.alerts.ask({ no: 'Cerrar', ...question })) await this.openLink(link, ...params);
  }
}
