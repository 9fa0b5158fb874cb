import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { cancelPortabilityParam } from '@app/domain/orders/product-order/order-params';
import { ProductOrderModel } from '@app/domain/orders/product-order/product-order.model';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { formatDate } from '@app/shell/format/dates';
import { DecimalCommaPipe } from '@app/shell/format/decimal-comma.pipe';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { getPhoneTypeByPhoneNumber } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { isUnanswered } from '@app/shell/http/refusal';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { OrderFrameComponent } from '../order-frame.component';
import { injectOrderToChange } from '../order-to-change';
import { CancelPortabilityCmsModel } from './cancel-portability.cms-model';

let count = 0;

const comma = new DecimalCommaPipe();

/** Calls off the porting of a number, as long as its deadline is ahead or still open. */
@Component({
  selector: 'cancel-portability',
  imports: [AlertWarningNewComponent, DecimalCommaPipe, OrderFrameComponent, PhoneNumberPipe],
  templateUrl: './cancel-portability.component.html',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CancelPortabilityComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new CancelPortabilityCmsModel());
  private readonly customer = inject(CustomerViewProvider);
  private readonly interactions = inject(InteractionProvider);
  private readonly orders = inject(ProductOrderProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly bus = inject(EventBus);
  private readonly closePage = injectClosePage();
  protected readonly change = injectChange({ once: true });
  protected readonly penaltyId = `portability-penalty-${++count}`;

  private readonly orderId = injectPageParam(cancelPortabilityParam);
  protected readonly data = injectOrderToChange(
    this.orderId ? { orderId: this.orderId, devicesIds: [], devicesProductIds: [] } : undefined,
  );

  protected readonly view = computed(() => {
    const order = this.data?.value()?.order;
    if (!order) return undefined;
    const { name, surname, documentId } = this.customer.getCustomerPersonalData();
    const { deadlineDate } = order;
    return {
      order,
      name: `${name} ${surname}`.trim() || '-',
      id: documentId || '-',
      portabilityDate: order.expectedCompletionDate || 'Sin fecha confirmada',
      deadlineCancellation: formatDate(deadlineDate) || order.deadline.date || 'Sin confirmar',
      isClosed: !!deadlineDate && deadlineDate < new Date(),
    };
  });

  protected async cancelPortability({ id, phoneNumber, penaltyAmount }: ProductOrderModel): Promise<void> {
    const { cms } = this;
    const cost = penaltyAmount && `<p>${cms.inputTitle6}: <b>${escapeHtml(comma.transform(penaltyAmount))}</b></p>`;
    // With these codes there is nothing left to try.
    const finalWords = new Map<number | undefined, string>([
      [1262, cms.alertSubtitle1262],
      [1356, cms.alertSubtitle1356],
    ]);
    let isSettled = false;
    const settle = () => {
      isSettled = true;
      this.orders.cleanAll();
      this.bus.publish(AppEvents.modifyOrderData);
    };
    const lineType = getPhoneTypeByPhoneNumber(phoneNumber);
    await this.change.run({
      ask: {
        title: '¿Cancelamos la portabilidad?',
        message: `<p>Anularemos este pedido y tu número se quedará con tu operador actual.</p>${cost}`,
        yes: 'Sí, cancelar la portabilidad',
        no: 'Ahora no',
      },
      send: () => this.interactions.postCancel(id, phoneNumber || '-', lineType, 'CANCEL_ORDER'),
      waitText: cms.literalLoadingSpinner,
      onDone: settle,
      done: { title: cms.alertTitle, message: cms.alertSubtitle },
      failed: (code, failure) => {
        // What became of it stands in the list of the orders.
        if (isUnanswered(failure)) settle();
        if (!finalWords.has(code)) return { title: cms.alertTitleError, message: cms.alertSubtitleError };
        settle();
        return { kind: 'info', title: cms.alertTitle1262, message: finalWords.get(code) };
      },
    });
    if (isSettled) await this.closePage();
  }

  protected async closedPortability(): Promise<void> {
    await this.alerts.tell({ kind: 'info', title: this.cms.literalTitleClosed, message: this.cms.literalClosed });
    await this.closePage();
  }
}
