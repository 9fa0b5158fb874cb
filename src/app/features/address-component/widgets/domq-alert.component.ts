import { ChangeDetectionStrategy, Component, ElementRef, afterRenderEffect, inject } from '@angular/core';
import { SearchAlert } from '../lookup';

@Component({
  selector: 'domq-alert',
  template: `
    @if (complaint(); as shown) {
      <p role="alert">{{ shown.errorMessage }}</p>
      @if (shown.retry) {
        <button class="text-link" type="button" (click)="shown.retry()">Reintentar</button>
      }
      <button class="close" type="button" aria-label="Cerrar aviso" (click)="complaint.set(undefined)">×</button>
    }
  `,
  styles: `
    :host(:not([hidden])) {
      position: relative;
      display: block;
      padding: 0 var(--tap) 0 var(--space-m);
      border-radius: var(--radius-m);
      background: var(--bad-soft);
      color: var(--bad);
      scroll-margin-bottom: 8rem;
    }

    p {
      margin: 0;
      padding-block: 12px;
      font-size: var(--text-s);
      font-weight: 600;
      line-height: 1.4;
    }

    .text-link {
      margin: -12px 0 0 -4px;
    }

    .close {
      position: absolute;
      top: 0;
      right: 0;
      width: var(--tap);
      height: var(--tap);
      border: 0;
      background: none;
      color: inherit;
      font-size: var(--text-l);
      cursor: pointer;
    }
  `,
  host: { '[hidden]': '!complaint()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomqAlertComponent {
  protected readonly complaint = inject(SearchAlert).complaint;

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => this.complaint() && element.scrollIntoView?.({ block: 'nearest' }));
  }
}
