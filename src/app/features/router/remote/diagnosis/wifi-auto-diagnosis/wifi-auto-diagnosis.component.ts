import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectTellInTurn } from '@app/cms/block/turn';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { TestManagementProvider } from '@app/domain/service-tests/test-management.provider';
import { give } from '@app/shell/navigation/nav-param';
import { injectIsLeft } from '../../../pieces/block-life';
import { injectHomeLine } from '../../../pieces/home-line';
import { NoHomeLineComponent } from '../../../pieces/no-home-line.component';
import { RouterRowComponent, RouterTone } from '../../../pieces/router-row.component';
import { RouterReading } from '../../reading/router-reading.model';
import { RouterReadingProvider } from '../../reading/router-reading.provider';
import { testedLineParam } from '../../tested-line';
import { ServiceTestStatus, internetTests, judgeInternet, judgeRouter, judgeWifi } from './verdicts';
import { WifiAutoDiagnosisCmsModel } from './wifi-auto-diagnosis.cms-model';

type Subject = 'wifi' | 'router' | 'internet';

const { SINDEFINIR, KO, OK, MEDIUM, ERRORTECHOLOGY } = ServiceTestStatus;

/** Tests the Wi-Fi, the router and the internet access, and offers a restart where one may help. */
@Component({
  selector: 'wifi-auto-diagnosis',
  imports: [AlertWarningNewComponent, CmsPillComponent, ModuleTitleComponent, NoHomeLineComponent, RouterRowComponent],
  template: `
    @if (line) {
      <section class="card list">
        <module-title [title]="cms.title" />
        <ul class="rows" aria-live="polite">
          @for (row of rows; track row.subject) {
            @let status = verdicts()[row.subject];
            @let look = looks.get(status);
            <li>
              <router-row
                [name]="row.name"
                [icon]="row.icon"
                [image]="row.image.url"
                [status]="look?.text ?? ''"
                [tone]="look?.tone ?? 'soft'"
                [statusImage]="look?.image?.url ?? ''"
              >
                @if (status === undefined) {
                  @if (cms.iconSpinner.url; as address) {
                    <img [src]="address" alt="" width="24" height="24" />
                  } @else {
                    <span class="spinner"></span>
                  }
                }
              </router-row>
            </li>
          }
        </ul>
        @if (mayRestartHelp()) {
          <module-link class="ruled" [cmsModuleInput]="cms.urlCmsReset" [params]="params" />
        }
      </section>
      @if (lacksInternetTest()) {
        <alert-warning-new [iconoWarning]="cms.iconNoInternet" [literalWarning]="cms.literalErrorTechnologyInternet" />
      }
    } @else {
      <no-home-line />
    }
  `,
  styleUrl: '../../../pieces/router-cards.css',
  styles: `
    .spinner {
      width: 24px;
      height: 24px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WifiAutoDiagnosis {
  protected readonly cms = injectCmsModule(new WifiAutoDiagnosisCmsModel());
  protected readonly line = injectHomeLine();
  private readonly readings = inject(RouterReadingProvider);
  private readonly tests = inject(TestManagementProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly tellInTurn = injectTellInTurn();
  private readonly close = injectClosePage();
  private readonly isLeft = injectIsLeft();

  protected readonly params = [give(testedLineParam, this.line)];
  protected readonly rows = [
    { subject: 'wifi', name: 'Wi-Fi', icon: 'assets/icon/wifi.svg', image: this.cms.imgDiagnosisWifi },
    { subject: 'router', name: 'Router', icon: 'assets/icon/router.svg', image: this.cms.imgDiagnosisRouter },
    { subject: 'internet', name: 'Internet', icon: 'assets/icon/globe.svg', image: this.cms.imgDiagnosisInternet },
  ] as const;
  protected readonly looks = new Map<ServiceTestStatus | undefined, Look>([
    [undefined, { text: 'Comprobando…' }],
    [OK, { text: this.cms.literalExcelente, tone: 'good', image: this.cms.iconCheck }],
    [MEDIUM, { text: this.cms.literalCorrect, tone: 'warn', image: this.cms.iconMedium }],
    [KO, { text: this.cms.literalIncorrect, tone: 'bad', image: this.cms.iconAspa }],
    [ERRORTECHOLOGY, { text: 'Sin comprobar', image: this.cms.iconNoInternet }],
    [SINDEFINIR, { text: 'Sin comprobar' }],
  ]);

  /** A subject without a verdict is still being tested. */
  protected readonly verdicts = signal<Partial<Record<Subject, ServiceTestStatus>>>({});
  protected readonly mayRestartHelp = signal(false);
  protected readonly lacksInternetTest = computed(() => this.verdicts().internet === ERRORTECHOLOGY);

  constructor() {
    if (this.line) this.postTest(this.line).catch(() => this.postDataKo());
  }

  private async postTest(line: BlockLine): Promise<void> {
    const reading = await this.readings.read(line.phoneNumber);
    if (reading.test.isTestMeasureError) throw new Error('the router was not tested');
    this.verdicts.set({ wifi: judgeWifi(reading), router: judgeRouter(reading) });
    // A restart sends no device away, and switches no network on.
    this.mayRestartHelp.set(!reading.arePortsSound && !reading.isAtDeviceLimit);
    if (this.isLeft()) return;

    const internet = await this.postTestInternet(line);
    this.verdicts.update((verdicts) => ({ ...verdicts, internet }));
    if (internet === ERRORTECHOLOGY) return;
    if (internet !== OK) this.mayRestartHelp.set(true);
    await this.tellFindings(reading);
  }

  private async postTestInternet({ phoneNumber, service }: BlockLine): Promise<ServiceTestStatus> {
    await this.customer.getData();
    const testId = internetTests.get(this.customer.getPacketTechnologyByService(service));
    if (!testId) return ERRORTECHOLOGY;
    const test = await this.tests.postData(phoneNumber, testId);
    if (test.isTestMeasureError) throw new Error('the access was not tested');
    const rules = this.cms.arrayTestMeasure.filter(({ type }) => type === testId);
    return judgeInternet(test, rules);
  }

  private async tellFindings(reading: RouterReading): Promise<void> {
    const findings = [
      ...(reading.hasActiveNetwork ? [] : [this.cms.literalWifiEnabled]),
      ...(reading.isAtDeviceLimit ? [this.cms.literalMaxDevicesConected] : []),
    ];
    if (!findings.length) return;
    await this.tellInTurn({
      kind: 'error',
      title: this.cms.literalTitleMicroError,
      message: findings.map((finding) => `-${finding}<br>`).join(''),
    });
  }

  private async postDataKo(): Promise<void> {
    this.verdicts.update((verdicts) => ({ wifi: SINDEFINIR, router: SINDEFINIR, internet: SINDEFINIR, ...verdicts }));
    this.mayRestartHelp.set(true);
    const { literalTitleMicroError: title, literalMicroError: message } = this.cms;
    await this.tellInTurn({ kind: 'error', title, message }, this.close);
  }
}

interface Look {
  text: string;
  tone?: RouterTone;
  image?: CmsImageModel;
}
