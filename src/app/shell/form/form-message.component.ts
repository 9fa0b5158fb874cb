import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '../icon/icon.component';

/** What is wrong with a form or a field, and what to do about it. Read out as soon as it appears. */
@Component({
  selector: 'app-form-message',
  imports: [IconComponent],
  template: `
    @if (text()) {
      <p role="alert">
        <app-icon src="assets/icon/ico_alert.svg" />
        <span>{{ text() }}</span>
      </p>
    }
  `,
  styles: `
    :host {
      --icon-size: 20px;

      display: block;
    }

    :host:not(:has(p)) {
      display: none;
    }

    p {
      display: flex;
      gap: var(--space-s);
      margin: 0;
      color: var(--bad);
      font-size: var(--text-s);
      font-weight: 600;
      line-height: 1.43;
      overflow-wrap: anywhere;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormMessageComponent {
  readonly text = input('');
}
