import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';

/** One picture; nothing when its address is empty or does not load. */
@Component({
  selector: 'module-image',
  template: `
    @if (shown()) {
      <img [src]="shown()" [alt]="alternativeText()" loading="lazy" (error)="shown.set('')" />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    :host(.empty) {
      display: none;
    }

    img {
      display: block;
      max-width: 100%;
      height: auto;
      margin: 0 auto;
      border-radius: var(--radius-m);
    }

    /* As wide as its card, which keeps the room for a picture of the usual shape until that has loaded. */
    :host(.wide) img {
      width: 100%;
      aspect-ratio: auto var(--picture-ratio, 17 / 6);
    }
  `,
  host: { '[class.empty]': '!shown()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleImageComponent {
  readonly src = input<string>();
  readonly alternativeText = input('');

  protected readonly shown = linkedSignal(() => this.src());
}
