import { Directive, output } from '@angular/core';

/**
 * Keeps a switch or a tick box where it is and only reports the tap. It moves when its binding does, so it never shows
 * what the backend hasn't accepted.
 */
@Directive({ selector: '[askFirst]', host: { '(click)': 'onClick($event)' } })
export class AskFirstDirective {
  readonly askFirst = output<void>();

  protected onClick(event: Event): void {
    // A tap on the label comes again as one on its input, unless that is disabled.
    if (!(event.target instanceof HTMLInputElement)) return;
    event.preventDefault();
    this.askFirst.emit();
  }
}
