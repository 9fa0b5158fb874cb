/*
 * Looks up the planned leave of the block's line and offers to withdraw it. `found` holds the
 * answer for the line's number, and `leave` passes it on until `isWithdrawn` is set; the template
 * and the host's `hidden` both read `leave`. A tap sends question, post and notice through
 * `change`, and only its `onDone` sets the signal, so a refused withdrawal leaves the notice in
 * place.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { injectLine } from '@app/customer/active-line/block-line';
import { injectChange } from '@app/shell/change/change';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { IconComponent } from '@app/shell/icon/icon.component';
import { numberedProfiles } from '@app/shell/session/line-profile';
import { PlannedLeave, PlannedLeaveProvider } from '../planned-leave.provider';
import { PlannedLowCancellationCmsModel } from './planned-low-cancellation.cms-model';

/**
 * The day on which the line ends, and the way to keep it. Few lines have one, so nothing shows until it is known.
 * Inside another block's view it reads its texts from that block's module.
 */
@Component({
  selector: 'planned-low-cancellation',
  imports: [IconComponent],
  template: `
    @if (leave(); as leave) {
      <app-icon src="assets/icon/calendar.svg" />
      <div>
        <strong>{{ cms.literalDateLeave }}</strong>
        @if (leave.endDate) {
          <p>
            {{ cms.literalEndDate }} <span class="date">{{ leave.endDate }}</span>
          </p>
        }
        @if (cms.stateButtonCancelPlanned) {
          <button class="text-link" type="button" [disabled]="change.locked()" (click)="cancelPlannedLeave(leave)">
            {{ cms.literalCancelPlannedLeaveButtonName }}
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host([hidden]) {
      display: none;
    }

    p {
      margin: 0;
    }

    .date {
      white-space: nowrap;
    }

    .text-link {
      margin-bottom: calc(-1 * var(--space-s));
      padding: 0;
      text-align: start;
    }
  `,
  host: { class: 'heads-up', '[hidden]': '!leave()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlannedLowCancellationComponent {
  protected readonly cms = injectCmsModule(new PlannedLowCancellationCmsModel());
  protected readonly change = injectChange();
  private readonly line = injectLine(...numberedProfiles);
  private readonly leaves = inject(PlannedLeaveProvider);
  /**
   * Without a line there is nothing to look up, so no query is made and the block stays hidden.
   */
  private readonly found = blockData(async () => this.line && this.leaves.find(this.line.phoneNumber), {
    onEntry: true,
  });
  /**
   * Makes `leave` undefined whatever `found` still holds. Nothing sets it back, so the notice
   * stays away for the life of this component.
   */
  private readonly isWithdrawn = signal(false);
  protected readonly leave = computed(() => (this.isWithdrawn() ? undefined : this.found.value()));

  protected cancelPlannedLeave(leave: PlannedLeave): void {
    const { cms } = this;
    void this.change.run({
      ask: {
        title: cms.literalCancelPlannedLeaveTitle,
        message: cms.literalCancelPlannedLeaveText + this.alsoKept(leave),
        yes: cms.literalCancelPlannedLeaveButtonOK,
        no: cms.literalCancelPlannedLeaveButtonKO,
      },
      // A rejection leads to the `failed` notice and skips `onDone`, so the customer can try
      // again.
      send: () => this.leaves.withdraw(leave),
      onDone: () => this.isWithdrawn.set(true),
      done: { title: cms.literalCancelPlannedOKTitle, message: cms.literalCancelPlannedOKMessage },
      failed: { title: cms.literalCancelPlannedKOTitle, message: cms.literalCancelPlannedKOMessage },
    });
  }

  /** Lines that were cancelled together are kept together, and paid for. */
  private alsoKept({ telephoneNumber }: PlannedLeave): string {
    // For a leave of 600111222 and 600333444 on the page of the first, the sentence names 600 333
    // 444. A leave of this line alone adds nothing to the question.
    const numbers = telephoneNumber.getAllTelephoneNumbers().map(({ number }) => number);
    const others = numbers.filter((number) => number && number !== this.line?.phoneNumber).map(formatPhoneNumber);
    // The numbers go into markup, so they are escaped, but the paragraph around them is not.
    return others.length ? `<p>También se anula la baja de: ${escapeHtml(others.join(', '))}.</p>` : '';
  }
}
