import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';
import { TimelineStep } from './activation-deadlines.view-model';

/** Numbered steps, one below the other. */
@Component({
  selector: 'order-timeline',
  imports: [IconComponent],
  template: `
    <ol>
      @for (step of steps(); track step.position) {
        <li [class.done]="step.isDone" [class.emphasised]="step.isEmphasised">
          <span class="circle">{{ step.position }}</span>
          <p>
            @if (step.name) {
              <small>{{ step.name }}</small><br />
            }
            {{ step.text }}
            @if (showsProgress()) {
              <span class="visually-hidden">{{ step.isDone ? '(hecho)' : '(pendiente)' }}</span>
            }
          </p>
        </li>
      }
    </ol>
    @if (goesOn() && steps().length) {
      <app-icon src="assets/icon/chevron-down.svg" />
    }
  `,
  styleUrl: './order-timeline.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderTimelineComponent {
  readonly steps = input.required<readonly TimelineStep[]>();
  readonly showsProgress = input(false);
  /** More steps follow further down. */
  readonly goesOn = input(false);
}
