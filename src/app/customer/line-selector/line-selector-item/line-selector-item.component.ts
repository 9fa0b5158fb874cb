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
  private readonly customerView = inject(CustomerViewProvider);
  private readonly segments = inject(MassiveProfileProvider);
  private readonly links = inject(LinkNavigationProvider);
  private readonly logs = inject(LogsProvider);

  protected async onItemClicked(): Promise<void> {
    const { itemSelected, customerViewService } = this.lineSelectorItemViewModel();
    // A line in the middle may still be on its way: its page would be the former line's.
    if (!itemSelected || customerViewService.id !== this.activeUser.getCustomerService().id) return;
    const document = this.customerView.getDocId();
    const phoneNumber = this.activeUser.getPhoneNumber();
    const segments = await this.segments.getAllCustomerSegmentsOrdered(document, phoneNumber);
    await this.links
      .navigateToPageId(this.activeUser.getCmsProfile(), phoneNumber, segments, CmsPageId.MY_LINE, this.page.stack)
      .catch(() => this.logs.errorLog('LineSelectorItemComponent', 'go to link ko'));
  }
}
