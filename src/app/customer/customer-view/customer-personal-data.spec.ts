import { LoginIdType } from '@app/shell/session/login-id-type';
import { customerViewJson } from '@testing/customer-view';
import { personalDataOf } from './customer-personal-data';
import { CustomerViewRootModel } from './customer-view.model';

const read = (customer: object, loginType = LoginIdType.NIF_NIE) =>
  personalDataOf(new CustomerViewRootModel(customerViewJson({ customer })).customer, loginType);

describe('personal data', () => {
  it('is that of the company for a company', () => {
    const company = read({ organization: { id: 'B-1', wzqIDtype: 'CIF', tradingName: 'Ruiz SL' } }, LoginIdType.CIF);
    expect([company.documentId, company.documentType, company.getFullName()]).toEqual(['B-1', 'CIF', 'Ruiz SL  ']);
  });

  const party = (role: string, number = '') => ({
    relatedParty: [{ id: 'R1', role, referredType: { telephoneNumber: [{ number }] } }],
  });
  const phones: [from: string, customer: object, phone: string][] = [
    ['the customer', { telephoneNumber: [{ number: '' }, { number: '1' }], individual: { telephoneNumber: '2' } }, '1'],
    ['the person', { telephoneNumber: [], individual: { telephoneNumber: '2' }, ...party('principal', '3') }, '2'],
    ['the main party in any letters', { individual: {}, ...party('Principal', '3') }, '3'],
    ['nobody else', { individual: {}, ...party('PRINCIPAL 2', '3') }, ''],
  ];
  it.each(phones)('takes the phone of %s', (_from, customer, phone) => {
    expect(read(customer).phoneNumber).toBe(phone);
  });

  const emails: [from: string, customer: object, email: string][] = [
    ['the customer', { emailContact: [{ eMailAddress: 'a@b.es' }], individual: {} }, 'a@b.es'],
    ['the person', { individual: { emailContact: [{ eMailAddress: 'c@d.es' }] } }, 'c@d.es'],
    [
      'the main party',
      { emailContact: [{ id: 'R0' }, { id: 'R1', eMailAddress: 'e@f.es' }], ...party('TITULAR PRINCIPAL') },
      'e@f.es',
    ],
    ['nobody', { individual: {} }, ''],
  ];
  it.each(emails)('takes the e-mail of %s', (_from, customer, email) => {
    expect(read(customer).email).toBe(email);
  });

  it('takes the first address that has an id, else that of the first account', () => {
    const billingAccount = [{ id: 'A1', billingAddress: [{ id: 'BILL' }] }];
    const postalContact = [{ id: 'R0' }, { id: 'R1' }];
    const individual = { postalContact: { streetName: 'MAYOR' } };
    expect(read({ individual: { postalContact: { id: 'OWN' } }, billingAccount }).postalContact.id).toBe('OWN');
    expect(read({ individual, postalContact, billingAccount, ...party('PRINCIPAL') }).postalContact.id).toBe('R1');
    expect(read({ individual, postalContact, billingAccount }).postalContact.id).toBe('BILL');
    expect(read({ individual, billingAccount: [] }).postalContact.getStringAddress()).toBe('');
  });
});
