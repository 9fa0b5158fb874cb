import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { LinkPlatformComponent } from '@app/domain/links/link-platform/link-platform.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { DomiqaProvider, LandLineServiceItem, activeOf } from '../domiqa.provider';
import { transferFlow } from '../transfer-of-address.model';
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
  private readonly flow = injectFlow(transferFlow);
  private readonly openLink = injectOpenLink();
  private readonly landlines = this.domiqa.checkLandLines(this.cms.arrayTiposAdsl);

  protected readonly isOffered =
    this.landlines.length === 1 ||
    (this.landlines.length > 1 && ['true', 'false'].includes(this.cms.showLandLineSelector));

  protected start(): void {
    const { landlines, cms } = this;
    if (landlines.length === 1 || cms.showLandLineSelector !== 'true')
      return this.onLandlineSelected(activeOf(landlines));
    const numbers = landlines.map(({ phoneNumber }) => phoneNumber);
    this.alerts.presentAlertWhitListOptions(
      cms.selectorPupUpTitle,
      undefined,
      cms.selectorPupUpButton,
      numbers,
      numbers[0],
      () => this.onLandlineSelected(landlines[numbers.indexOf(this.alerts.getOptionSelected())]),
    );
  }

  private onLandlineSelected(landline: LandLineServiceItem | undefined): void {
    const { cms } = this;
    if (landline?.isADSL) {
      const texts = { title: cms.textoPupUp_title, message: cms.textoPupUp_subtitle, button: cms.textoPupUp_close };
      void this.domiqa.refuse({ ...texts, imageUrl: cms.imageIlustracionPopUp.url });
    } else if (landline) {
      this.flow.beginAbove(this.domiqa.startTransfer(landline));
      void this.openLink(cms.cmsLinkTrasladoDomicilio);
    }
  }
}
