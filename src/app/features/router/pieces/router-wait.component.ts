import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';

/** Says what is going on while the router keeps the customer waiting. */
@Component({
  selector: 'router-wait',
  imports: [ModuleBodyHtmlComponent, ModuleImageComponent],
  template: `
    <module-image class="wide" [src]="image()" />
    <span class="spinner"></span>
    <module-body-html [htmlBody]="text()" />
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--space-m);
      padding-block: var(--space-xl);
      color: var(--ink-soft);
      text-align: center;
    }

    module-image {
      --picture-ratio: 16 / 9;

      width: min(320px, 100%);
    }
  `,
  host: { class: 'card', role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RouterWaitComponent {
  readonly text = input.required<string>();
  readonly image = input('');
}
