import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import type { InfiniteScrollCustomEvent } from '@ionic/angular';
import { IonInfiniteScroll } from '@ionic/angular/ion-infinite-scroll';
import { IonInfiniteScrollContent } from '@ionic/angular/ion-infinite-scroll-content';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectCmsModule } from '@app/cms/block/block';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectLine } from '@app/customer/active-line/block-line';
import { AmountPipe } from '@app/shell/format/amount.pipe';
import { inPortions } from '@app/shell/in-portions';
import {
  ConsumptionType,
  DetailedUsageTypeSelection,
  SharedNavParamKey,
} from '@app/shell/navigation/shared-nav-params';
import { CmsProfile, isTvProfile } from '@app/shell/session/line-profile';
import { BillingPeriods, BillingPeriodsProvider, PeriodName } from '../billing-periods.provider';
import { DetailedUsageRootModel } from '../detailed-usage/detailed-usage.model';
import { DetailedUsageProvider } from '../detailed-usage/detailed-usage.provider';
import { SecondsToClockPipe } from '../format/seconds-to-clock.pipe';
import { BillingCycleFilterComponent } from './billing-cycle-filter/billing-cycle-filter.component';
import { ConsumptionDetailsCmsModel } from './consumption-details.cms-model';
import { ConsumptionItemComponent } from './consumption-item/consumption-item.component';
import {
  ConsumptionItemViewModel,
  callRow,
  dataRow,
  formatVolume,
  messageRow,
  tvRow,
} from './consumption-item/consumption-item.view-model';
import { injectRowContacts } from './consumption-item/row-contacts';
import { TabsComponent } from '@app/shell/tabs/tabs.component';
import { DataConsumptionChartComponent } from './data-consumption-chart/data-consumption-chart.component';
import { VoiceFilterComponent } from './voice-filter/voice-filter.component';
import { VoiceFilterViewModel, filterCalls } from './voice-filter/voice-filter.model';

/** One list of the page, under its total. */
interface Section {
  total: string;
  /** What the total says: "consumidos". */
  literal: string;
  cost: number;
  rows: ConsumptionItemViewModel[];
}

const { voice, data, sms, tv } = ConsumptionType;
const ROWS_PER_PAGE = 31;
const ROWS_AT_ONCE = 10;
const clock = new SecondsToClockPipe();
const withTabs = [CmsProfile.MOBILE, CmsProfile.BROADBAND];
const withFilter = [...withTabs, CmsProfile.LANDLINE];

/** The calls, messages and data of the active line in a billing period, or what was paid for on TV. */
@Component({
  selector: 'mobile-landline-consumptions',
  imports: [
    AmountPipe,
    BillingCycleFilterComponent,
    BlockFrameComponent,
    ConsumptionItemComponent,
    TabsComponent,
    DataConsumptionChartComponent,
    IonInfiniteScroll,
    IonInfiniteScrollContent,
    VoiceFilterComponent,
  ],
  templateUrl: './mobile-landline-consumptions.component.html',
  styleUrl: './mobile-landline-consumptions.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MobileLineConsumptionsComponent {
  private readonly billingPeriods = inject(BillingPeriodsProvider);
  private readonly detailedUsage = inject(DetailedUsageProvider);
  private readonly navigation = inject(NavigationProvider);

  /** None in a browser until the customer has chosen a line: the page then offers them. */
  protected readonly line = injectLine();
  private readonly profile = this.line?.profile ?? CmsProfile.DEFAULT;
  protected readonly cms = injectCmsModule(new ConsumptionDetailsCmsModel(this.profile));
  protected readonly isLandLine = this.profile === CmsProfile.LANDLINE;
  protected readonly tabs = withTabs.includes(this.profile)
    ? [
        { type: voice, text: this.cms.voiceLiteral },
        { type: data, text: this.cms.dataLiteral },
        { type: sms, text: this.cms.smsLiteral },
      ]
    : [];

  protected readonly tab = signal(this.firstTab());
  protected readonly hasFilter = computed(() => this.tab() === voice && withFilter.includes(this.profile));
  protected readonly filter = signal<VoiceFilterViewModel>({});
  protected readonly isFilterOn = computed(() => Object.keys(this.filter()).length > 0);
  protected readonly callTypeTitles = this.cms.callTypes.map(({ title }) => title);

  protected readonly contacts = injectRowContacts();

  protected readonly period = signal<PeriodName>('current');
  protected readonly periods = signal<Partial<BillingPeriods>>({});
  protected readonly usage = blockData(() => this.loadDetailedUsage(), { rereadAfter: 'absences' });
  private readonly answer = computed(() => this.usage.value() ?? new DetailedUsageRootModel());
  private readonly calls = computed(() =>
    filterCalls(this.detailedUsage.getVoiceUsages(this.answer()), this.filter(), this.cms.callTypes),
  );
  protected readonly dataByDay = computed(() => this.detailedUsage.getDataUsagesGroupByDay(this.answer()));

  protected readonly section = computed(() => this.sections[this.tab()]());
  /** How much of each long list is on screen; a new list starts again at its first page. */
  private readonly rowsShown = linkedSignal<unknown, Partial<Record<ConsumptionType, number>>>({
    source: () => [this.period(), this.filter()],
    computation: () => ({ [voice]: ROWS_PER_PAGE, [sms]: ROWS_PER_PAGE }),
  });
  protected readonly rows = computed(() => this.section().rows.slice(0, this.rowsShown()[this.tab()]));
  protected readonly drawnRows = inPortions(this.rows, ROWS_AT_ONCE);

  private readonly sections: Record<ConsumptionType, () => Section> = {
    [voice]: () => {
      const { accumulatedUsage, cost } = this.detailedUsage.getTotalAccumulatedVoiceUsage(this.calls());
      const rows = this.calls().map((call) => callRow(call, this.cms));
      return { total: clock.transform(accumulatedUsage), literal: this.cms.usageLiteral, cost, rows };
    },
    [data]: () => {
      const { accumulatedUsage, cost } = this.detailedUsage.getTotalAccumulatedDataUsage(this.answer());
      const rows = this.dataByDay().map(dataRow);
      return { total: formatVolume(accumulatedUsage), literal: this.cms.usageLiteral, cost, rows };
    },
    [sms]: () => {
      const { accumulatedUsage, cost } = this.detailedUsage.getTotalAccumulatedSmsUsage(this.answer());
      const rows = this.detailedUsage.getSmsUsages(this.answer()).map((message) => messageRow(message, this.cms));
      return { total: String(accumulatedUsage), literal: this.cms.usageSmsLiteral, cost, rows };
    },
    [tv]: () => {
      const rows = this.detailedUsage.getDataUsages(this.answer()).map(tvRow);
      const cost = this.detailedUsage.getTvTotalCost(this.answer());
      return { total: String(rows.length), literal: this.cms.literalTvUsage, cost, rows };
    },
  };

  protected changeBillingPeriodDate(period: PeriodName): void {
    this.period.set(period);
    void this.usage.restart();
  }

  protected showMore(event: InfiniteScrollCustomEvent): void {
    this.rowsShown.update((shown) => ({ ...shown, [this.tab()]: (shown[this.tab()] ?? 0) + ROWS_PER_PAGE }));
    void event.target.complete();
  }

  /** The list that the customer came for, as far as the line has it. */
  private firstTab(): ConsumptionType {
    const chosen = this.navigation.readSharedNavParams<DetailedUsageTypeSelection>(
      SharedNavParamKey.detailedUsageTypeSegmentSelected,
      true,
    );
    if (isTvProfile(this.profile)) return tv;
    return (this.tabs.length && chosen?.consumptionType) || voice;
  }

  private async loadDetailedUsage() {
    const { line } = this;
    if (!line) return undefined;
    const period = this.period();
    const periods = await this.billingPeriods.getBillingPeriods(line.service);
    this.periods.set(periods);
    const answer = await this.detailedUsage.getData(line.profile, line.phoneNumber, periods[period]);
    // The lists don't wait for the names.
    const records = [...answer.voice.getallDetailedUsageVoice(), ...answer.sms];
    void this.contacts.lookUp(records.map(({ destinationNumber }) => destinationNumber));
    return answer;
  }
}
