import { Injectable, inject } from '@angular/core';
import { CustomerViewDataProvider } from '../customer-view/customer-view.data-provider';

const PREVENTION_NON_PAYMENT = 'PREVENCION_IMPAGO';
const blockingStates = ['VENTA_DE_CARTERA', 'IMPAGO', 'RIESGO_IMPAGO', 'FRAUDE', 'HOTLINE', PREVENTION_NON_PAYMENT];

/** Whether unpaid bills or the like keep the customer from changing services. */
@Injectable({ providedIn: 'root' })
export class CustomerViewPaymentStateProvider {
  private readonly data = inject(CustomerViewDataProvider);

  getPayMentStateValue(): string {
    const { customerCharacteristic } = this.data.getRootSessionModel().customer;
    return customerCharacteristic.getCharacteristicByName('ESTADO_COBRO')?.value ?? '';
  }

  /** True when the customer may change nothing. */
  checkPaymentStatus(): boolean {
    return blockingStates.includes(this.getPayMentStateValue());
  }

  /** Customers about to fall behind call another number than those who have. */
  selectedNumberContact(whenPrevention: string, otherwise: string): string {
    return this.getPayMentStateValue() === PREVENTION_NON_PAYMENT ? whenPrevention : otherwise;
  }
}
