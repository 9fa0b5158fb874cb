import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, model, output } from '@angular/core';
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
  imports: [NgTemplateOutlet, SafePipe, TickBoxComponent],
  template: `
    @if (needsTick()) {
      <app-tick-box [disabled]="disabled()" [error]="error()" [(checked)]="checked">
        <ng-container [ngTemplateOutlet]="words" />
      </app-tick-box>
    } @else {
      <ng-container [ngTemplateOutlet]="words" />
    }
    <ng-template #words>
      @for (piece of pieces(); track $index) {
        @if (typeof piece === 'string') {
          <span [innerHTML]="piece | safe: 'html'"></span>
        } @else {
          <!-- No button: a long title must break with the lines of the sentence. -->
          <a role="link" tabindex="0" (click)="follow(piece, $event)" (keydown.enter)="follow(piece, $event)">{{
            piece.title
          }}</a>
        }
        <ng-container>{{ gapBefore(pieces()[$index + 1]) }}</ng-container>
      }
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
      font-size: var(--text-s);
      line-height: 1.375rem;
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
  /** Joined by blanks, but for punctuation. A link stands as its title; what the editors left empty is left out. */
  readonly sentence = input.required<readonly (string | CmsLinkModel)[]>();
  readonly checked = model(false);
  /** False where going on is consent enough: the sentence stands alone. */
  readonly needsTick = input(true);
  readonly disabled = input(false);
  readonly error = input('');
  readonly linkFollowed = output<void>();
  /** What a tap on a link does in place of following it, such as showing a PDF. */
  readonly doClick = input<(link: CmsLinkModel) => unknown>();
  private readonly openLink = injectOpenLink();

  protected readonly pieces = computed(() =>
    this.sentence().filter((piece) => (typeof piece === 'string' ? piece : piece.title)),
  );

  protected gapBefore(piece?: string | CmsLinkModel): string {
    return typeof piece === 'string' && /^[.,;:]/.test(piece) ? '' : ' ';
  }

  protected follow(link: CmsLinkModel, event: Event): void {
    event.preventDefault();
    this.linkFollowed.emit();
    void (this.doClick() ?? this.openLink)(link);
  }
}
