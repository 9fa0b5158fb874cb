import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { ReplacementStepCmsModel } from './replacement-step.cms-model';

/** The question of a step, and for which line and choices so far it is asked. */
@Component({
  selector: 'sm-replacement-head',
  imports: [PhoneNumberPipe],
  template: `
    <div>
      <h2 class="card-title">{{ cms().literalTitle }}</h2>
      @if (subtitle()) {
        <p class="note">{{ subtitle() }}</p>
      }
    </div>
    <img width="72" height="72" alt="" [src]="cms().imageCoffeGirl.url || 'assets/imgs/chica-cafe.png'" />
    @if (phoneNumber()) {
      <ul role="list">
        <li class="tag">{{ phoneNumber() | phoneNumber }}</li>
        @for (choice of chosen(); track $index) {
          <li class="tag">{{ choice }}</li>
        }
      </ul>
    }
  `,
  styles: `
    :host {
      display: grid;
      align-items: center;
      gap: var(--space-s) var(--space-m);
      grid-template-columns: 1fr auto;
    }

    p {
      margin: var(--space-xs) 0 0;
      color: var(--ink-soft);
      font-size: var(--text-s);
    }

    img {
      object-fit: contain;
    }

    ul {
      display: flex;
      flex-wrap: wrap;
      gap: 6px;
      grid-column: 1 / -1;
      margin: 0;
      padding: 0;
    }

    .tag {
      background: var(--paper);
      color: var(--ink);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ReplacementHeadComponent {
  readonly cms = input.required<ReplacementStepCmsModel>();
  readonly subtitle = input('');
  readonly phoneNumber = input('');
  readonly chosen = input<(string | undefined)[]>([]);
}
