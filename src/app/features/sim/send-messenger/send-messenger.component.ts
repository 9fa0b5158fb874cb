import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { DeliverySiteType } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { ReplacementHeadComponent } from '../replacement/replacement-head.component';
import { SimHolderProvider } from '../replacement/sim-holder.provider';
import {
  REPLACEMENT_STEPS,
  SMStorageDataModel,
  SimHolder,
  SimManagementConstants,
  recordFor,
  simReplacementFlow,
} from '../replacement/sim-replacement';
import { injectSimNotice } from '../sim-notice';
import { SendMessengerCmsModel } from './send-messenger.cms-model';

/** The third step for customers who have no choice: a courier brings the card to their address. */
@Component({
  selector: 'send-messenger',
  imports: [BlockFrameComponent, ReplacementHeadComponent, StepFrameComponent, StepLostComponent],
  templateUrl: './send-messenger.component.html',
  styleUrl: '../sim.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SendMessengerComponent {
  protected readonly cms = injectCmsModule(new SendMessengerCmsModel());
  private readonly flow = injectFlow(simReplacementFlow);
  protected readonly record = recordFor(SimManagementConstants.formatPhysicalSim, this.flow.record());
  private readonly holders = inject(SimHolderProvider);
  private readonly notify = injectSimNotice();
  private readonly openLink = injectOpenLink();

  protected readonly totalSteps = REPLACEMENT_STEPS;
  protected readonly customer = blockData(async () => this.record && this.load(this.record));

  protected showMoreInfo(): void {
    const { literalAlertTitle, htmlBody, literalAlertOkButton } = this.cms;
    this.notify({ title: literalAlertTitle, message: htmlBody, button: literalAlertOkButton });
  }

  private async load({ line }: SMStorageDataModel) {
    const { holder, home } = await this.holders.forCard(line);
    return { holder, address: home.getStringAddress() };
  }

  protected goNextStep(holder: SimHolder, address: string): void {
    const delivery = {
      sendTypeName: DeliverySiteType.MENSAJERO,
      sendType: '',
      totalCost: this.cms.literalCost,
      address,
    };
    this.flow.update({ holder, delivery });
    void this.openLink(this.cms.linkConfirmData);
  }
}
