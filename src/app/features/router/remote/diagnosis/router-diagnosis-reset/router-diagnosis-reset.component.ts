import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { LegacyServiceTestId } from '@app/domain/service-tests/service-test.model';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { RouterWaitComponent } from '../../../pieces/router-wait.component';
import { injectTestedLine } from '../../tested-line';
import { RouterAdviceComponent } from '../router-advice.component';
import { RouterDiagnosisCmsModel } from '../router-diagnosis.cms-model';
import { PERHAPS_RESET, runTestOnOpening, unansweredTest } from '../run-test';

/** Resets the router as it opens, and tells how that went. */
@Component({
  selector: 'router-diagnosis-reset',
  imports: [ModuleBodyHtmlComponent, ResultPanelComponent, RouterAdviceComponent, RouterWaitComponent],
  template: `
    @let result = reset();
    @if (!result) {
      <router-wait [text]="cms.literalLoadingSpinner" />
    } @else if (result === unansweredTest) {
      <app-result-panel kind="warning" [image]="cms.urlIconInfo.url">
        <module-body-html [htmlBody]="perhapsReset" />
      </app-result-panel>
    } @else if (result.isTestMeasureError) {
      <app-result-panel kind="failure" [image]="cms.urlIconKo.url">
        <module-body-html [htmlBody]="cms.literalPingKo" />
      </app-result-panel>
    } @else {
      <app-result-panel kind="success" [image]="cms.urlIconOk.url">
        <module-body-html [htmlBody]="cms.literalPingOk" />
      </app-result-panel>
      <router-advice
        [tip]="cms.htmlBody"
        [icon]="cms.urLIconLightbulb"
        [slides]="cms.slideImages"
        [sliderWithArrows]="cms.sliderWithArrows"
      />
    }
  `,
  styleUrl: '../../../pieces/router-cards.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterDiagnosisResetComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new RouterDiagnosisCmsModel());
  protected readonly unansweredTest = unansweredTest;
  protected readonly perhapsReset = PERHAPS_RESET;
  protected readonly reset = runTestOnOpening(LegacyServiceTestId.RESET, injectTestedLine());
}
