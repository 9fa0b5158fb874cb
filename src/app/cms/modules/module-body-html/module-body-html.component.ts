import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { SafePipe } from '@app/shell/format/safe.pipe';

/** Within the scope, "body .note" would look for a body in the text, and what ":root" sets would reach nothing. */
const startAtText = (styles: string): string =>
  styles
    .replace(/<!--|-->/g, '')
    .replace(/:root\b/g, ':scope')
    .replace(/(^|[\s,{}])(?:(?:html|body)[\s>]+)+(?=[^\s>{,][^{};]*\{)/g, '$1');

/** An editor's styles are for the editor's text, not for the app around it. Browsers that can't keep them there drop them. */
const keepStylesInside = (html: string): string =>
  html.replace(
    /(<style[^>]*>)([^]*?)(<\/style>)/gi,
    (_, start, styles: string, end) => `${start}@scope(module-body-html){${startAtText(styles)}}${end}`,
  );

/** A text that an editor wrote as HTML, shown as written. */
@Component({
  selector: 'module-body-html',
  imports: [SafePipe],
  template: `
    @if (html()) {
      <div class="editors-text" [innerHTML]="html() | safe: 'html'"></div>
    }
  `,
  styles: `
    :host {
      display: flow-root;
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

    /* A table out of a letter is wider than a phone. What has the focus keeps room for its ring. Without one, shadows and
       pictures may reach out of the text. */
    :host ::ng-deep > .editors-text:has(table, iframe) {
      margin: -6px;
      padding: 6px;
      overflow-x: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleBodyHtmlComponent {
  readonly htmlBody = input<string | undefined>('');

  protected readonly html = computed(() =>
    keepStylesInside((this.htmlBody() ?? '').replace(/(<\/?)strong\b/gi, '$1b')),
  );
}
