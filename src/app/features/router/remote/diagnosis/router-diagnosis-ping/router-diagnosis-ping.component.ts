import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { LegacyServiceTestId } from '@app/domain/service-tests/service-test.model';
import { give } from '@app/shell/navigation/nav-param';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { NoHomeLineComponent } from '../../../pieces/no-home-line.component';
import { RouterWaitComponent } from '../../../pieces/router-wait.component';
import { injectTestedLine, testedLineParam } from '../../tested-line';
import { RouterAdviceComponent } from '../router-advice.component';
import { RouterDiagnosisCmsModel } from '../router-diagnosis.cms-model';
import { runTestOnOpening } from '../run-test';

const ROUTER_SILENT = '100';
const TOO_MANY_ATTEMPTS = '309';

/** Pings the router, and offers to reset one that answers. */
@Component({
  selector: 'router-diagnosis-ping',
  imports: [
    CmsPillComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    NoHomeLineComponent,
    ResultPanelComponent,
    RouterAdviceComponent,
    RouterWaitComponent,
  ],
  template: `
    @switch (state()) {
      @case ('waiting') {
        <router-wait [text]="cms.literalLoadingSpinner" />
      }
      @case ('lost') {
        <no-home-line />
      }
      @case ('ok') {
        <app-result-panel kind="success" [image]="cms.urlIconOk.url">
          <module-body-html [htmlBody]="cms.literalPingOk" />
        </app-result-panel>
        <section class="card stack">
          <module-title [title]="cms.literalImproveConectionTitle" />
          <module-body-html [htmlBody]="cms.literalImproveConectionText" />
          <module-link [cmsModuleInput]="cms.linkToMoreInfo" />
          <button class="button" type="button" (click)="goToReset()">
            {{ cms.literalButtonResetRouter }}
          </button>
        </section>
      }
      @case ('silent') {
        <app-result-panel kind="failure" [image]="cms.urlIconKo.url">
          <module-body-html [htmlBody]="cms.literalPingKo" />
        </app-result-panel>
        <router-advice [slides]="cms.slideImages" />
      }
      @default {
        <app-result-panel kind="warning" [image]="cms.urlIconInfo.url">
          <module-body-html [htmlBody]="state() === 'tooMany' ? cms.literalRetriesError : cms.literalMicroError" />
        </app-result-panel>
      }
    }
  `,
  styleUrl: '../../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterDiagnosisPingComponent {
  protected readonly cms = injectCmsModule(new RouterDiagnosisCmsModel());
  private readonly openLink = injectOpenLink();
  private readonly line = injectTestedLine();
  private readonly ping = runTestOnOpening(LegacyServiceTestId.PING, this.line);

  protected readonly state = computed(() => {
    if (!this.line) return 'lost';
    const ping = this.ping();
    if (!ping) return 'waiting';
    if (!ping.isTestMeasureError) return 'ok';
    if (ping.failureCode === ROUTER_SILENT) return 'silent';
    return ping.failureCode === TOO_MANY_ATTEMPTS ? 'tooMany' : 'error';
  });

  protected goToReset(): void {
    void this.openLink(this.cms.linkToCmsPage, give(testedLineParam, this.line));
  }
}
