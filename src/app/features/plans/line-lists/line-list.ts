import { DestroyRef, Signal, computed, inject, linkedSignal, signal } from '@angular/core';
import { BlockPage } from '@app/cms/block/block';
import { BlockData, blockData } from '@app/cms/block/block-data';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { PlannedLeaveProvider } from '@app/domain/interactions/planned-leave.provider';
import { LinePlanProvider } from '@app/domain/products/line-plan/line-plan.provider';
import { PlanDescriptionModel } from '@app/domain/products/my-plan-descriptions/plan-description.model';
import { GivenParam } from '@app/shell/navigation/nav-param';
import { CmsProfile } from '@app/shell/session/line-profile';
import { within } from '@app/shell/within';

/** What a list of one kind of line says of each. */
interface RowTexts {
  /** To the line's own page. */
  readonly link: CmsLinkModel;
  readonly image: CmsImageModel;
  /** For a line without a number. */
  readonly name?: string;
  /** A box under the row. Its link's title is HTML. */
  readonly offer?: { readonly link: CmsLinkModel; readonly moreInfo: string };
  /** Go with either link. */
  readonly params?: readonly GivenParam[];
}

export interface LineRow extends RowTexts {
  readonly service: CvProductModel;
  readonly profile: CmsProfile;
  readonly phoneNumber: string;
  readonly descriptions: Signal<readonly PlanDescriptionModel[]>;
  /** They come later than the row, which must not grow by them. */
  readonly keepsRoom: boolean;
}

/** What there is for the rows, besides the customer's data. */
interface Loaded {
  readonly isDescribed: Signal<boolean>;
  readonly isLate: boolean;
}

/** All that differs between the four lists. The functions may read signals; the customer's data is loaded by then. */
interface LineListKind {
  services(customerView: CustomerViewProvider): readonly CvProductModel[];
  title(count: number): string;
  row(service: CvProductModel): RowTexts;
  /** Lines of this kind can have a planned leave. */
  leaveTexts?(): { heading: string; beforeDate: string };
}

export interface LineList {
  /** Without rows a list draws nothing. After a failure the first one of the page speaks for all. */
  readonly isShown: Signal<boolean>;
  /** Until they have been read again. */
  readonly hasFailed: Signal<boolean>;
  /** Reads those of the whole page again. */
  readonly data: BlockData<unknown>;
  /** A row is worked out when it is drawn: the first of 200 needn't wait for the others. */
  readonly rows: Signal<readonly { id: string; row: Signal<LineRow> }[]>;
  readonly title: Signal<string>;
  leaveOf(row: LineRow): { heading: string; beforeDate: string; endDate: string } | undefined;
}

/** How long the lines wait for the catalogue, which only tells what their plans include and could. */
const CATALOGUE_TIME = 5000;

/** How each list of a page is read again. They fail together, since all need the customer's data. */
const listsOfPages = new WeakMap<BlockPage, Set<() => Promise<unknown>>>();

/** Loads a list of lines, anew at each entry of its page. */
export function injectLineList(kind: LineListKind): LineList {
  const customerView = inject(CustomerViewProvider);
  const plans = inject(LinePlanProvider);
  const plannedLeaves = inject(PlannedLeaveProvider);

  // A new value for each load, by which the rows know to look again.
  const loaded = blockData<Loaded>(load, {
    onEntry: true,
    known: plans.isKnown() ? { isDescribed: signal(true), isLate: false } : undefined,
  });
  const rows = computed(() => {
    const latest = loaded.value();
    if (!latest) return [];
    return kind.services(customerView).map((service) => ({
      id: service.id,
      row: computed(() => rowOf(service, latest)),
    }));
  });

  // The dates may take a minute: the rows don't wait for them.
  const leaves = blockData(
    async () => {
      await customerView.getData();
      return kind.leaveTexts && kind.services(customerView).length ? plannedLeaves.getAll() : undefined;
    },
    { onEntry: true },
  );

  const page = inject(BlockPage);
  const lists = listsOfPages.get(page) ?? new Set();
  const reload = () => Promise.all([loaded.reload(), leaves.reload()]);
  listsOfPages.set(page, lists.add(reload));
  inject(DestroyRef).onDestroy(() => lists.delete(reload));
  const hasFailed = linkedSignal<string, boolean>({
    source: loaded.state,
    computation: (state, before) => state === 'error' || (state === 'loading' && !!before?.value),
  });

  async function load(): Promise<Loaded> {
    await customerView.getData();
    const isDescribed = signal(false);
    const described = plans.getData().then(() => isDescribed.set(true));
    await within(CATALOGUE_TIME, described).catch(() => undefined);
    return { isDescribed, isLate: !isDescribed() };
  }

  function rowOf(service: CvProductModel, { isDescribed, isLate }: Loaded): LineRow {
    const { phoneNumber: ownNumber, homeNumber = '', profile } = customerView.getLine(service);
    const phoneNumber = ownNumber || homeNumber;
    const descriptions = computed(() => (isDescribed() ? plans.describe(service) : []));
    return { ...kind.row(service), service, profile, phoneNumber, descriptions, keepsRoom: isLate };
  }

  return {
    isShown: computed(() =>
      hasFailed() ? [...lists][0] === reload : loaded.state() === 'loading' || rows().length > 0,
    ),
    hasFailed,
    data: { ...loaded, reload: async () => void (await Promise.all([...lists].map((again) => again()))) },
    rows,
    title: computed(() => kind.title(rows().length)),
    leaveOf({ phoneNumber }) {
      const endDate = leaves.value()?.get(phoneNumber)?.endDate;
      const texts = kind.leaveTexts?.();
      return endDate && texts ? { ...texts, endDate } : undefined;
    },
  };
}
