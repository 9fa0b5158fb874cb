import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  untracked,
} from '@angular/core';
import { injectFlow } from '@app/cms/flow/flow';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectLine } from '@app/customer/active-line/block-line';
import { ProductOfferingRateCategory } from '@app/domain/products/rates/product-offering-rates.provider';
import { Choice, ChoicesComponent } from '@app/shell/form/choices.component';
import { PriceComponent } from '@app/shell/price/price.component';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { ChangeRateCmsModel } from '../change-rate/change-rate.cms-model';
import { PlanCardComponent } from '../plan-card/plan-card.component';
import { ratesData } from '../rates-frame/rates-data';
import { RatesFrameComponent } from '../rates-frame/rates-frame.component';
import { DestinationRateItemViewModel, changeRateFlow } from './destination-rate.model';
import { DestinationRatesProvider } from './destination-rates.provider';

/**
 * A line's present plan and the rates that it can change to. In the move of a home it is only a list of speeds, which
 * reports to its host and leads nowhere.
 */
@Component({
  selector: 'change-rate-refactor',
  imports: [ChoicesComponent, PlanCardComponent, PriceComponent, RatesFrameComponent, StepFrameComponent],
  templateUrl: './change-rate-refactor.component.html',
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeRateRefactorComponent {
  readonly cms = input.required<ChangeRateCmsModel>();
  /** The active line without it. Read once. */
  readonly phoneNumber = input<string>();
  /** Takes the roles of the pack from the CRM, and the tables from the module's texts. */
  readonly isLegacy = input(false);
  /** No speed is chosen, and none can be. */
  readonly disabled = input(false);
  /** Whether there is anything to choose, once that is known. */
  readonly available = output<boolean>();
  readonly velocity = output<DestinationRateItemViewModel>();

  private readonly line = injectLine();
  private readonly provider = inject(DestinationRatesProvider);
  private readonly flow = injectFlow(changeRateFlow);
  private readonly openLink = injectOpenLink();

  protected readonly rates = ratesData(
    () => this.provider.getData(this.phoneNumber() ?? this.line?.phoneNumber ?? '', this.cms(), this.isLegacy()),
    // What is chosen stays, if it is still offered.
    { rereadAfter: 'absences' },
  );
  protected readonly selectedDestinationRate = linkedSignal({ source: this.disabled, computation: () => '' });
  protected readonly isSpeed = computed(
    () => this.rates.value()?.category === ProductOfferingRateCategory.CAMBIO_CAUDAL,
  );

  protected readonly choices = computed(() => {
    const cms = this.cms();
    const from = cms.changeRateTransferAddress && cms.literalDesdePrice ? `${cms.literalDesdePrice} ` : '';
    return (this.rates.value()?.destinations ?? []).map(({ id, capacity, price, idAditionalImage }): Choice => ({
      value: id,
      label: capacity,
      detail: `${cms.literalDefinitivePrice} ${cms.literalPermanence}`.trim(),
      price: { amount: from + price, unit: cms.unit, asWritten: true },
      badge: cms.images.findByCid(idAditionalImage).url,
    }));
  });

  protected readonly destination = computed(() =>
    this.rates.value()?.destinations.find(({ id }) => id === this.selectedDestinationRate()),
  );

  constructor() {
    effect(() => {
      const state = this.rates.state();
      if (state !== 'loading') untracked(() => this.available.emit(state === 'ready'));
    });
  }

  protected selectVelocity(id: string): void {
    this.selectedDestinationRate.set(id);
    const speed = this.destination();
    if (speed) this.velocity.emit(speed);
  }

  protected goToContractChangeRate(): void {
    const [present, destination] = [this.rates.value(), this.destination()];
    if (!present || !destination) return;
    const { phoneNumber, category, lines, plans } = present;
    const pack = plans && { plans, chooseAnew: () => this.chooseAnew() };
    this.flow.begin({ phoneNumber, category, lines, pack, destination });
    void this.openLink(this.cms().cmsLinkContractChangeRate);
  }

  private chooseAnew(): void {
    this.selectedDestinationRate.set('');
    void this.rates.restart();
  }
}
