import { Injectable, inject } from '@angular/core';
import { ResourceClient } from '@app/shell/http/resource-client';
import { COMMUNICATION, COMMUNICATION_ID } from '@app/shell/http/resource-paths';
import { withoutEmpty } from '@app/shell/json/without-empty';

const INVOICE_TEMPLATE = 'J1003600';
const INVITATION_TEMPLATE = 'J1008502';

/** One value of a template. */
type EmailParameterModel = Record<string, string>;

interface SendNotificationRequestModel {
  idNotification: string;
  docNumber: string;
  /** Without it the e-mail goes to the customer's own address. */
  emailTo?: string;
  emailMdwParameters: EmailParameterModel[];
  emailRelayParameters?: EmailParameterModel[];
}

const parameter = (name: string, value: string): EmailParameterModel => withoutEmpty({ name, value });

/** E-mails that the backend writes from its templates. Each rejects unless it was accepted. */
@Injectable({ providedIn: 'root' })
export class CommunicationProvider {
  private readonly resource = inject(ResourceClient);

  postSendInvoiceByEmail(docNumber: string, billId: string): Promise<void> {
    return this.post({
      idNotification: INVOICE_TEMPLATE,
      docNumber,
      emailMdwParameters: [parameter('NOMBRE', '{}')],
      emailRelayParameters: [parameter('bill', billId)],
    });
  }

  /** Document and phone number are those of the customer who invites. */
  postSendInvitationByEmail(emailTo: string, docNumber: string, phoneNumber: string): Promise<void> {
    return this.post({
      idNotification: INVITATION_TEMPLATE,
      docNumber,
      emailTo,
      emailMdwParameters: [parameter('DOC IDENTIFICATIVO', docNumber), parameter('TELEFONO SERVICIO', phoneNumber)],
    });
  }

  private post(body: SendNotificationRequestModel): Promise<void> {
    return this.resource.post({
      serviceId: COMMUNICATION_ID,
      path: `${COMMUNICATION}communications/sendNotifications`,
      body,
      timeout: 15000,
      mayBeText: 'words',
    });
  }
}
