import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { BonusSwitch } from '@app/domain/products/bonus-100/bonus-switch';
import { SwitchComponent } from '@app/shell/form/switch.component';

/** The 100 MB bonus with its switch; nothing for a line that doesn't get it. */
@Component({
  selector: 'bonus-card',
  imports: [SwitchComponent],
  template: `
    @let control = bonusSwitch();
    @if (control.bonus(); as bonus) {
      <section class="card">
        <app-switch
          #toggle
          [label]="bonus.name"
          [checked]="!!control.isActive()"
          [disabled]="control.disabled()"
          (checkedChange)="toggle.stayDuring(control.turn($event))"
        >
          @if (!control.disabled()) {
            <span class="tag" aria-hidden="true" [class.bad]="!control.isActive()">
              {{ control.isActive() ? onText() : offText() }}
            </span>
          }
        </app-switch>
        <p class="soft">{{ description() }}</p>
      </section>
    }
  `,
  styles: `
    .card {
      --switch-text: var(--text-m);

      padding-block: var(--space-s) var(--space-m);
    }

    app-switch {
      font-weight: 700;
    }

    .tag {
      margin-left: var(--space-s);
    }

    p {
      margin: 0;
      font-size: var(--text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BonusCardComponent {
  readonly bonusSwitch = input.required<BonusSwitch>();
  readonly onText = input.required<string>();
  readonly offText = input.required<string>();
  readonly description = input.required<string>();
}
