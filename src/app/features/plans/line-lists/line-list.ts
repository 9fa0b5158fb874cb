import { Signal, computed, inject, signal } from '@angular/core';
import { blockData } from '@app/cms/block/block-data';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { PlannedLeaveProvider } from '@app/domain/interactions/planned-leave.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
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
  /** Without rows a list draws nothing: there are four on a page. */
  readonly isShown: Signal<boolean>;
  /** A row is worked out when it is drawn: the first of 200 needn't wait for the others. */
  readonly rows: Signal<readonly { id: string; row: Signal<LineRow> }[]>;
  /** The descriptions come later than the rows, which must not grow by them. */
  readonly keepsRoom: Signal<boolean>;
  readonly title: Signal<string>;
  leaveOf(row: LineRow): { heading: string; beforeDate: string; endDate: string } | undefined;
}

/** How long the lines wait for the catalogue, which only tells what their plans include and could. */
const CATALOGUE_TIME = 5000;

/** Loads a list of lines, anew at each entry of its page. */
export function injectLineList(kind: LineListKind): LineList {
  const customerView = inject(CustomerViewProvider);
  const plans = inject(LinePlanProvider);
  const catalogue = inject(ProductCatalogProvider);
  const plannedLeaves = inject(PlannedLeaveProvider);

  /** Nobody is signed in without it. Where it can't be read again, the lines are those that the customer had. */
  const customerData = () => customerView.getData().catch(() => undefined);
  const isDescribed = signal(catalogue.isKnown());
  // A new value for each load, by which the rows know to look again.
  const loaded = blockData(load, { onEntry: true, known: isDescribed() ? { isLate: false } : undefined });
  const rows = computed(() => {
    const services = loaded.value() ? kind.services(customerView) : [];
    return services.map((service) => ({ id: service.id, row: computed(() => rowOf(service)) }));
  });

  // The dates may take a minute: the rows don't wait for them.
  const leaves = blockData(
    async () => {
      await customerData();
      return kind.leaveTexts && kind.services(customerView).length ? plannedLeaves.getAll() : undefined;
    },
    { onEntry: true },
  );

  async function load(): Promise<{ isLate: boolean }> {
    await customerData();
    const described = catalogue.getData().then(() => isDescribed.set(true));
    await within(CATALOGUE_TIME, described).catch(() => undefined);
    return { isLate: !isDescribed() };
  }

  function rowOf(service: CvProductModel): LineRow {
    const { phoneNumber: ownNumber, homeNumber = '', profile } = customerView.getLine(service);
    const phoneNumber = ownNumber || homeNumber;
    const descriptions = computed(() => (isDescribed() ? plans.describe(service) : []));
    return { ...kind.row(service), service, profile, phoneNumber, descriptions };
  }

  return {
    isShown: computed(() => loaded.state() === 'loading' || rows().length > 0),
    rows,
    keepsRoom: computed(() => !!loaded.value()?.isLate),
    title: computed(() => kind.title(rows().length)),
    leaveOf({ phoneNumber }) {
      const endDate = leaves.value()?.get(phoneNumber)?.endDate;
      const texts = kind.leaveTexts?.();
      return endDate && texts ? { ...texts, endDate } : undefined;
    },
  };
}
