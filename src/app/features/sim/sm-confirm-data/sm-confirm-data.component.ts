/*
 * Shows what is about to be ordered and sends the order once the customer confirms. The flow's
 * record is read at construction, and the cost and the delivery method are worked out from it.
 * `dataConfirm` turns the record and its holder into a request and hands it to the change, which
 * gets the texts for waiting, success and failure. After a success the holder leaves the flow and
 * the flow is finished; after a refusal the flow stays as it was.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { DeliverySiteType } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { injectChange } from '@app/shell/change/change';
import { withReason } from '@app/shell/change/refusal-reason';
import { formatDate } from '@app/shell/format/dates';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { escapeHtml } from '@app/shell/format/texts';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { ReplacementHeadComponent } from '../replacement/replacement-head.component';
import {
  REPLACEMENT_STEPS,
  SMStorageDataModel,
  SimDelivery,
  SimHolder,
  createPostRequest,
  simReplacementFlow,
} from '../replacement/sim-replacement';
import { SmConfirmCmsModel } from './sm-confirm-data.cms-model';

/**
 * The failure code that `dataConfirm` tells apart from the rest: the line already has a
 * replacement under way.
 */
const REPLACEMENT_IN_PROGRESS = 1164;

/**
 * No delivery means an eSIM, whose cost is a CMS text by itself. A card's cost arrives in
 * parentheses from the delivery step, so "(Consultar)" becomes "Consultar" here. The result is
 * markup, which is why the amount is escaped, while the CMS texts go in as they are.
 */
function formatPrice(cms: SmConfirmCmsModel, delivery?: SimDelivery): string {
  if (!delivery) return cms.literalTotalCostESIM;
  const amount = escapeHtml(delivery.totalCost.replace(/[()]/g, ''));
  return `${cms.literalTotalCostSIM} <b>${amount}</b><br><small>${cms.literalIVA}</small>`;
}

/** The last step of a replacement: the summary, and the order. */
@Component({
  selector: 'sm-confirm-data',
  imports: [ModuleBodyHtmlComponent, PhoneNumberPipe, ReplacementHeadComponent, StepFrameComponent, StepLostComponent],
  templateUrl: './sm-confirm-data.component.html',
  styleUrl: '../sim.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SMConfirmDataComponent {
  protected readonly cms = injectCmsModule(new SmConfirmCmsModel());
  protected readonly flow = injectFlow(simReplacementFlow);
  /** Taken once: what is ordered is what the customer has read. */
  protected readonly record = this.flow.record();
  protected readonly change = injectChange({ once: true });
  protected readonly editDeliveryMethod = injectClosePage();
  private readonly productOrders = inject(ProductOrderProvider);

  protected readonly totalSteps = REPLACEMENT_STEPS;
  /**
   * Fixed at construction, so the date shown doesn't change while the page stays open.
   */
  protected readonly date = formatDate(new Date());
  /**
   * Needs `cms` and `record` to be set already, so it has to stay below them.
   */
  protected readonly totalCost = formatPrice(this.cms, this.record?.delivery);

  /**
   * The name saved with the delivery wins. When it is empty the type decides: ESTAFETA reads as
   * the post office, and whatever else as the courier.
   */
  protected methodOf({ sendType, sendTypeName }: SimDelivery): string {
    const { literalByPostOffice, literalByCourier } = this.cms;
    return sendType || (sendTypeName === DeliverySiteType.ESTAFETA ? literalByPostOffice : literalByCourier);
  }

  /**
   * The holder is a parameter of its own because the record may lack one, and an order can't be
   * built without it.
   */
  protected async dataConfirm(record: SMStorageDataModel, holder: SimHolder): Promise<void> {
    const { cms } = this;
    const isDone = await this.change.run({
      // Passed as a function, so the request is built when the change sends it and not when the
      // button is pressed.
      send: () => this.productOrders.postDataByRequest(createPostRequest(record, holder)),
      waitText: cms.literalDataLoading,
      secondFactor: { operation: 'modifySim', checkMonoLine: true },
      // From here on no summary can be opened for this order again.
      onDone: () => this.flow.update({ holder: undefined }),
      done: {
        title: cms.literalAlertTitle,
        message: record.delivery ? cms.literalAlertMessageSIM : cms.literalAlertMessageESIM,
      },
      // For the code of a replacement in progress, the orders kept by the provider are dropped
      // before the message is built.
      failed: (code, failure) => {
        // Somebody else may have ordered it since the app last asked.
        if (code === REPLACEMENT_IN_PROGRESS) this.productOrders.cleanAll();
        // Code 1164 tells the customer that an order exists already; other codes get the general
        // text. Either way `withReason` receives the failure along with the message.
        const message = code === REPLACEMENT_IN_PROGRESS ? cms.literalAlertKoMessHasOrder : cms.literalAlertKoMessage;
        return withReason({ title: cms.literalAlertKoTitle, message }, failure);
      },
    });
    // Runs after `onDone` has cleared the holder. Without the check, a refused order would end the
    // flow too, and the customer would lose the choices made so far.
    if (isDone) await this.flow.finish();
  }
}
