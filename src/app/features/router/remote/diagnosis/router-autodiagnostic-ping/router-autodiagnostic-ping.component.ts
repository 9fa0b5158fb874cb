/*
 * Runs the robot's conversation with the customer as a chain of steps, each of which resolves to a
 * RobotOutcome. The ping starts on construction, and mostrarPopUP later goes on to a reset or a
 * diagnosis, depending on hasPingedBefore. All steps pass through run, which allows one at a time,
 * turns a rejection into 'error' and publishes the result in outcome. The wait signal is both what
 * the customer sees meanwhile and the lock between steps. A step checks that the customer is still
 * there before it sends a test or opens a ticket.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectTellInTurn } from '@app/cms/block/turn';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AttemptKeys, DailyAttempts } from '@app/domain/service-tests/daily-attempts';
import { DrunolServiceTestId, DrunolServiceTestResponseModel } from '@app/domain/service-tests/drunol-test.model';
import { TestManagementProvider } from '@app/domain/service-tests/test-management.provider';
import { escapeHtml } from '@app/shell/format/texts';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { injectIsLeft } from '../../../pieces/block-life';
import { RouterWaitComponent } from '../../../pieces/router-wait.component';
import { injectTestedLine } from '../../tested-line';
import { LastReset } from '../last-reset';
import { RouterAdviceComponent } from '../router-advice.component';
import { nothingIfLost } from '../run-test';
import { RobotOutcome, robotScreens } from './robot-screens';
import { RouterAutodiagnosticPingCmsModel } from './router-autodiagnostic-ping.cms-model';
import { TdiTicketProvider } from './tdi-ticket.provider';

/**
 * usedToday and count must get the same keys, or the limit would be checked against another tally.
 */
const PING_KEYS: AttemptKeys = { count: 'nodrevo-pings-times', date: 'nodrevo-pings-times-date' };
const PINGS_A_DAY = 2;

/** Nothing when the answer doesn't say. */
const hasPassed = (answer: DrunolServiceTestResponseModel): boolean | undefined =>
  answer.getServiceTestCharacteristicByName('INTERPRETATION_CODE')?.value.toUpperCase().includes('OK');

/**
 * The robot. It pings the router; one that answers is offered a reset the first time of the day and the technical
 * diagnosis the second, one that doesn't gets the diagnosis at once, which may open a ticket.
 */
@Component({
  selector: 'router-autodiagnostic-ping',
  imports: [
    CmsPillComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    ResultPanelComponent,
    RouterAdviceComponent,
    RouterWaitComponent,
  ],
  templateUrl: './router-autodiagnostic-ping.component.html',
  styleUrl: '../../../pieces/router-cards.css',
  styles: `
    :host {
      --result-image-size: 140px;
    }

    .ticket {
      margin-top: var(--space-m);
    }

    .ticket strong {
      color: var(--ink);
      font-size: var(--text-xl);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterAutodiagnosticPingComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new RouterAutodiagnosticPingCmsModel());
  private readonly line = injectTestedLine();
  private readonly tests = inject(TestManagementProvider);
  private readonly attempts = inject(DailyAttempts);
  private readonly lastReset = inject(LastReset);
  private readonly customer = inject(CustomerViewProvider);
  private readonly tickets = inject(TdiTicketProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly tellInTurn = injectTellInTurn();
  private readonly close = injectClosePage();
  private readonly isLeft = injectIsLeft();
  /**
   * Set by the ping step and read when the customer goes on. It needn't be a signal, as the
   * template can't read a private field.
   */
  private hasPingedBefore = false;

  /**
   * Built once from cms, so this field has to stay below cms, which must be filled by then.
   */
  protected readonly screens = robotScreens(this.cms);
  /**
   * Escaped so that a character such as an ampersand shows as itself where the tip is read as
   * HTML, as RouterAdviceComponent does.
   */
  protected readonly tip = escapeHtml(this.cms.textAdvise);
  /**
   * Undefined means that no step is running.
   */
  protected readonly wait = signal<{ text: string; image: CmsImageModel } | undefined>(undefined);
  protected readonly outcome = signal<RobotOutcome | undefined>(undefined);
  /**
   * Filled just before the outcome becomes 'ticket', so the number is there when that screen
   * appears.
   */
  protected readonly idIT = signal('');

  /**
   * Nobody awaits this first run; a failed step doesn't reject it but ends as the outcome 'error'.
   */
  constructor() {
    void this.run((line) => this.doPingRequest(line));
  }

  protected async mostrarPopUP(): Promise<void> {
    if (this.hasPingedBefore) return this.run((line) => this.startTDI(line));
    const { popUpTitle, popUpTextReset, popUpButtonContinue, popUpButtonCancel } = this.cms;
    const question = { title: popUpTitle, message: popUpTextReset, yes: popUpButtonContinue, no: popUpButtonCancel };
    // A customer who declines stays on the present outcome, and no reset is sent.
    if (await this.alerts.ask(question)) await this.run((line) => this.startReset(line));
  }

  /** Each step shows its wait before it first awaits, which keeps a second one from starting. */
  private async run(step: (line: BlockLine) => Promise<RobotOutcome>): Promise<void> {
    if (this.wait() || this.isLeft()) return;
    // With no line to test, no step starts and the outcome is 'error' straight away.
    const outcome = this.line ? await step(this.line).catch(() => 'error' as const) : 'error';
    // Frees the lock before the error is told, so the wait isn't still showing behind the message.
    this.wait.set(undefined);
    this.outcome.set(outcome);
    if (outcome !== 'error') return;
    const { titlePopUpError: title, msgPopUpError: message } = this.cms;
    await this.tellInTurn({ kind: 'error', title, message }, this.close);
  }

  private async doPingRequest(line: BlockLine): Promise<RobotOutcome> {
    this.showWait('Estamos comprobando si tu router responde.');
    // With 0 or 1 pings used today the step goes on; with 2 it ends here, before a test is sent.
    if ((await this.attempts.usedToday(PING_KEYS, line.phoneNumber)) >= PINGS_A_DAY) return 'limit';
    const passed = hasPassed(await this.test(line, DrunolServiceTestId.PING));
    // Counted after the answer, so a ping that rejects isn't counted, while one with an unclear
    // answer is. A count of 1 leaves this false and mostrarPopUP asks about a reset; a count of 2
    // makes it true and leads to the diagnosis.
    this.hasPingedBefore = (await this.attempts.count(PING_KEYS, line.phoneNumber)) > 1;
    if (passed === undefined) return 'error';
    // Only a clear failure leads on to the diagnosis, within the same run, so the lock holds
    // throughout; an unclear answer has already ended as 'error'.
    return passed ? 'connected' : this.startTDI(line);
  }

  private async startReset(line: BlockLine): Promise<RobotOutcome> {
    this.showWait('Estamos reiniciando tu router.');
    const answer = await this.test(line, DrunolServiceTestId.RESET).catch(nothingIfLost);
    // Noted before the answer is read, so a reset that failed or whose answer was lost leaves its
    // time as well.
    await this.lastReset.note(line.phoneNumber);
    if (!answer) return 'perhapsReset';
    const passed = hasPassed(answer);
    if (passed === undefined) return 'error';
    return passed ? 'reset' : 'notReset';
  }

  private async startTDI(line: BlockLine): Promise<RobotOutcome> {
    this.showWait('Estamos revisando tu línea de principio a fin.');
    const answer = await this.test(line, DrunolServiceTestId.TDI);
    const exit = this.cms.tables.getOperation(answer, await this.getTechnology(line));
    // The strings 'allClear' and 'advice' are outcomes in their own right and pass through
    // unchanged; anything else is a ticket to open.
    if (typeof exit === 'string') return exit;
    // The test and the technology lookup took time, so the customer may have gone since the last
    // check.
    this.stopIfLeft();
    this.wait.set({ text: this.cms.textError2, image: this.cms.imageRobot5 });
    const id = await this.tickets.openIT(line.phoneNumber, exit, this.cms.tables);
    // No id means that the ticket may or may not exist, which differs from a rejection: that one
    // reaches run and becomes 'error'.
    if (id === undefined) return 'perhapsTicket';
    this.idIT.set(id);
    return 'ticket';
  }

  private test({ phoneNumber }: BlockLine, testId: DrunolServiceTestId): Promise<DrunolServiceTestResponseModel> {
    // Throws at once instead of giving a rejected promise, so the catch that startReset puts on
    // the result never sees it.
    this.stopIfLeft();
    return this.tests.postDataDrunol(phoneNumber, testId);
  }

  /**
   * A failure to load the customer doesn't stop the diagnosis: the technology is then in no group
   * of TdiTables, and getOperation settles on 'advice'.
   */
  private getTechnology({ service }: BlockLine): Promise<string> {
    return this.customer.getData().then(
      () => this.customer.getPacketTechnologyByService(service),
      () => '',
    );
  }

  private showWait(doing: string): void {
    this.wait.set({ text: `${doing} Puede tardar hasta un minuto.`, image: this.cms.imageRobot2 });
  }

  /** What has begun is still noted, but nothing new starts behind the customer's back. */
  private stopIfLeft(): void {
    // Ends the step through the catch in run.
    if (this.isLeft()) throw new Error('the customer has left');
  }
}
