import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockDataAbout } from '@app/cms/block/block-data';
import { CmsPageId } from '@app/cms/cms-page-id';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleBannerCmsModel } from '@app/cms/modules/module-banner/module-banner.cms-model';
import { ModuleBannerComponent } from '@app/cms/modules/module-banner/module-banner.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { ProductInventoryProvider } from '@app/domain/products/inventory/product-inventory.provider';
import { TvServiceType } from '@app/domain/products/inventory/tv-inventory.model';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { CmsProfile } from '@app/shell/session/line-profile';
import { hiddenPacksParam, tvTypeParam } from '../contract-state/tv-contract-state.model';
import { injectFixedLine } from '../offer/landing-tamsel-tv.provider';
import { LinkContractTamselTvCmsModel, TvEntryOutcome } from './link-contract-tamsel-tv.cms-model';

interface LinkContractTamselTvViewModel {
  readonly cmsViewLink: CmsLinkModel;
  readonly banner: ModuleBannerCmsModel;
  readonly onClick: () => void;
}

interface LandingVisit {
  readonly phoneNumber: string;
  readonly segments: string;
  readonly target?: JsonRecord;
}

/** Leads to the television that a line can contract, or to the one that it has. Says nothing until it knows which. */
@Component({
  selector: 'link-contract-tamsel-tv-service',
  imports: [CmsPillComponent, ModuleBannerComponent],
  template: `
    @if (entry?.value(); as entry) {
      @if (cms.isCard) {
        <module-banner [moduleBannerCmsModel]="entry.banner" [doClick]="entry.onClick" />
      } @else {
        <module-link class="card" [cmsModuleInput]="entry.cmsViewLink" [doClick]="entry.onClick" />
      }
    } @else if (entry?.state() === 'loading') {
      <div class="card placeholder" [class.banner]="cms.isCard"></div>
    }
  `,
  styles: `
    .card {
      --waiting-height: 88px;

      display: grid;
      min-height: var(--waiting-height);
      align-items: center;
      padding-block: 0;
    }

    .banner {
      --waiting-height: auto;

      aspect-ratio: 17 / 6;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkContractTamselTvComponent {
  protected readonly cms = injectCmsModule(new LinkContractTamselTvCmsModel());
  private readonly customerView = inject(CustomerViewProvider);
  private readonly inventory = inject(ProductInventoryProvider);
  private readonly segments = inject(MassiveProfileProvider);
  private readonly links = inject(LinkNavigationProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly analytics = inject(Analytics);
  private readonly bus = inject(EventBus);
  private readonly isPhone = inject(AppUtilsProvider).hasAppInDevice();
  private readonly stack = injectPage().stack;
  private readonly openLink = injectOpenLink();
  private readonly line = injectFixedLine();

  protected readonly entry = blockDataAbout(this.line, (line) => this.checkTvService(line), {
    onEntry: true,
  });

  private async checkTvService({
    service,
    phoneNumber,
  }: BlockLine): Promise<LinkContractTamselTvViewModel | undefined> {
    await this.customerView.getData();
    const document = this.customerView.getDocId();
    const [{ product }, segments] = await Promise.all([
      this.inventory.getData(document, phoneNumber),
      this.segments.getAllCustomerSegmentsOrdered(document, phoneNumber),
    ]);
    const brandTv = this.customerView.getTvProductForLandLine(service, phoneNumber, CmsProfile.TV_BRIV);
    const groupTv = this.customerView.getTvProductForLandLine(service, phoneNumber, CmsProfile.TV);
    // One that waits for its box isn't among the lines yet. Until then no other is offered.
    const isWaiting = product.hasTvService(TvServiceType.GROUP) && !groupTv.hasTvForLandLine;
    const target = this.cms.getTarget(segments);
    // A segment outlasts the contract that it was meant to bring about.
    if (target && !isWaiting && !groupTv.hasTvForLandLine)
      return this.show('ContractQtv', () => this.openLanding({ phoneNumber, segments, target }));
    if (product.canContractTvService(TvServiceType.BRAND) && !isWaiting && !brandTv.hasTvForLandLine)
      return this.show('ContractBtv', () => this.openLanding({ phoneNumber, segments }));
    if (brandTv.hasTvForLandLine) return this.show('ContractedBtv', () => this.goToDashboardOrMyLine(brandTv.product));
    if (groupTv.hasTvForLandLine) return this.show('ContractedQtv', () => this.goToDashboardOrMyLine(groupTv.product));
    return undefined;
  }

  private show(outcome: TvEntryOutcome, tap: () => Promise<void>): LinkContractTamselTvViewModel {
    const cmsViewLink = this.cms.linkFor(outcome);
    const banner = new ModuleBannerCmsModel();
    banner.setBanner('', cmsViewLink.title, cmsViewLink, '');
    banner.imageRelativeUrl = cmsViewLink.urlCmsImage;
    return { cmsViewLink, banner, onClick: () => void tap() };
  }

  /** The landing is asked for with the profile of the television to come, not with that of the line. */
  private async openLanding({ phoneNumber, segments, target }: LandingVisit): Promise<void> {
    this.cms.cmsLinkToLandingTamselTv.eventAnalytic.sendEvent(this.analytics);
    const profile = target ? CmsProfile.TV : CmsProfile.TV_BRIV;
    try {
      await this.links.navigateToPageId(profile, phoneNumber, segments, CmsPageId.LANDING_TV, this.stack);
    } catch {
      // The customer has read of it.
      return;
    }
    this.navigation.writeSharedNavParams(tvTypeParam, target ? TvServiceCode.SERVICE_QTV : TvServiceCode.SERVICE_BTV);
    this.navigation.writeSharedNavParams(hiddenPacksParam, target ?? {});
  }

  /** The television becomes the active line as its page opens, and not before. */
  private async goToDashboardOrMyLine(television: CvProductModel): Promise<void> {
    if (this.isPhone) {
      if (await this.stack.canGoBack()) await this.navigation.popToHome(this.stack);
      this.bus.publish(AppEvents.changeItemSelection, television);
    } else {
      const line = this.customerView.getLine(television);
      await this.openLink(this.cms.cmsLinkToLandingContractedTv.with({ line }));
    }
  }
}
