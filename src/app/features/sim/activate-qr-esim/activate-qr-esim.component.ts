import { ChangeDetectionStrategy, Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectTurn } from '@app/cms/block/turn';
import { BlockData, blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { LineServiceListModel } from '@app/customer/line-services/line-services.model';
import { ServiceCredential, ServiceProvider, ServiceQueryType } from '@app/domain/line-service/service.provider';
import { SECOND_FACTOR_CODE } from '@app/shell/change/second-factor';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { escapeHtml } from '@app/shell/format/texts';
import { errorCodeOf } from '@app/shell/http/refusal';
import { TwoFactorAuthenticationEsimProvider } from '../esim-code/two-factor-authentication-esim.provider';
import { injectSimNotice } from '../sim-notice';
import { QrEsimOrderModel, esimOrderParam } from '../sim-order.model';
import { ActivateQrEsimCmsModel } from './activate-qr-esim.cms-model';

interface EsimSecrets {
  esimPIN: string;
  esimPUK: string;
  /** The address of a picture. */
  esimQR: string;
}

function readSecrets(services: LineServiceListModel): EsimSecrets {
  const { serviceCharacteristic } = services.getFirstService();
  const valueOf = (name: string) => serviceCharacteristic.getServicesCharacteristicByName(name)?.value ?? '';
  const picture = valueOf('CODIGO_QR_eSIM');
  const esimQR = /^(data:image\/|https:)/i.test(picture) ? picture : '';
  return { esimPIN: valueOf('PIN1'), esimPUK: valueOf('PUK1'), esimQR };
}

/** QR code, PIN and PUK of an ordered eSIM, which the backend gives out for a one-time code. */
@Component({
  selector: 'activate-qr-esim',
  imports: [BlockFrameComponent, ModuleBodyHtmlComponent, PhoneNumberPipe, StepLostComponent],
  templateUrl: './activate-qr-esim.component.html',
  styleUrl: '../sim.css',
  styles: `
    :host(.stack) {
      display: flex;
    }

    .subtitle {
      text-align: center;
    }

    .text-link.qr {
      display: grid;
      align-self: center;
      justify-items: center;
      gap: var(--space-s);
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivateQrEsim {
  protected readonly cms = injectCmsModule(new ActivateQrEsimCmsModel());
  protected readonly order = injectPageParam(esimOrderParam);
  private readonly service = inject(ServiceProvider);
  private readonly twoFactor = inject(TwoFactorAuthenticationEsimProvider);
  private readonly life = inject(DestroyRef);
  private readonly notify = injectSimNotice();
  private readonly inTurn = injectTurn();

  /** Held only from the right code until the query that spends it. */
  private credential?: ServiceCredential;
  private readonly isAskingForCode = signal(false);
  private readonly secrets = blockData(async () => this.order && this.getQRData(this.order));
  /** The wait for the customer's code has no time limit, so it is no part of the request. */
  protected readonly shown: BlockData<EsimSecrets | undefined> = {
    ...this.secrets,
    state: computed(() => (this.isAskingForCode() ? 'loading' : this.secrets.state())),
  };

  protected presentModal(esimQR: string): void {
    const { literalAlertTitle, literalSubtitle } = this.cms;
    const picture = `<img class="img-100" src="${escapeHtml(esimQR)}" alt="${escapeHtml(literalAlertTitle)}">`;
    this.notify({ title: literalAlertTitle, message: `<p>${literalSubtitle}</p>${picture}` });
  }

  private async getQRData({ phoneNumber, iccid }: QrEsimOrderModel): Promise<EsimSecrets> {
    const { credential } = this;
    this.credential = undefined;
    try {
      return readSecrets(await this.service.getData(phoneNumber, ServiceQueryType.INFO_DATOS_SIM, iccid, credential));
    } catch (failure) {
      if (errorCodeOf(failure) === SECOND_FACTOR_CODE) void this.askForCode();
      throw failure;
    }
  }

  private async askForCode(): Promise<void> {
    this.isAskingForCode.set(true);
    if (!(await this.inTurn())) return;
    this.credential = await this.twoFactor.confirm();
    if (this.credential && !this.life.destroyed) void this.secrets.restart();
    this.isAskingForCode.set(false);
  }
}
