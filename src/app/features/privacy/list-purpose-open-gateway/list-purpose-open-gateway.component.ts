/*
 * Lists the purposes of the catalogue for one mobile line and leads on to the applications of the
 * purpose tapped. The lines are read twice, from what is known at construction and again once the
 * customer's data has arrived, and a line already chosen survives the second reading. Without a
 * mobile line the catalogue isn't asked and the block counts as empty. The line is kept without
 * blanks and formatted where it is shown or handed on.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { formatLastNine, isLandLine } from '@app/shell/format/phones';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { CatalogPurpouseProvider } from '../network-consents/catalog-purpouse.provider';
import { PurposeModel, purposeParam } from '../network-consents/purpose.model';
import { injectTellFailedRead } from '../network-consents/tell-failed-read';
import { LineSelectedComponent } from './line-selected.component';
import { ListPurposeOpenGatewayCmsModel } from './list-purpose-open-gateway.cms-model';

/** What outside applications may ask the network for, and the choice of the mobile line that it is about. */
@Component({
  selector: 'list-purpose-open-gateway',
  imports: [BlockFrameComponent, IconComponent, LineSelectedComponent, ModuleBodyHtmlComponent],
  templateUrl: './list-purpose-open-gateway.component.html',
  styleUrl: './list-purpose-open-gateway.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListConsentsOpenGatewayComponent {
  protected readonly cms = injectCmsModule(new ListPurposeOpenGatewayCmsModel());
  protected readonly openLink = injectOpenLink();
  private readonly customer = inject(CustomerViewProvider);
  private readonly catalogue = inject(CatalogPurpouseProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly activeUser = inject(ActiveUserProvider);

  protected readonly listMobiles = signal<string[]>([]);
  /**
   * Without blanks; "" as long as no mobile line is known.
   */
  protected readonly line = signal('');
  protected readonly purposes = blockData(() => this.load(), {
    onFailure: injectTellFailedRead(this.cms.titleMsgError, this.cms.messageError),
    isEmpty: (purposes) => !purposes.length,
  });

  constructor() {
    // At once, so that the line's card is in the first picture.
    this.readLines();
  }

  protected openListLines(): void {
    const { literalSelectLines: title, literalButtonSelectLines: button } = this.cms;
    // The options are formatted numbers, so the blanks have to go before the choice is stored:
    // "600 000 001" becomes "600000001". The purposes stay as they are, being the same for every
    // line.
    const choose = () => this.line.set(this.alerts.getOptionSelected().replaceAll(' ', ''));
    this.alerts.presentAlertWhitListOptions(
      title,
      undefined,
      button,
      this.listMobiles().map(formatLastNine),
      formatLastNine(this.line()),
      choose,
    );
  }

  protected goToListApplications(purpose: PurposeModel): void {
    // Formatted for the next page, which shows it as it is and strips the blanks for its requests.
    const msisdn = formatLastNine(this.line());
    void this.openLink(
      this.cms.cmsLinkListApplicationsByPurpose,
      give(SharedNavParamKey.lineOpenGatewey, msisdn),
      give(purposeParam, { msisdn, purpose }),
    );
  }

  /**
   * Waits for the customer's data before it decides whether there is a mobile line. Without one it
   * resolves with an empty list, so the customer sees the empty text and not a failure.
   */
  private async load(): Promise<PurposeModel[]> {
    await this.customer.getData();
    this.readLines();
    return this.line() ? this.catalogue.getData() : [];
  }

  private readLines(): void {
    const mobiles = this.customer.getAllTelephoneNumbersMobiles();
    const active = this.activeUser.getPhoneNumber();
    this.listMobiles.set(mobiles);
    // An earlier choice wins, then the active line unless it is a landline, then the first mobile,
    // then "". With 910000000 active and 600000001 as the first mobile, the result is 600000001.
    // Keeping the earlier choice is what makes it harmless to call this again after the load.
    this.line.update((chosen) => chosen || (active && !isLandLine(active) ? active : (mobiles[0] ?? '')));
  }
}
