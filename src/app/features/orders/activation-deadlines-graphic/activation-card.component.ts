/*
 * Draws one order from a finished view model and keeps just one piece of state, the additional
 * line whose steps are open. That line starts as the one the order proposes and changes when the
 * customer picks another segment. Texts and icons come from the CMS module, and the wish for more
 * information is passed up to the parent.
 */
import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { ActivationDeadlinesGraphicCmsModel } from './activation-deadlines-graphic.cms-model';
import { ActivationDeadlinesOrderViewModel } from './activation-deadlines.view-model';
import { OrderTimelineComponent } from './order-timeline.component';

/** The way of one order until its lines work. */
@Component({
  selector: 'activation-card',
  imports: [
    AlertWarningNewComponent,
    FoldingCardComponent,
    ModuleImageComponent,
    OrderTimelineComponent,
    PhoneNumberPipe,
  ],
  templateUrl: './activation-card.component.html',
  styleUrl: './activation-card.component.css',
  host: { class: 'card stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivationCardComponent {
  readonly order = input.required<ActivationDeadlinesOrderViewModel>();
  readonly showDetail = input(false);
  readonly hasMoreInfo = input(true);
  readonly moreInfo = output<void>();

  protected readonly cms = injectCmsModule(new ActivationDeadlinesGraphicCmsModel());
  /**
   * Built once while the fields are initialised, so cms has to be declared above it.
   */
  private readonly kinds = {
    mobile: { label: this.cms.literalCellphoneNumber, icon: this.cms.iconoMovil.url },
    landline: { label: this.cms.literalPhoneNumber, icon: this.cms.iconoFijo.url },
    broadband: { label: this.cms.literalBroadBand, icon: this.cms.urlIconoBandaAncha.url },
  };
  protected readonly kind = computed(() => this.kinds[this.order().kind]);

  /**
   * A step of its own so that the customer's choice survives a reload: a new order object with the
   * same proposed id leaves this value equal, and the linked signal is not reset.
   */
  private readonly proposedLine = computed(() => this.order().activeAdditionalLine);
  protected readonly activeLineId = linkedSignal(() => this.proposedLine());
  /**
   * Undefined means that no line is open. An empty id is a real one, that of the order's own
   * mobile number, so don't test the id for truth.
   */
  protected readonly activeLine = computed(() =>
    this.order().cellphoneNumbers.find(({ id }) => id === this.activeLineId()),
  );

  protected readonly delivery = computed(() => {
    const days = this.order().deliveryDays;
    const unit = days >= 2 ? this.cms.literalDaysWithoutGraphic : `${this.cms.literalDayWithoutGraphic})`;
    return days ? `${days} ${unit}` : '';
  });

  /**
   * With 5 days it gives "(5 " plus the plural word and ")"; with 0 it gives nothing, not even
   * brackets.
   */
  protected averageTime(days: number): string {
    return days ? `(${days} ${days >= 2 ? this.cms.literalDiasTiempoMedio : this.cms.literalDiaTiempoMedio})` : '';
  }

  protected segmentChanged(id: string, button: HTMLElement): void {
    this.activeLineId.set(id);
    button.scrollIntoView({ behavior: 'smooth', block: 'center', inline: 'center' });
  }
}
