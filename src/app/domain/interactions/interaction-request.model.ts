import { EmailContactModel, TelephoneNumberModel } from '@app/customer/customer-view/contact-media.model';
import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** An interaction to record: `new InteractionRequestModel({ name: 'CUSTOMER_CONTACT', reason: 'Acepta' })`. */
export class InteractionRequestModel {
  id = '';
  name = '';
  reason = '';
  reasonDetail = '';
  status = '';
  description = '';
  startDate = '';
  endDate = '';
  wzqReasonSubdetail = '';
  wzqConclusion = '';
  wzqAccion = '';
  wzqProduct = '';
  telephoneNumber: TelephoneNumberModel[] = [];
  postalContact: PostalContactModel[] = [];
  emailContact: EmailContactModel[] = [];
  relatedParty: { id: string; customer: string }[] = [];
  /** The line that it is about. */
  relatedPublicKey?: { id: string; name: string };
  /** The earlier interactions that it is about. */
  relatedEntity: { id: string }[] = [];

  constructor(fields: Partial<Omit<InteractionRequestModel, 'toJson'>> = {}) {
    Object.assign(this, fields);
  }

  /** Every field under its own name, but for empty texts and lists. */
  toJson(): JsonRecord {
    const fields = {
      ...this,
      telephoneNumber: this.telephoneNumber.map((telephone) => telephone.toJson()),
      postalContact: this.postalContact.map((address) => address.toJson()),
      emailContact: this.emailContact.map((email) => email.toJson()),
    };
    return Object.fromEntries(
      Object.entries(fields).filter(([, value]) => (Array.isArray(value) ? value.length : value)),
    );
  }
}

/** What a customer says about a page. The first post creates the interaction; one with its `id` completes it. */
export interface FeedBackRequest {
  id?: string;
  reason: string;
  reasonDetail?: string;
  /** The page's path. */
  wzqReasonSubdetail: string;
  wzqAccion?: string;
}

/** Why a customer leaves. */
export interface UnsubscribeReason {
  reason: string;
  reasonDetail?: string;
  /** The operator that they go to. */
  wzqMarca?: string;
  /** The price that they were offered there. */
  wzqReasonSubdetail?: string;
}
