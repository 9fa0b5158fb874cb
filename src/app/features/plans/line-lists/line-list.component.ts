import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { ChangeActiveServiceProvider } from '@app/customer/active-line/change-active-service.provider';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { MyPlanDescriptionsComponent } from '@app/domain/products/my-plan-descriptions/my-plan-descriptions.component';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { inPortions } from '@app/shell/in-portions';
import { within } from '@app/shell/within';
import { LineList, LineRow } from './line-list';

/** They fill a phone's screen. */
const ROWS_AT_ONCE = 8;
/** A link that leaves the app never says that it has ended. */
const OPENING_TIME = 3000;

/** The rows of a list of lines. A tap makes the row's line the active one and follows its link. */
@Component({
  selector: 'line-list',
  imports: [LineRowComponent, ModuleTitleComponent, MyPlanDescriptionsComponent, PhoneNumberPipe, SafePipe],
  templateUrl: './line-list.component.html',
  styleUrl: './line-list.component.css',
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineListComponent {
  readonly list = input.required<LineList>();

  private readonly activeUser = inject(ActiveUserProvider);
  private readonly activeLine = inject(ChangeActiveServiceProvider);
  private readonly openLink = injectOpenLink();
  private isOpening = false;

  protected readonly rows = inPortions(
    computed(() => this.list().rows()),
    ROWS_AT_ONCE,
  );

  /** A tap on a second row would change the line under the page that is opening for the first. */
  protected async open({ service, params = [] }: LineRow, link: CmsLinkModel): Promise<void> {
    if (this.isOpening) return;
    this.isOpening = true;
    try {
      if (service.id !== this.activeUser.getCustomerService().id) await this.activeLine.changeActiveService(service);
      await within(OPENING_TIME, this.openLink(link, ...params)).catch(() => undefined);
    } finally {
      this.isOpening = false;
    }
  }
}
