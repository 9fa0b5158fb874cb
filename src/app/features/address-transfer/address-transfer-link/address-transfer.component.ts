/*
 * Shows the link into the move only when it can be settled which landline is meant, and on a tap
 * settles it. The customer's landlines and the likeliest of them are worked out once, as the block
 * is created. A tap takes the likeliest or asks with an alert, and both ways end in the same step,
 * which refuses ADSL or opens the search page.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectLine } from '@app/customer/active-line/block-line';
import { LinkPlatformComponent } from '@app/domain/links/link-platform/link-platform.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { DomiqaProvider, LandLineServiceItem, landlinesFor } from '../domiqa.provider';
import { AddressTransferLinkCmsModel } from './address-transfer-link.cms-model';

/** The way into the move: settles which landline it is for. */
@Component({
  selector: 'address-transfer-link',
  imports: [LinkPlatformComponent],
  template: `
    @if (isOffered) {
      <link-platform (tapped)="start()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressTransferComponent {
  private readonly cms = injectCmsModule(new AddressTransferLinkCmsModel());
  private readonly domiqa = inject(DomiqaProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly openLink = injectOpenLink();
  private readonly landlines = this.domiqa.checkLandLines(this.cms.arrayTiposAdsl);
  private readonly likely = landlinesFor(injectLine(), this.landlines).at(0);

  /**
   * With several landlines the setting must be exactly 'true' or 'false'. An empty or other text
   * hides the link.
   */
  protected readonly isOffered =
    this.landlines.length === 1 ||
    (this.landlines.length > 1 && ['true', 'false'].includes(this.cms.showLandLineSelector));

  protected start(): void {
    const { landlines, likely, cms } = this;
    if (landlines.length === 1 || cms.showLandLineSelector !== 'true') return this.onLandlineSelected(likely);
    // The alert gives back a number, so `numbers` must keep the order of `landlines` for the index
    // to find the right one.
    const numbers = landlines.map(({ phoneNumber }) => phoneNumber);
    this.alerts.presentAlertWhitListOptions(
      cms.selectorPupUpTitle,
      undefined,
      cms.selectorPupUpButton,
      numbers,
      likely?.phoneNumber ?? numbers[0],
      () => this.onLandlineSelected(landlines[numbers.indexOf(this.alerts.getOptionSelected())]),
    );
  }

  /** The search page is about the landline. Without one it says why there will be no move. */
  private onLandlineSelected(landline: LandLineServiceItem | undefined): void {
    const { cms } = this;
    if (landline?.isADSL) {
      const texts = { title: cms.textoPupUp_title, message: cms.textoPupUp_subtitle, button: cms.textoPupUp_close };
      void this.domiqa.refuse({ ...texts, imageUrl: cms.imageIlustracionPopUp.url });
    } else {
      // An undefined landline also comes here, and the link then carries no line.
      void this.openLink(cms.cmsLinkTrasladoDomicilio.with({ line: landline?.line }));
    }
  }
}
