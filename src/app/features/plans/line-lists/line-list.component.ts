import { ChangeDetectionStrategy, Component, computed, effect, inject, input, signal } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { ChangeActiveServiceProvider } from '@app/customer/active-line/change-active-service.provider';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { MyPlanDescriptionsComponent } from '@app/domain/products/my-plan-descriptions/my-plan-descriptions.component';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { within } from '@app/shell/within';
import { LineList, LineRow } from './line-list';

/** More than fill a screen. A company's 200 lines come in such portions, so that the first needn't wait for the last. */
const ROWS_AT_ONCE = 12;
const PAUSE = 60;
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
  private readonly drawn = signal(ROWS_AT_ONCE);
  private isOpening = false;

  protected readonly rows = computed(() => this.list().rows().slice(0, this.drawn()));

  constructor() {
    effect((onCleanup) => {
      if (this.drawn() >= this.list().rows().length) return;
      const timer = setTimeout(() => this.drawn.update((count) => count + ROWS_AT_ONCE), PAUSE);
      onCleanup(() => clearTimeout(timer));
    });
  }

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
