import { Signal, computed, inject } from '@angular/core';
import { blockData } from '@app/cms/block/block-data';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { PlannedLeaveProvider } from '@app/domain/interactions/planned-leave.provider';
import { LinePlanProvider } from '@app/domain/products/line-plan/line-plan.provider';
import { PlanDescriptionModel } from '@app/domain/products/my-plan-descriptions/plan-description.model';
import { GivenParam } from '@app/shell/navigation/nav-param';
import { CmsProfile } from '@app/shell/session/line-profile';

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
  readonly descriptions: readonly PlanDescriptionModel[];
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
  /** Without rows a list draws nothing, also after a failure: there are four on a page. */
  readonly isShown: Signal<boolean>;
  /** A row is worked out when it is drawn: the first of 200 needn't wait for the others. */
  readonly rows: Signal<readonly { id: string; row: Signal<LineRow> }[]>;
  readonly title: Signal<string>;
  leaveOf(row: LineRow): { heading: string; beforeDate: string; endDate: string } | undefined;
}

/** Loads a list of lines, anew at each entry of its page. */
export function injectLineList(kind: LineListKind): LineList {
  const customerView = inject(CustomerViewProvider);
  const plans = inject(LinePlanProvider);
  const plannedLeaves = inject(PlannedLeaveProvider);

  // A new value for each load, by which the rows know to look again.
  const loaded = blockData(() => plans.getData().then(() => ({})), {
    onEntry: true,
    known: plans.isKnown() ? {} : undefined,
  });
  const rows = computed(() => {
    const services = loaded.value() ? kind.services(customerView) : [];
    return services.map((service) => ({ id: service.id, row: computed(() => rowOf(service)) }));
  });

  // The dates may take a minute: the rows don't wait for them.
  const leaves = blockData(
    async () => {
      await customerView.getData();
      return kind.leaveTexts && kind.services(customerView).length ? plannedLeaves.getAll() : undefined;
    },
    { onEntry: true },
  );

  function rowOf(service: CvProductModel): LineRow {
    const profile = customerView.getCmsProfileFromUserService(service);
    const phoneNumber = customerView.getServiceRelatedPhoneNumber(service, profile);
    return { ...kind.row(service), service, profile, phoneNumber, descriptions: plans.describe(service) };
  }

  return {
    isShown: computed(() => loaded.state() === 'loading' || rows().length > 0),
    rows,
    title: computed(() => kind.title(rows().length)),
    leaveOf({ phoneNumber }) {
      const endDate = leaves.value()?.get(phoneNumber)?.endDate;
      const texts = kind.leaveTexts?.();
      return endDate && texts ? { ...texts, endDate } : undefined;
    },
  };
}
