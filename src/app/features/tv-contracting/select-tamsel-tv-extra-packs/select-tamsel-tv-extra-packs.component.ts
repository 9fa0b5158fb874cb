import { ChangeDetectionStrategy, Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { TvContractStateModel, tvContractFlow, tvTypeOf } from '../contract-state/tv-contract-state.model';
import { TvPackItemModel, isDiscountPromotionPermanent } from '../contract-state/tv-pack-item.model';
import { LandingTamselTvProvider } from '../offer/landing-tamsel-tv.provider';
import { injectPackInfo } from '../pack-views/pack-info';
import { TvPackRowComponent } from '../pack-views/tv-pack-row.component';
import { TvStepComponent } from '../pack-views/tv-step.component';
import { SelectTamselTvExtraPacksCmsModel } from './select-tamsel-tv-extra-packs.cms-model';

/** The second step of contracting either television. Nothing needs to be ticked. */
@Component({
  selector: 'select-tamsel-tv-extra-packs',
  imports: [BlockFrameComponent, StepLostComponent, TvPackRowComponent, TvStepComponent],
  template: `
    @if (packs && start) {
      <app-block-frame [data]="packs" [loadingText]="cms.literalDataLoading" [errorText]="cms.literalMicroError">
        <tv-step
          [cms]="cms"
          [order]="{ ...start, extraPacks: selectedPacks() }"
          [stepNumber]="2"
          [stepName]="cms.literalStepTwo"
          [intro]="cms.literalText"
          [note]="cms.literalText2"
          [nextLink]="cms.cmsLinkDeliveryDirection"
          (leave)="goToCmsPage($event)"
        >
          <div class="packs" role="group" [attr.aria-label]="cms.literalStepTwo">
            @for (pack of packs.value(); track pack.id) {
              <tv-pack-row
                [pack]="pack"
                [texts]="cms"
                [image]="pack.logoImgUrl"
                [struck]="isStruck(pack)"
                [checked]="selectedPacks().includes(pack)"
                (checkedChange)="tick(pack, $event)"
                (moreInfo)="showMoreInfo(pack)"
              />
            }
          </div>
        </tv-step>
      </app-block-frame>
    } @else {
      <app-step-lost />
    }
  `,
  styles: `
    .packs {
      display: grid;
      gap: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectTamselTvExtraPacksComponent {
  protected readonly cms = injectCmsModule(new SelectTamselTvExtraPacksCmsModel());
  private readonly offers = inject(LandingTamselTvProvider);
  private readonly flow = injectFlow(tvContractFlow);
  private readonly openLink = injectOpenLink();
  private readonly tickedIds = signal<readonly string[]>([]);

  protected readonly start = this.flow.record();
  protected readonly isStruck = isDiscountPromotionPermanent;
  protected readonly showMoreInfo = injectPackInfo(this.cms.literalCurrency, this.isStruck);
  protected readonly packs = blockDataAbout(this.start, (start) => this.load(start));
  protected readonly selectedPacks = computed(() =>
    (this.packs?.value() ?? []).filter(({ id }) => this.tickedIds().includes(id)),
  );

  constructor() {
    inject(DestroyRef).onDestroy(() => this.flow.update({ extraPacks: [] }));
  }

  protected tick({ id }: TvPackItemModel, isTicked: boolean): void {
    this.tickedIds.update((ids) => (isTicked ? [...ids, id] : ids.filter((other) => other !== id)));
  }

  protected goToCmsPage(link: CmsLinkModel): void {
    this.flow.update({ extraPacks: this.selectedPacks() });
    void this.openLink(link);
  }

  private async load(order: TvContractStateModel): Promise<TvPackItemModel[]> {
    const { arrayExtraPacks, channelAccountCode } = this.cms;
    const offer = await this.offers.getPacks({ line: order.line, tvType: tvTypeOf(order), channelAccountCode });
    const ids = new Set([...arrayExtraPacks, ...offer.products.getAllExtraPacks().map(({ id }) => id)]);
    return [...ids].filter((id) => this.cms.goesWith(id, order.basicPacks)).flatMap((id) => offer.packOf(id) ?? []);
  }
}
