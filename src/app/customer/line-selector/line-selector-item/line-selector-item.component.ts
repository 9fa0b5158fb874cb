/*
 * Shows one line of the selector and, on a click, opens the page of the line that is active. The
 * view model comes in as an input, while the active line and the state of a change are read from
 * shared providers. A click leads on only if the line is selected and no change is pending, and
 * this is checked again after the customer's segments have loaded.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CmsPageId } from '@app/cms/cms-page-id';
import { injectPage } from '@app/cms/block/block';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { TruncatePipe } from '@app/shell/format/truncate.pipe';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { ActiveUserProvider } from '../../active-line/active-user.provider';
import { CustomerViewProvider } from '../../customer-view/customer-view.provider';
import { MassiveProfileProvider } from '../../segments/massive-profile.provider';
import { LineAvatarComponent } from '../line-avatar/line-avatar.component';
import { LineChange } from '../line-change';
import { LineSelectorItemViewModel } from '../line-selector-item.view-model';

/** One line of the line selector. The active one leads to its own page. */
@Component({
  selector: 'line-selector-item',
  imports: [LineAvatarComponent, PhoneNumberPipe, TruncatePipe],
  templateUrl: './line-selector-item.component.html',
  styleUrl: './line-selector-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineSelectorItemComponent {
  readonly lineSelectorItemViewModel = input(new LineSelectorItemViewModel());

  private readonly page = injectPage();
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly change = inject(LineChange);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly segments = inject(MassiveProfileProvider);
  private readonly links = inject(LinkNavigationProvider);
  private readonly logs = inject(LogsProvider);

  protected async onItemClicked(): Promise<void> {
    // Read once before the wait, so that the second check is about the line that was clicked even
    // if the input has changed since.
    const { itemSelected, customerViewService } = this.lineSelectorItemViewModel();
    if (!itemSelected || !this.isAtRestOn(customerViewService.id)) return;
    const document = this.customerView.getDocId();
    const phoneNumber = this.activeUser.getPhoneNumber();
    const segments = await this.segments.getAllCustomerSegmentsOrdered(document, phoneNumber);
    // Loading the segments takes time in which another line may be chosen; number and segments
    // would then belong to the former one.
    if (!this.isAtRestOn(customerViewService.id)) return;
    await this.links
      .navigateToPageId(this.activeUser.getCmsProfile(), phoneNumber, segments, CmsPageId.MY_LINE, this.page.stack)
      .catch(() => this.logs.errorLog('LineSelectorItemComponent', 'go to link ko'));
  }

  /** While a line is on its way, or once the customer has moved on, the page would be about another line. */
  private isAtRestOn(serviceId: string): boolean {
    // Both are needed. While a landline replaces a mobile line, the mobile one is still active but
    // the selector already stands on the landline; after a link, the active line may have moved
    // while the selector has not.
    return serviceId === this.activeUser.getCustomerService().id && serviceId === this.change.serviceId();
  }
}
