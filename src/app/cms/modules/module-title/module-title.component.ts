import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/** The heading of a section. */
@Component({
  selector: 'module-title',
  template: `
    @if (title()) {
      <h2 [class]="cssClass() || 'title-divider'">{{ title() }}</h2>
    }
  `,
  styles: `
    h2 {
      margin: 0;
      font-size: var(--text-l);
      font-weight: 700;
      letter-spacing: -0.01em;
      text-wrap: balance;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleTitleComponent {
  readonly title = input<string>();
  readonly cssClass = input<string>();
}
