import { Injectable, inject } from '@angular/core';
import { CustomerViewDataProvider } from '@app/customer/customer-view/customer-view.data-provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { readNumber } from '@app/shell/json/read-json';
import { environment } from '@env';
import { CaCartItemGroupModel } from './cart.model';
import { CommercialActModel } from './commercial-act.model';

/** The technical users under which the CRM files what is sold here. */
export enum CrmUserId {
  RATES = '171794',
  TV = '413516',
}

export interface ActContents {
  /** The line that the screen was opened for. */
  phoneNumber: string;
  userId: CrmUserId;
  cart: CaCartItemGroupModel[];
  /** "autogestion", unless a sale is filed under the customer's document, or under no one (""). */
  login?: string;
  /** False for an act that names the holder by their document alone. */
  withNames?: boolean;
}

/** All of a commercial act that doesn't depend on what is sold. */
@Injectable({ providedIn: 'root' })
export class CommercialActEnvelope {
  private readonly customer = inject(CustomerViewProvider);
  private readonly view = inject(CustomerViewDataProvider);

  /** An "Open" act of the signed-in customer, whose data must be loaded. */
  wrap({ phoneNumber, userId, cart, login = 'autogestion', withNames = true }: ActContents): CommercialActModel {
    const document = this.customer.getDocIdWithoutDash();
    const documentType = this.customer.getWzqIDtype();
    const { wzqIDtype, firstName, lastName } = this.view.getRootSessionModel().customer.individual;
    return {
      processSystem: 'CRM',
      login,
      status: 'Open',
      public_id_type: documentType,
      public_id: document,
      channel: environment.env.browserMode ? 'MOVILIZADO' : 'APP',
      external_system: 'Microservicios',
      ac_product_order: {
        contactMedium: [{ id: document, type: 'document number' }],
        cartItem: cart,
        customer: { id: document, status: 'CLIENTE ACTIVO' },
      },
      ac_customer_management: {
        id: readNumber(this.customer.getCustomerId()),
        status: 'logged',
        telephoneNumber: [{ type: 'principal', number: phoneNumber }],
        emailContact: [{ preferred: true, eMailAddress: this.customer.getMainCustomerEmail() }],
        individual: {
          id: document,
          ...(withNames ? { wzqIDtype, firstName, lastName } : { wzqIDtype: documentType }),
          characteristic: [{ name: 'idUsuario', value: userId }],
        },
      },
    };
  }
}
