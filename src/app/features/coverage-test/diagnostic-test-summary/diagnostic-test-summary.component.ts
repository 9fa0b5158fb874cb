/*
 * Sends a coverage test for the flow's line and the confirmed coordinates, and shows its outcome.
 * CoverageTests does the sending and limits the attempts; what it gives back goes into the outcome
 * signal, or becomes a general failure when there is nothing. Finishing pops the pages back to
 * home and then opens the closing link, after a confirmation if the test succeeded and editors
 * wrote one.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, signal } from '@angular/core';
import { injectCmsModule, injectIsAway, injectPage } from '@app/cms/block/block';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { injectFlow } from '@app/cms/flow/flow';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { TestPosition } from '@app/domain/service-tests/test-management.provider';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { coordinatesParam, coverageTestFlow } from '../coverage-test-flow';
import { CoverageTests } from './coverage-tests';
import { DiagnosticTestSummaryCmsModel } from './diagnostic-test-summary.cms-model';
import { TestOutcome } from './test-outcome';

/** Runs the test as it opens. A line has few of them a day, so it offers no retry. */
@Component({
  selector: 'diagnostic-test-summary',
  imports: [CmsPillComponent, ModuleBodyHtmlComponent, ResultPanelComponent, StepFrameComponent],
  templateUrl: './diagnostic-test-summary.component.html',
  styleUrls: ['../coverage-test.css', './diagnostic-test-summary.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiagnosticTestSummaryComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new DiagnosticTestSummaryCmsModel());
  private readonly tests = inject(CoverageTests);
  private readonly alerts = inject(AlertProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly destroyRef = inject(DestroyRef);
  private readonly page = injectPage();
  private readonly isAway = injectIsAway();
  private readonly openLink = injectOpenLink();

  protected readonly links = this.cms.getLinks();
  /** Nothing while the test runs. */
  protected readonly outcome = signal<TestOutcome | undefined>(undefined);

  /**
   * Both the line and the place are needed. Without either no test is sent, and the error comes
   * with an alert whatever showPopUpErrorTest says.
   */
  constructor() {
    const line = injectFlow(coverageTestFlow).record()?.diagnosticTestLine;
    const position = injectPageParam(coordinatesParam);
    if (line && position) void this.sendTest(line, position);
    else this.showError(true);
  }

  protected finishDiagnostic(): void {
    const { literalConfirmTitle, literalConfirmSubtitle, literalButtonConfirm } = this.cms;
    const leave = () => void this.navigate();
    // Only a success asks for confirmation. A warning about an incident, a failure, or a test that
    // is still running leaves at once.
    if (this.outcome()?.kind !== 'success' || !literalConfirmSubtitle) return leave();
    this.alerts.presentAlert(
      imageAlert({
        title: literalConfirmTitle,
        message: literalConfirmSubtitle,
        closeHandler: leave,
        firstText: literalButtonConfirm,
        firstHandler: leave,
        enableBackdropDismiss: true,
        cssClass: 'clean-alert',
      }),
    );
  }

  private async sendTest(line: string, position: TestPosition): Promise<void> {
    // The callback is read when an earlier test for another place has ended, not now. If this page
    // is gone by then, no attempt of the line is spent on it.
    const outcome = await this.tests.run(line, position, this.cms, () => !this.destroyRef.destroyed);
    // A spent daily limit is an outcome too, so it shows its own text without an alert. Undefined
    // covers a failed request and an answer that has no text.
    if (outcome) this.outcome.set(outcome);
    else this.showError(this.cms.showPopUpErrorTest);
  }

  private showError(withAlert: boolean): void {
    const { literalTitleErrorTest: title, literalTextErrorTest: text } = this.cms;
    // The panel gets the failure in every case; the alert only repeats it, and is left out once
    // the user is away.
    this.outcome.set({ kind: 'failure', text });
    if (withAlert && !this.isAway()) void this.alerts.tell({ kind: 'error', title, message: text });
  }

  /** The flow's record ends with the page that began it. */
  private async navigate(): Promise<void> {
    // The order matters: the link opens after the flow's pages are gone, so it is not stacked on
    // top of them.
    await this.navigation.popToHome(this.page.stack);
    await this.openLink(this.cms.cmsLinkFinish);
  }
}
