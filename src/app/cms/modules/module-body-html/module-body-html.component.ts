import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SafePipe } from '@app/shell/format/safe.pipe';

/** A text that an editor wrote as HTML, shown as written. */
@Component({
  selector: 'module-body-html',
  imports: [SafePipe],
  template: `
    @if (html()) {
      <div [innerHTML]="html() | safe: 'html'"></div>
    }
  `,
  styles: `
    :host {
      display: block;
      line-height: 1.5;
      overflow-wrap: anywhere;
    }

    /* The editors' paragraphs keep their distance to each other, not to the box around them. */
    :host ::ng-deep :first-child {
      margin-top: 0;
    }

    :host ::ng-deep :last-child {
      margin-bottom: 0;
    }

    /* A picture that is a paragraph of its own and says its size has its room before it loads, on any screen. */
    :host ::ng-deep p > img[width][height]:only-child {
      display: block;
      height: auto;
      margin-inline: auto;
      border-radius: var(--radius-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleBodyHtmlComponent {
  readonly htmlBody = input<string | undefined>('');

  protected readonly html = computed(() => (this.htmlBody() ?? '').replace(/(<\/?)strong\b/gi, '$1b'));
}
