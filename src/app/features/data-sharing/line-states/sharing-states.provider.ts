import { Injectable, inject } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { SvaState } from '@app/customer/line-services/line-service-request.model';
import { getIncompatiblePlanPhoneNumbers } from '@app/domain/orders/product-order/data-sharing-status';
import { ProductOrderStateQuery } from '@app/domain/orders/product-order/product-order-get.data-provider';
import { ProductOrderResponseModel } from '@app/domain/orders/product-order/product-order.model';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { SharingState, readSharingStates } from './sharing-state.model';

/** Which of the customer's mobiles take part in data sharing. The states are never kept: each read asks anew. */
@Injectable({ providedIn: 'root' })
export class SharingStatesProvider {
  private readonly orders = inject(ProductOrderProvider);
  private readonly customer = inject(CustomerViewProvider);

  async getState(line: BlockLine): Promise<SharingState> {
    return readSharingStates(await this.ask(line, [line.phoneNumber]), [line.phoneNumber])[0];
  }

  /** In doubt it is: the pages of data sharing then tell what is wrong. */
  async hasCompatiblePlan(line: BlockLine): Promise<boolean> {
    const answer = await this.ask(line, [line.phoneNumber]).catch(() => undefined);
    return answer?.error.code !== 0 || !getIncompatiblePlanPhoneNumbers(answer).includes(line.phoneNumber);
  }

  /** Of the mobiles of all accounts, in the order of the customer view. */
  async getAllStates(line: BlockLine): Promise<SharingState[]> {
    await this.customer.getData();
    const phoneNumbers = this.customer.getAllTelephoneNumbersMobiles();
    if (!phoneNumbers.length) return [];
    const answer = await this.ask(line, phoneNumbers);
    // One without an error part has code 200, and knows of no line.
    if (answer.error.code !== 0) throw answer.error;
    return readSharingStates(answer, phoneNumbers);
  }

  /** The numbers of the customer's other lines that may receive data from this one. */
  async getReceivers(line: BlockLine): Promise<string[]> {
    const states = await this.getAllStates(line);
    return states
      .filter(({ isOn, phoneNumber }) => isOn && phoneNumber !== line.phoneNumber)
      .map(({ phoneNumber }) => phoneNumber);
  }

  /** One order for all the numbers, placed on the account of `line`. */
  async setSharing({ accountId }: BlockLine, phoneNumbers: readonly string[], isOn: boolean): Promise<void> {
    await this.customer.getData();
    const action = isOn ? SvaState.ALTA : SvaState.BAJA;
    await this.orders.postTransferDataStatus(this.customer.getDocIdWithoutDash(), accountId, action, phoneNumbers);
  }

  private async ask({ accountId }: BlockLine, phoneNumbers: readonly string[]): Promise<ProductOrderResponseModel> {
    await this.customer.getData();
    const query = ProductOrderStateQuery.DATA_TRANSFER_STATE;
    return this.orders.getDataTransferServiceStatus(
      accountId,
      this.customer.getDocIdWithoutDash(),
      query,
      phoneNumbers,
    );
  }
}
