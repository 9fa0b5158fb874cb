import { LoginIdType } from '@app/shell/session/login-id-type';
import { PostalContactModel } from '../postal-contact/postal-contact.model';
import { CvCustomerModel, CvIndividualModel, CvOrganizationModel } from './customer-view.model';

/** Who the customer is and how to reach them. */
export class CustomerPersonalDataModel {
  constructor(
    readonly documentId = '',
    readonly documentType = '',
    readonly name = '',
    readonly surname = '',
    readonly email = '',
    readonly phoneNumber = '',
    readonly postalContact = new PostalContactModel(),
  ) {}

  getFullName(): string {
    return `${this.name} ${this.surname}`;
  }
}

/** The company for those who sign in with a company's document, else the person. */
export const holderOf = (customer: CvCustomerModel, loginType: LoginIdType): CvIndividualModel | CvOrganizationModel =>
  loginType === LoginIdType.CIF ? customer.organization : customer.individual;

export function personalDataOf(customer: CvCustomerModel, loginType: LoginIdType): CustomerPersonalDataModel {
  const holder = holderOf(customer, loginType);
  const [name, surname] =
    holder instanceof CvOrganizationModel ? [holder.tradingName, ' '] : [holder.firstName, holder.lastName];
  return new CustomerPersonalDataModel(
    holder.id,
    holder.wzqIDtype,
    name,
    surname,
    mainEmailOf(customer),
    contactPhoneOf(customer),
    postalContactOf(customer),
  );
}

export const mainEmailOf = ({ emailContact, individual, relatedParty }: CvCustomerModel): string =>
  emailContact.getFirstEmail().eMailAddress ||
  individual.emailContact.getFirstEmail().eMailAddress ||
  emailContact.getMainEmail(relatedParty.getMainRelatedParty().id).eMailAddress;

function contactPhoneOf({ telephoneNumber, individual, relatedParty }: CvCustomerModel): string {
  const principal = relatedParty.getAllRelatedPartys().find((party) => party.role.toLowerCase() === 'principal');
  return (
    telephoneNumber.getPreferredNumber() ||
    individual.telephoneNumber ||
    principal?.referredType.telephoneNumber.getPreferredNumber() ||
    ''
  );
}

function postalContactOf(customer: CvCustomerModel): PostalContactModel {
  const { individual, postalContact, relatedParty, billingAccount } = customer;
  const candidates = [
    individual.postalContact,
    postalContact.getMainPostalContact(relatedParty.getMainRelatedParty().id),
  ];
  return (
    candidates.find((contact) => contact.id) ??
    billingAccount[0]?.billingAddress.getFirstPostalContact() ??
    new PostalContactModel()
  );
}
