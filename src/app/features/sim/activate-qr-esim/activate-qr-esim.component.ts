import { ChangeDetectionStrategy, Component, DestroyRef, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectTurn } from '@app/cms/block/turn';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { LineServiceListModel } from '@app/customer/line-services/line-services.model';
import { ServiceCredential, ServiceProvider, ServiceQueryType } from '@app/domain/line-service/service.provider';
import { hasMsTwoFactor } from '@app/shell/change/change';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { escapeHtml } from '@app/shell/format/texts';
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

  /** The wait for the customer's code has no time limit; each request has its own. */
  protected readonly secrets = blockData(async () => this.order && this.getQRData(this.order), { isLong: true });

  protected presentModal(esimQR: string): void {
    const { literalAlertTitle, literalSubtitle } = this.cms;
    const picture = `<img class="img-100" src="${escapeHtml(esimQR)}" alt="${escapeHtml(literalAlertTitle)}">`;
    this.notify({ title: literalAlertTitle, message: `<p>${literalSubtitle}</p>${picture}` });
  }

  private async getQRData(order: QrEsimOrderModel, credential?: ServiceCredential): Promise<EsimSecrets> {
    const { phoneNumber, iccid } = order;
    try {
      return readSecrets(await this.service.getData(phoneNumber, ServiceQueryType.INFO_DATOS_SIM, iccid, credential));
    } catch (failure) {
      const code = hasMsTwoFactor(failure) && (await this.askForCode());
      if (!code) throw failure;
      return this.getQRData(order, code);
    }
  }

  private async askForCode(): Promise<ServiceCredential | undefined> {
    if (!(await this.inTurn())) return undefined;
    const credential = await this.twoFactor.confirm();
    return this.life.destroyed ? undefined : credential;
  }
}
