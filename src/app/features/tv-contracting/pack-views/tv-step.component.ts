/*
 * Wraps a wizard step in the common frame and derives from the order what surrounds the content:
 * the number of steps, the running total and a later price. The step passes an order that already
 * includes its present ticks, so these figures follow each tick. The onward button and the summary
 * link both end in `leave`, which carries the link to follow; storing the order and navigating are
 * left to the step.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import {
  TvContractStateModel,
  laterPriceOf,
  numberTotalSteps,
  totalPriceOf,
} from '../contract-state/tv-contract-state.model';
import { TvStepCmsModel } from './tv-step.cms-model';

/** The frame of the wizard's steps: their number, the total so far, and the ways to the summary and onward. */
@Component({
  selector: 'tv-step',
  imports: [ModuleBodyHtmlComponent, ModuleImageComponent, StepFrameComponent],
  template: `
    <app-step-frame
      [stepNumber]="stepNumber()"
      [totalSteps]="totalSteps()"
      [stepName]="stepName()"
      [total]="total()"
      [totalLabel]="cms().literalFeeAmount"
      [buttonText]="buttonText() || cms().literalButton"
      [disabled]="disabled()"
      (next)="leave.emit(nextLink())"
    >
      <section class="card stack">
        @if (cms().cmsImgGenerica.url) {
          <module-image [src]="cms().cmsImgGenerica.url" [alternativeText]="cms().cmsImgGenerica.alternativeText" />
        }
        @if (intro()) {
          <module-body-html [htmlBody]="intro()" />
        }
        <ng-content />
        @if (note()) {
          <module-body-html class="soft" [htmlBody]="note()" />
        }
      </section>
      @let summary = cms().cmsLinkSummaryTamselTv;
      @if (summary.url || later()) {
        <div slot="foot" class="below-total">
          <span aria-live="polite">{{ later() }}</span>
          @if (summary.url) {
            <button class="text-link" type="button" (click)="leave.emit(summary)">
              {{ summary.title || 'Ver mi pedido' }}
            </button>
          }
        </div>
      }
    </app-step-frame>
  `,
  styles: `
    :host {
      display: block;
    }

    .soft {
      font-size: var(--text-s);
    }

    .below-total {
      display: flex;
      flex-flow: row-reverse wrap;
      align-items: baseline;
      gap: 0 12px;
      margin-block: -12px -8px;
      font-size: var(--text-s);
    }

    .text-link {
      margin-inline-end: auto;
      padding: 0;
    }

    /* Beside the fee, on its line. */
    @media (width >= 768px) {
      .below-total {
        flex-direction: column;
        margin-block: 4px 0;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvStepComponent {
  readonly cms = input.required<TvStepCmsModel>();
  /** With what is ticked on this step. */
  readonly order = input.required<TvContractStateModel>();
  readonly stepNumber = input.required<number>();
  readonly stepName = input.required<string>();
  /**
   * Handed back through `leave` when the frame's button is pressed.
   */
  readonly nextLink = input.required<CmsLinkModel>();
  /** The editors' HTML above the step's content, and `note` below it. */
  readonly intro = input('');
  readonly note = input('');
  /**
   * Left empty, the button takes the module's `literalButton`.
   */
  readonly buttonText = input('');
  /**
   * Reaches the frame only. The summary button is not bound to it, so it can emit `leave` while
   * the step is still incomplete.
   */
  readonly disabled = input(false);
  /** The step stores its choice and follows the link. */
  readonly leave = output<CmsLinkModel>();

  protected readonly totalSteps = computed(() => numberTotalSteps(this.order()));
  /**
   * The amount and its unit travel as one object to the frame. With packs to be paid at 6 and 5,
   * the amount is 11.
   */
  protected readonly total = computed(() => ({ amount: totalPriceOf(this.order()), unit: this.cms().literalCurrency }));
  /**
   * If this is empty and the summary link has no url, the whole foot is left out. The span is a
   * live region, so a change of the later price is read out.
   */
  protected readonly later = computed(() => laterPriceOf(this.order(), this.cms().literalCurrency));
}
