import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { BlockLine, injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { SvaState, SvaTechnicalName } from '@app/customer/line-services/line-service-request.model';
import { MultipleServicesProvider } from '@app/customer/line-services/multiple-services.provider';
import { CustomerViewPaymentStateProvider } from '@app/customer/payment-state/customer-view-payment-state.provider';
import { injectChange } from '@app/shell/change/change';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { Question } from '@app/shell/overlays/alert-content';
import { CmsProfile } from '@app/shell/session/line-profile';
import { MainSimCmsModel } from './main-sim.cms-model';

const BLOCK_QUESTION: Question = {
  title: '¿Bloqueas esta SIM?',
  message: `Nadie podrá llamar, enviar mensajes ni navegar con ella. Es gratis. Si es la que usas ahora, necesitarás una
    Wi-Fi para desbloquearla.`,
  yes: 'Bloquear',
};

const debtNoticeOf = (cms: MainSimCmsModel): string =>
  [
    cms.literalMainSimDisabledMessagePart1,
    `<b>${cms.literalMainSimDisabledMessagePart2}</b>`,
    cms.literalMainSimDisabledMessagePart3,
    `<b>${cms.literalMainSimDisabledMessagePart4}</b>`,
    `${cms.literalMainSimDisabledMessagePart5}<br>${cms.literalMainSimDisabledMessagePart6}`,
  ].join(' ');

/** Blocks the line's card and unblocks it. */
@Component({
  selector: 'main-sim',
  imports: [
    AlertWarningNewComponent,
    BlockFrameComponent,
    ModuleTitleComponent,
    PhoneNumberPipe,
    StepLostComponent,
    SwitchComponent,
  ],
  templateUrl: './main-sim.component.html',
  styleUrl: '../sim.css',
  styles: `
    :host {
      --waiting-height: 209px;
    }

    app-switch {
      --switch-text: var(--text-m);

      padding-top: var(--space-s);
      border-top: 1px solid var(--line);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MainSimComponent {
  protected readonly cms = injectCmsModule(new MainSimCmsModel());
  protected readonly line = injectLine(CmsProfile.MOBILE, CmsProfile.BROADBAND);
  protected readonly change = injectChange();
  protected readonly debtNotice = debtNoticeOf(this.cms);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly paymentState = inject(CustomerViewPaymentStateProvider);
  private readonly services = inject(MultipleServicesProvider);

  protected readonly sim = blockData(async () => this.line && this.load(this.line), { rereadAfter: 'lostAnswers' });
  /** Whether the card works, as the backend last confirmed. */
  protected readonly isActive = linkedSignal(() => !!this.sim.value()?.isActive);

  protected turn({ phoneNumber, profile }: BlockLine, isActive: boolean): Promise<boolean> {
    const { cms } = this;
    const state = isActive ? SvaState.NOTBLOCKED : SvaState.BLOCKED;
    const customerId = this.customerView.getCustomerId();
    return this.change.run({
      ask: isActive ? undefined : BLOCK_QUESTION,
      send: () => this.services.postSingleSva(phoneNumber, customerId, profile, state, SvaTechnicalName.BLOQUEO_SIM),
      waitText: isActive ? cms.literalActivating : cms.literalDesactivating,
      onDone: () => this.isActive.set(isActive),
      done: { title: cms.literalAlertTitle, message: cms.literalAlertSubtitle },
      failed: { title: cms.literalAlertTitleError, message: cms.literalAlertSubtitleError },
    });
  }

  private async load({ phoneNumber, service }: BlockLine) {
    await this.customerView.getData();
    const answer = await this.services.getData(phoneNumber);
    return {
      mainSim: this.customerView.getMainSimByActiveService(service),
      isActive: !this.services.hasServicesByName(SvaTechnicalName.BLOQUEO_SIM, answer),
      isInDebt: this.paymentState.checkPaymentStatus(),
    };
  }
}
