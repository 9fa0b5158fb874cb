import { ChangeDetectionStrategy, Component, OnInit, computed, inject, input } from '@angular/core';
import { blockData } from '@app/cms/block/block-data';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { MultipleServicesProvider } from '@app/customer/line-services/multiple-services.provider';
import { PlanDeatailProvider } from '@app/customer/plan-detail/plan-detail.provider';
import { ConsumptionType, SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { injectUsageDetails } from '../../usage-details';
import { ConsumptionCounterViewModel } from '../consumption-counter.view-model';
import { CounterFace, UsageCircleComponent } from './usage-circle.component';

/** The data deposit of a line that has nothing in it: whether the service is on, and where it is explained. */
@Component({
  selector: 'megas-deposit-counter',
  imports: [UsageCircleComponent],
  template: `
    <usage-circle
      [face]="face()"
      [loading]="activatedDM.state() === 'loading'"
      (details)="navegateToMyConsumptions()"
    />
    @if (megasDepositCounter().cms.infoLiteral; as text) {
      <button class="text-link" type="button" (click)="moreInfo()">{{ text }}</button>
    }
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }

    /* No slide is higher than the others. */
    .text-link {
      margin-block: -10px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MegasDepositCounterComponent implements OnInit {
  readonly megasDepositCounter = input.required<ConsumptionCounterViewModel>();
  readonly phoneNumber = input.required<string>();

  private readonly services = inject(MultipleServicesProvider);
  private readonly plans = inject(PlanDeatailProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly details = injectUsageDetails();
  /** The service's own name, for the page that explains it. */
  private customizeTitle?: string;

  protected readonly activatedDM = blockData(() => this.services.hasActivateAcumulaDatos(this.phoneNumber()), {
    onEntry: true,
  });
  protected readonly face = computed<CounterFace>(() => {
    const { cmsActiveImage, cmsInactiveImage, defaultTitle } = this.megasDepositCounter().cms;
    return { image: (this.activatedDM.value() ? cmsActiveImage : cmsInactiveImage).url, title: defaultTitle };
  });

  ngOnInit(): void {
    this.plans.getData(this.megasDepositCounter().cms.literalCodigo).then(
      ({ title }) => (this.customizeTitle = title),
      () => undefined,
    );
  }

  protected navegateToMyConsumptions(): void {
    this.details.chooseTab(ConsumptionType.data);
    void this.details.open(this.megasDepositCounter().cms.cmsLinkToDetailedPage);
  }

  protected moreInfo(): void {
    const { literalCodigo, cmsLinkToMoreInfoPage } = this.megasDepositCounter().cms;
    this.navigation.writeSharedNavParams(SharedNavParamKey.customTitleFromMicro, this.customizeTitle ?? '');
    this.navigation.writeSharedNavParams(SharedNavParamKey.idProductMoreInfo, literalCodigo);
    void this.details.open(cmsLinkToMoreInfoPage);
  }
}
