import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { injectLine } from '@app/customer/active-line/block-line';
import { rateIdParam } from '@app/domain/products/rates/link-change-rate.provider';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { PriceComponent } from '@app/shell/price/price.component';
import { ProgressStepsComponent } from '@app/shell/steps/progress-steps.component';
import { numberedProfiles } from '@app/shell/session/line-profile';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { Tab, TabsComponent } from '@app/shell/tabs/tabs.component';
import { DataPerLineComponent } from '../data-per-line/data-per-line.component';
import { PlanCardComponent } from '../plan-card/plan-card.component';
import { NoCompatibleRates, ratesData } from '../rates-frame/rates-data';
import { RatesFrameComponent } from '../rates-frame/rates-frame.component';
import { MultilineRateChangeCmsModel } from './multiline-rate-change.cms-model';
import { multilineRateFlow, packLinesOf } from './multiline-rate.model';
import { PackOfferProvider } from './pack-offer.provider';

/** One rate for both mobiles, or one for each. */
type PackKind = 'unlimited' | 'customized';

/** Chooses the new rate of a pack with two mobiles. It keeps only the picks: what is ordered is made of them at the end. */
@Component({
  selector: 'multiline-rate-change',
  imports: [
    AmountPipe,
    DataPerLineComponent,
    FoldingCardComponent,
    ModuleTitleComponent,
    NgTemplateOutlet,
    PhoneNumberPipe,
    PlanCardComponent,
    PriceComponent,
    ProgressStepsComponent,
    RatesFrameComponent,
    StepFrameComponent,
    StepLostComponent,
    TabsComponent,
  ],
  templateUrl: './multiline-rate-change.component.html',
  styles: `
    p {
      margin: 0;
      line-height: 1.45;
    }

    .text-link {
      align-self: flex-start;
      padding: 0;
      text-align: start;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MultilineRateChangeComponent {
  protected readonly cms = injectCmsModule(new MultilineRateChangeCmsModel());
  protected readonly openLink = injectOpenLink();
  private readonly provider = inject(PackOfferProvider);
  private readonly flow = injectFlow(multilineRateFlow);
  protected readonly line = injectLine(...numberedProfiles);
  private readonly rateId = injectPageParam(rateIdParam);

  protected readonly offer = ratesData(
    async () => {
      if (!this.line) throw new NoCompatibleRates();
      return this.provider.getData(this.line.phoneNumber, this.cms, this.rateId);
    },
    { isLong: true },
  );
  /** On a phone the open card would push what can be chosen off the screen. */
  protected readonly hasRoom = innerWidth >= 768;
  protected readonly presentLines = computed(() => {
    const offer = this.offer.value();
    return offer ? packLinesOf(offer.card) : [];
  });
  protected readonly kinds: Tab<PackKind>[] = [
    { type: 'unlimited', text: this.cms.literalUnlimited },
    { type: 'customized', text: this.cms.literalCustomized },
  ];
  protected readonly pack = linkedSignal<PackKind>(() =>
    this.offer.value()?.shared.length ? 'unlimited' : 'customized',
  );
  protected readonly stepNumber = signal<1 | 2>(1);
  protected readonly selectedRateUnlimited = signal('');
  protected readonly selectedRatePack = signal('');
  protected readonly selectedRateAdditional = signal('');

  protected readonly firstPick = computed(() =>
    this.offer.value()?.firstLine.find(({ value }) => value === this.selectedRatePack()),
  );
  protected readonly secondLineOptions = ratesData(async () => {
    const [offer, first] = [this.offer.value(), this.firstPick()];
    return offer && first ? this.provider.getSecondLineOptions(offer, first) : [];
  });

  /** Nothing until both mobiles have a rate. */
  private readonly choice = computed(() => {
    const offer = this.offer.value();
    const shared = offer?.shared.find(({ value }) => value === this.selectedRateUnlimited());
    const [first, second] =
      this.pack() === 'unlimited'
        ? [shared, shared]
        : [
            this.firstPick(),
            this.secondLineOptions.value()?.find(({ value }) => value === this.selectedRateAdditional()),
          ];
    return offer && first && second && this.provider.choose(offer, first, second);
  });
  private readonly isChoosingFirstLine = computed(() => this.pack() === 'customized' && this.stepNumber() === 1);
  protected readonly canGoOn = computed(() => !!(this.isChoosingFirstLine() ? this.firstPick() : this.choice()));
  protected readonly total = computed(() => {
    const amount = this.pack() === 'customized' ? (this.choice()?.packPrice ?? this.firstPick()?.price) : undefined;
    return amount === undefined ? undefined : { amount, unit: this.cms.unit };
  });

  protected switchTo(kind: PackKind): void {
    this.pack.set(kind);
    this.stepBack();
    this.selectedRateUnlimited.set('');
    if (this.offer.value()?.firstLine.length !== 1) this.selectedRatePack.set('');
  }

  private chooseAnew(): void {
    this.switchTo(this.pack());
    void this.offer.restart();
  }

  protected stepBack(): void {
    this.stepNumber.set(1);
    this.selectedRateAdditional.set('');
  }

  protected goToContractChangeRate(): void {
    const choice = this.choice();
    if (this.isChoosingFirstLine()) {
      this.stepNumber.set(2);
      void this.secondLineOptions.restart();
    } else if (choice) {
      const plans = this.offer.value()?.plans;
      this.flow.begin({ ...choice, pack: plans && { plans, chooseAnew: () => this.chooseAnew() } });
      void this.openLink(this.cms.cmsLinkContractMultilineChangeRate);
    }
  }
}
