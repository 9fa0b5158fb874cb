import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { FeatureTogglesProvider } from '@app/device/toggles/feature-toggles.provider';
import { AppUtilsProvider } from '@app/shell/format/app-utils.provider';
import { IconComponent } from '@app/shell/icon/icon.component';
import { ConsumptionType } from '@app/shell/navigation/shared-nav-params';
import { CmsProfile, isTvProfile } from '@app/shell/session/line-profile';
import { injectUsageDetails } from '../usage-details';
import { BucketName, DefaultCounterId } from '../usage-report/bucket-name';
import { UsageReportProvider } from '../usage-report/usage-report.provider';
import { ConsumptionCounterViewModel } from './consumption-counter.view-model';
import { ConsumptionsCountersItemComponent } from './consumptions-counters-item.component';
import { ConsumptionsCountersCmsModel } from './consumptions-counters.cms-model';
import { createCustomerConsumptionCounters, createDefaultCounters } from './counters';
import { widgetOf } from './counter-widgets/counter-widgets';

const MOST_SLIDES_PER_VIEW = 3;
const linkedCounters: string[] = [BucketName.DATOS, DefaultCounterId.DEFAULTMIN];
const dataTabCounters: string[] = [BucketName.DATOS, DefaultCounterId.DEFAULTMB, DefaultCounterId.DEFAULTDM];

/** What the active line has used of its tariff and its bonuses, as a carousel of rings. */
@Component({
  selector: 'consumptions-counters',
  imports: [ConsumptionsCountersItemComponent, IconComponent],
  templateUrl: './consumptions-counters.component.html',
  styleUrl: './consumptions-counters.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsumptionsCountersComponent {
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly usage = inject(UsageReportProvider);
  private readonly toggles = inject(FeatureTogglesProvider);
  private readonly utils = inject(AppUtilsProvider);
  private readonly page = injectPage();
  private readonly details = injectUsageDetails();

  protected readonly cms = injectCmsModule(new ConsumptionsCountersCmsModel());
  // Another line may become the active one before this block makes room for that line's own.
  protected readonly phoneNumber = this.activeUser.getPhoneNumber();
  private readonly profile = this.activeUser.getCmsProfile();
  private readonly isMobile = this.profile === CmsProfile.MOBILE;
  private readonly isTv = isTvProfile(this.profile);

  /** A browser shows the same dashboard for all lines, and before one is chosen. Television has no counters. */
  protected readonly hideModule = computed(
    () =>
      !this.phoneNumber || this.isTv || !this.utils.showComponentOnlyWeb(this.cms.pagesShowOnlyWeb, this.page.pageId()),
  );
  private readonly known = this.knownCounters();
  protected readonly knewCounters = !!this.known;
  protected readonly report = blockData(() => this.loadCounters(), { onEntry: true, known: this.known });
  private readonly defaultCounters = computed(() => {
    const counters = this.report.value()
      ? this.cms.getAllDefaultCounters()
      : this.cms.getDefaultCountersByProfile(this.isMobile);
    return createDefaultCounters(counters, this.cms);
  });
  private readonly lineCounters = computed(() => {
    const buckets = this.report.value();
    return buckets && createCustomerConsumptionCounters(buckets, this.cms, this.isMobile);
  });
  protected readonly counters = computed(() => this.lineCounters() ?? this.defaultCounters().filter(widgetOf));
  /** The report's slides fade in afresh: a default one that stayed would be seen to hop to its new place. */
  protected readonly slides = computed(() => {
    const source = this.lineCounters() ? 'report' : 'default';
    return this.counters().map((counter, place) => ({ counter, key: `${source} ${place} ${counter.cms.id}` }));
  });
  protected readonly slidesPerView = computed(() =>
    this.lineCounters() ? Math.min(Math.max(this.counters().length, 1), MOST_SLIDES_PER_VIEW) : this.isMobile ? 2 : 1,
  );

  protected readonly hasArrows = computed(() => this.counters().length > this.slidesPerView());

  /** The link row opens what is behind it. A line that neither counts data nor lacks minutes has no such row. */
  protected readonly firstCounter = computed(() => {
    const counters = this.lineCounters() ?? [];
    if (!counters.length) return this.defaultCounters().at(0);
    return counters.some(({ cms }) => linkedCounters.includes(cms.id)) ? counters[0] : undefined;
  });

  protected readonly atStart = signal(true);
  protected readonly atEnd = signal(false);

  protected updateArrows({ scrollLeft, clientWidth, scrollWidth }: HTMLElement): void {
    this.atStart.set(scrollLeft < 8);
    this.atEnd.set(scrollLeft + clientWidth > scrollWidth - 8);
  }

  protected move(strip: HTMLElement, direction: 'left' | 'right'): void {
    const slide = strip.clientWidth / this.slidesPerView();
    strip.scrollBy({ left: direction === 'left' ? -slide : slide });
  }

  protected goToConsumptions({ cms }: ConsumptionCounterViewModel): void {
    const { id, cmsLinkToDetailedPage } = cms;
    this.details.chooseTab(dataTabCounters.includes(id) ? ConsumptionType.data : ConsumptionType.voice);
    void this.details.open(cmsLinkToDetailedPage);
  }

  private knownCounters() {
    const root = this.usage.getKnown(this.phoneNumber, this.profile);
    return root && this.usage.getActiveLineUsageReports(this.phoneNumber, root).buckets;
  }

  /** Without a report the default counters stay. */
  private async loadCounters() {
    if (this.hideModule() || !this.toggles.featuresTogglesModel.contadores) throw new Error('not wanted');
    const root = await this.usage.getData(this.phoneNumber, this.profile);
    return this.usage.getActiveLineUsageReports(this.phoneNumber, root).buckets;
  }
}
