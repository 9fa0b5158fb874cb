import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, input, linkedSignal } from '@angular/core';
import { SelectComponent } from '@app/shell/form/select.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { NoticeCardComponent } from '@app/shell/overlays/notice-card.component';
import { ScheduleRule, generateNewSchelude, getEditionRules, hourText } from './nodrevo-schedule';
import { NodrevoWifiScheludeCmsModel } from './nodrevo-wifi-schelude.cms-model';
import { ScheduleDaysComponent } from './schedule-days.component';

const hoursFrom = (first: number) =>
  Array.from({ length: 24 }, (_, index) => ({ value: String(first + index), label: hourText(first + index) }));

/** The card in which a rule is made or changed. It stays open, with what was chosen, until the router has the rule. */
@Component({
  selector: 'schedule-rule-form',
  imports: [NoticeCardComponent, ScheduleDaysComponent, SelectComponent],
  template: `
    <notice-card [id]="id()" [title]="cms().popupCreateTitle">
      <p class="soft">{{ cms().popupCreateMessage }}</p>
      <schedule-days [editable]="true" [(days)]="days" />
      <div class="button-row">
        <app-select [label]="cms().popupCreateFrom" [options]="starts" [(value)]="start" />
        <app-select [label]="cms().popupCreateUntil" [options]="ends" [(value)]="end" />
      </div>
      <button class="button" type="button" (click)="checkScheludeRulesForContinue()">
        {{ cms().popupButtonAddNewScheduleRule }}
      </button>
    </notice-card>
  `,
  styleUrl: '../../pieces/router-cards.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ScheduleRuleFormComponent {
  readonly id = input.required<string>();
  readonly cms = input.required<NodrevoWifiScheludeCmsModel>();
  /** The rule to change; none for a new one. */
  readonly itemBefore = input<ScheduleRule>();
  /** Tells whether the router has taken it. */
  readonly save = input.required<(rule: ScheduleRule) => Promise<boolean>>();
  private readonly alerts = inject(AlertProvider);
  private readonly modals = inject(ModalProvider);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected readonly starts = hoursFrom(0);
  protected readonly ends = hoursFrom(1);
  private readonly first = computed(() => this.itemBefore() ?? generateNewSchelude());
  protected readonly days = linkedSignal(() => this.first().days);
  protected readonly start = linkedSignal(() => String(this.first().start));
  protected readonly end = linkedSignal(() => String(this.first().end));

  protected async checkScheludeRulesForContinue(): Promise<void> {
    const rule = { start: Number(this.start()), end: Number(this.end()), days: this.days() };
    const message = this.findFault(rule);
    if (message !== undefined) return this.alerts.tell({ kind: 'error', title: this.cms().popupErrorTitle, message });
    if (await this.save()(rule)) await this.modals.closeModalAround(this.element);
  }

  private findFault(rule: ScheduleRule): string | undefined {
    if (!rule.days.length) return this.cms().popupErrorMessageDays;
    if (rule.start === rule.end) return this.cms().popupErrorMessageHours;
    const { remove, add } = getEditionRules(this.first(), rule);
    return remove.length || add.length ? undefined : this.cms().alertEditTimeGapKOMessage;
  }
}
