import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { BillingCycle } from './billing-cycles.cms-model';

/** One cycle, with all that its module says about it. What stands between the tags comes last. */
@Component({
  selector: 'app-cycle-card',
  template: `
    @let shown = cycle();
    <div class="head">
      @if (shown.image.url) {
        <img [src]="shown.image.url" alt="" />
      }
      <h2 class="card-title">
        <small>{{ label() }}</small>&ngsp;{{ shown.title }}
        @if (mark()) {
          <span class="tag">{{ mark() }}</span>
        }
      </h2>
    </div>
    @if (shown.paragraph) {
      <p>{{ shown.paragraph }}</p>
    }
    @if (shown.points.length) {
      <ul>
        @for (point of shown.points; track $index) {
          <li>{{ point }}</li>
        }
      </ul>
    }
    @if (shown.calendar.url) {
      <div class="calendar">
        @for (picture of [shown.calendar, legend()]; track $index) {
          @if (picture && picture.url) {
            <img [src]="picture.url" [alt]="picture.alternativeText || 'calendar'" />
          }
        }
      </div>
    }
    <ng-content />
  `,
  styleUrl: '../sign-and-title.css',
  styles: `
    .tag {
      vertical-align: middle;
    }

    ul {
      margin: 0;
      padding-left: 1.2em;
      line-height: 1.6;
    }

    .calendar {
      display: grid;
      max-width: 480px;
      align-items: center;
      gap: var(--space-m);
      grid-template-columns: 2fr 1fr;
    }

    .calendar img {
      width: 100%;
    }
  `,
  host: { class: 'card stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CycleCardComponent {
  readonly cycle = input.required<BillingCycle>();
  /** Stands above its name. */
  readonly label = input('');
  /** Stands behind its name. */
  readonly mark = input('');
  readonly legend = input<CmsImageModel>();
}
