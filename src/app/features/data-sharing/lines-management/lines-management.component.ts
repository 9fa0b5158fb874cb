import { ChangeDetectionStrategy, Component, computed, effect, inject, linkedSignal, untracked } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectTellInTurn } from '@app/cms/block/turn';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { ProductOrderErrorModel } from '@app/domain/orders/order-error.model';
import { injectChange } from '@app/shell/change/change';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { CapitalizePipe } from '@app/shell/format/capitalize.pipe';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { givingLineData, injectGivingLine } from '../giving-line';
import { SharingState, isBarred, isSwitchable } from '../line-states/sharing-state.model';
import { SharingStatesProvider } from '../line-states/sharing-states.provider';
import { NoGivingLineComponent } from '../no-giving-line.component';
import { LinesManagementCmsModel } from './lines-management.cms-model';

/** Why a line has no switch: each flag of its state, with the editors' text for it. */
const NOTES = [
  ['pending', 'statusPending'],
  ['incompatiblePlan', 'incompatiblePlan'],
  ['incompatibleService', 'incompatibleService'],
  ['suspendedLine', 'suspendedLine'],
  ['error', 'errorLine'],
] as const;

/** Which of the customer's mobiles take part in data sharing. */
@Component({
  selector: 'lines-management',
  imports: [
    BlockFrameComponent,
    CapitalizePipe,
    LineRowComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    NoGivingLineComponent,
    PhoneNumberPipe,
    SwitchComponent,
  ],
  templateUrl: './lines-management.component.html',
  styles: `
    :host {
      display: grid;
      gap: var(--space-m);
    }

    .state {
      display: grid;
      color: var(--ink-soft);
      font-size: var(--text-s);
      justify-items: start;
    }

    app-switch {
      position: relative;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinesManagementComponent {
  protected readonly cms = injectCmsModule(new LinesManagementCmsModel());
  private readonly line = injectGivingLine();
  private readonly provider = inject(SharingStatesProvider);
  private readonly tellInTurn = injectTellInTurn();
  private readonly close = injectClosePage();
  protected readonly openLink = injectOpenLink();
  protected readonly change = injectChange();

  protected readonly states = givingLineData((line) => this.provider.getAllStates(line), {
    rereadAfter: 'lostAnswers',
  });
  /** As read, with the lines that were ordered since as pending. One that is both on and off may be switched on. */
  private readonly lines = linkedSignal(() =>
    (this.states?.value() ?? []).map((state) => ({ ...state, isOn: state.isOn && !state.isOff })),
  );
  protected readonly rows = computed(() =>
    this.lines().map((line) => ({
      ...line,
      hasSwitch: isSwitchable(line),
      notes: NOTES.filter(([flag]) => line[flag]).map(([, text]) => this.cms[text]),
    })),
  );
  protected readonly hasLinesOff = computed(() => this.rows().some(({ hasSwitch, isOn }) => hasSwitch && !isOn));

  constructor() {
    effect(() => {
      if (this.states?.value()?.every(({ error }) => error)) void untracked(() => this.leaveForLackOfStates());
    });
  }

  /** A line of unknown state goes too: the backend knows it. */
  protected activateAll(): Promise<void> {
    const linesOff = this.lines().filter((line) => !line.isOn && !isBarred(line));
    return this.order(
      linesOff.map(({ phoneNumber }) => phoneNumber),
      true,
    );
  }

  protected async order(phoneNumbers: string[], isOn: boolean): Promise<void> {
    const { cms, line } = this;
    if (!line) return;
    const markPending = (state: SharingState) =>
      phoneNumbers.includes(state.phoneNumber) ? { ...state, pending: true, error: false } : state;
    await this.change.run({
      ask: isOn ? undefined : cms.getSwitchOffQuestion(),
      send: () => this.provider.setSharing(line, phoneNumbers, isOn),
      waitText: cms.loadingSpinner,
      onDone: () => this.lines.update((lines) => lines.map(markPending)),
      done: cms.getDoneNotice(phoneNumbers, isOn),
      failed: (_code, failure) => cms.getFailedNotice(phoneNumbers, ProductOrderErrorModel.of(failure)),
    });
  }

  private async leaveForLackOfStates(): Promise<void> {
    const { alertErrorMicroTitle: title, alertErrorMicroSubtitle: message } = this.cms;
    await this.tellInTurn({ kind: 'error', title, message }, this.close);
  }
}
