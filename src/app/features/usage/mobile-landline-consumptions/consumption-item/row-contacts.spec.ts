import { TestBed } from '@angular/core/testing';
import { ContactModel } from '@app/customer/contacts/contact.model';
import { CustomizedContactsProvider } from '@app/customer/contacts/customized-contacts.provider';
import { setEnvironment } from '@testing/environment';
import { injectRowContacts } from './row-contacts';

it('keeps the names of the list on screen when those of a former one come last', async () => {
  setEnvironment({ env: { browserMode: false } });
  const answers: (() => void)[] = [];
  const getCustomerContactsCustomized = ([{ msisdn }]: ContactModel[]) =>
    new Promise((resolve) => answers.push(() => resolve([new ContactModel(msisdn, '', `Nombre de ${msisdn}`)])));
  TestBed.configureTestingModule({
    providers: [{ provide: CustomizedContactsProvider, useValue: { getCustomerContactsCustomized } }],
  });
  const contacts = TestBed.runInInjectionContext(injectRowContacts);
  const lookedUp = ['1', '2'].map((number) => contacts.lookUp([number]));
  answers.reverse().forEach((answer) => answer());
  await Promise.all(lookedUp);
  expect(contacts.byNumber().get('2')?.name).toBe('Nombre de 2');
});
