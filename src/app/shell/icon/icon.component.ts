import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';

/**
 * Draws one of the app's own icons in the text colour around it, 24 pixels wide unless `--icon-size` says
 * otherwise. Without a label it is decoration and screen readers pass over it.
 */
@Component({
  selector: 'app-icon',
  template: '',
  styles: `
    :host {
      display: inline-block;
      flex: none;
      width: var(--icon-size, 24px);
      height: var(--icon-size, 24px);
      vertical-align: middle;
      background: currentColor;
      mask: center / contain no-repeat;
    }
    @media (forced-colors: active) {
      :host {
        background: CanvasText;
      }
    }
  `,
  host: {
    '[style.mask-image]': 'mask()',
    '[style.-webkit-mask-image]': 'mask()',
    '[style.display]': "src() ? null : 'none'",
    '[attr.role]': "label() ? 'img' : null",
    '[attr.aria-label]': 'label() || null',
    '[attr.aria-hidden]': "label() ? null : 'true'",
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class IconComponent {
  /** Path of the file, such as "assets/icon/ico_carro.svg". */
  readonly src = input.required<string>();
  readonly label = input('');

  /** Written as a CSS text, so that no path can end the address early. */
  protected readonly mask = computed(() => `url(${JSON.stringify(this.src())})`);
}
