import { OrderContact } from '@app/domain/orders/product-order/order-modifications';
import { normaliseDocument, validateNie, validateNif } from '@app/shell/format/documents';
import { isValidPhoneNumber } from '@app/shell/format/phones';

export const PASSPORT = 'PASAPORTE';

/** Each is how the CMS keys of its alert begin. */
type ContactFault = 'required' | 'documentFormatError' | 'phoneFormatError';

/** What was typed, as the backend takes it. A passport has no form to be put into. */
export function normaliseContact(typed: OrderContact): OrderContact {
  const document = typed.documentNumber.trim().toUpperCase();
  const hasForm = document && typed.documentType && typed.documentType !== PASSPORT;
  return {
    name: typed.name.trim(),
    surname: typed.surname.trim(),
    phoneNumber: typed.phoneNumber.trim(),
    documentType: typed.documentType,
    documentNumber: hasForm ? normaliseDocument(document) : document,
  };
}

export function faultsOf(contact: OrderContact): ContactFault[] {
  if (Object.values(contact).includes('')) return ['required'];
  const { documentType, documentNumber, phoneNumber } = contact;
  const validate = documentType === 'NIE' ? validateNie : validateNif;
  const faults: ContactFault[] = [];
  if (documentType !== PASSPORT && !validate(documentNumber)) faults.push('documentFormatError');
  if (!isValidPhoneNumber(phoneNumber)) faults.push('phoneFormatError');
  return faults;
}
