import { ChangeDetectionStrategy, Component, computed, input, model } from '@angular/core';
import { TickBoxComponent } from '@app/shell/form/tick-box.component';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { CmsLinkModel } from '../models/cms-link.model';
import { injectOpenLink } from '../navigation/open-link';

/**
 * "I accept the conditions": a tick box beside a sentence of the editors' texts and links. To open a link doesn't tick.
 *
 * ```html
 * <accept-conditions [sentence]="[cms.literalAccept, cms.conditionsLink, cms.literalEnd]" [(checked)]="accepted" />
 * ```
 */
@Component({
  selector: 'accept-conditions',
  imports: [SafePipe, TickBoxComponent],
  template: `
    <app-tick-box [disabled]="disabled()" [error]="error()" [(checked)]="checked">
      @for (piece of pieces(); track $index) {
        @if (typeof piece === 'string') {
          <span [innerHTML]="piece | safe: 'html'"></span>
        } @else {
          <!-- No button: a long title must break with the lines of the sentence. -->
          <a role="link" tabindex="0" (click)="follow(piece, $event)" (keydown.enter)="follow(piece, $event)">{{
            piece.title
          }}</a>
        }
        {{ ' ' }}
      }
    </app-tick-box>
  `,
  styles: `
    :host {
      display: block;
    }

    a {
      padding-block: 3px;
      color: var(--ink);
      font-weight: 600;
      text-decoration: underline;
      text-underline-offset: 3px;
      cursor: pointer;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AcceptConditionsComponent {
  /** Joined by blanks. A link stands as its title; what the editors left empty is left out. */
  readonly sentence = input.required<readonly (string | CmsLinkModel)[]>();
  readonly checked = model(false);
  readonly disabled = input(false);
  readonly error = input('');
  private readonly openLink = injectOpenLink();

  protected readonly pieces = computed(() =>
    this.sentence().filter((piece) => (typeof piece === 'string' ? piece : piece.title)),
  );

  protected follow(link: CmsLinkModel, event: Event): void {
    event.preventDefault();
    void this.openLink(link);
  }
}
