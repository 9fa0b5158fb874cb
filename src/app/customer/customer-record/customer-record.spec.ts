/*
 * Runs the reading and the changing of the customer record against a fake HTTP backend, where each
 * test answers the requests by hand. It checks the addresses and bodies that are sent, which
 * answers count as failures, and that a change makes the next reading go to the server again. The
 * order within a test matters: a call is started first, its request is then found and flushed, and
 * only after that can its promise be awaited.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginDataModel } from '@app/signin/login-data/login-data.model';
import { useCustomerView } from '@testing/customer-view';
import { CustomerViewProvider } from '../customer-view/customer-view.provider';
import { PostalContactModel } from '../postal-contact/postal-contact.model';
import { CustomerManagementProvider } from './customer-management.provider';
import { WzqCustomerProvider } from './wzq-customer.provider';

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  useCustomerView();
  return {
    changes: TestBed.inject(CustomerManagementProvider),
    records: TestBed.inject(WzqCustomerProvider),
    server: TestBed.inject(HttpTestingController),
  };
}

/**
 * Looks for the slash after the resource's name, so it finds a reading whatever its query is, but
 * not the creation of an address, whose path ends at the name.
 */
const ofRecord = ({ url }: { url: string }) => url.includes('wzqCustomer/');
const ofChange = ({ method }: { method: string }) => method === 'PUT';

describe('customer record', () => {
  it('reads addresses and bank accounts', async () => {
    const { records, server } = setUp();
    const asked = records.getData('1-2-3');
    const request = server.expectOne(ofRecord);
    // Only the first dash is dropped: `1-2-3` is asked for as `12-3`.
    expect(request.request.url).toMatch(/wzqCustomer\/12-3\?brand=brivona$/);
    const account = { id: 'A1', name: 'Ana', paymentPlan: [{ bankAccount: { iban: 'ES1' } }] };
    request.flush({ customer: { id: '7', customerAccount: [account], postalContact: [{ id: 'P1' }] } });
    const answer = await asked;
    expect(records.getAllCustomerAccounts(answer).map(records.getIbanByCustomerAccount)).toEqual(['ES1']);
    expect(answer.customer.cvPostalContacts.getFirstPostalContact().id).toBe('P1');

    // Both readings use the key `12-3`, although their queries differ. What was kept from the
    // first has to go before a second request can be expected.
    records.cleanAll();
    void records.getData('1-2-3', 'ChangeBillingAddressComponent');
    expect(server.expectOne(ofRecord).request.url).toMatch(/wzqCustomer\/12-3\?queryType=direcciones$/);
  });

  it('asks again after an answer that reports a failure', async () => {
    const { records, server } = setUp();
    const asked = records.getData('1-2-3');
    // The HTTP status is 200 here, so the failure stands only in the body. It must not be kept as
    // an answer.
    server.expectOne(ofRecord).flush({ error: { code: 500 } });
    await expect(asked).rejects.toBeDefined();
    void records.getData('1-2-3');
    // This is the check itself: `expectOne` throws unless exactly one request matches.
    server.expectOne(ofRecord);
  });

  const individual = { id: 'D-1' };
  // The expected id is written as the address has it: the slash of `C/1` becomes `%2F`, while the
  // body keeps it as it is. In the bank account's case `FR00` gives way to `ES91`, the digits of
  // the account stay, and dashes part the groups.
  const bodies: [
    what: string,
    change: (provider: CustomerManagementProvider) => Promise<unknown>,
    id: string,
    body: object,
  ][] = [
    [
      'the e-mail address',
      (provider) => provider.putEmailData('C/1', 'D-1', 'a@b.es'),
      'C%2F1',
      { customer: { id: 'C/1', individual, name: 'EMAIL_CONTACT', emailContact: [{ eMailAddress: 'a@b.es' }] } },
    ],
    [
      'the phone number',
      (provider) => provider.putTelephoneNumber('D-1', '910000001'),
      'D-1',
      {
        customer: {
          id: 'D-1',
          individual,
          name: 'TELEFONO_CONTACTO',
          telephoneNumber: [{ number: '910000001', type: 'FIJO' }],
        },
      },
    ],
    [
      'the bank account, with check digits of its own',
      (provider) => provider.putBankAccountData('C', 'D-1', 'NIF', 'FR0021000418450200051332', 'A1'),
      'C',
      {
        customer: { id: 'C', individual: { ...individual, wzqIDtype: 'NIF' }, name: 'BANK_ACCOUNT' },
        billingAccount: { id: 'A1' },
        paymentMean: { bankAccount: { iban: 'ES91-2100-0418-45-0200051332' } },
      },
    ],
    [
      'the billing address',
      (provider) => provider.putAddressBillingAccountData('C', 'D-1', 'A1', 'P1'),
      'C',
      { customer: { id: 'C', individual, postalContact: [{ id: 'P1' }] }, billingAccount: { id: 'A1' } },
    ],
  ];
  it.each(bodies)('changes %s', async (_what, change, id, body) => {
    const { changes, server } = setUp();
    const changed = change(changes);
    const { request } = server.expectOne(ofChange);
    expect(request.url).toMatch(new RegExp(`brivona/customer\\?id=${id}$`));
    expect(request.body).toEqual(body);
    // The request is never answered, as only its address and body are compared, so awaiting the
    // promise would hang the test.
    void changed;
  });

  it('has everybody read the data again after a change', async () => {
    const { changes, records, server } = setUp();
    const read = records.getData('D-1');
    // A body without an error part counts as a success, so this empty record is a valid answer to
    // keep.
    server.expectOne(ofRecord).flush({});
    await read;
    const changed = changes.putEmailData('C', 'D-1', 'a@b.es');
    server.expectOne(ofChange).flush({ error: { code: 200 } });
    // The kept data is dropped when the answer arrives, so the readings below have to wait for the
    // change to finish.
    await changed;
    void records.getData('D-1');
    void TestBed.inject(CustomerViewProvider).getData(new LoginDataModel('D1', LoginIdType.NIF_NIE));
    server.expectOne(ofRecord);
    server.expectOne(({ url }) => url.includes('customerView'));
  });

  // The first answer has HTTP status 200 and is refused for the code in its body; the other two
  // fail by their status. The last has its code at the top level instead of under `error`, and the
  // same code must come out.
  const refusals: [what: string, body: object, status: number, code: unknown][] = [
    ['an answer that reports a failure', { error: { code: 302 } }, 200, 302],
    ['the demand for a second factor', { error: { code: 501 } }, 403, 501],
    ['an error without a part for it', { code: 501 }, 403, 501],
  ];
  it.each(refusals)('fails with %s', async (_what, body, status, code) => {
    const { changes, server } = setUp();
    const changed = changes.putEmailData('C', 'D-1', 'a@b.es');
    server.expectOne(ofChange).flush(body, { status, statusText: 'Answer' });
    await expect(changed).rejects.toMatchObject({ code });
  });

  it('fails when a new address is refused', async () => {
    const { records, server } = setUp();
    const created = records.createNewCustomerAddress('D-1', new PostalContactModel({ city: 'SORIA' }));
    const request = server.expectOne(({ method }) => method === 'POST');
    // Only the city was set, so no other field of the address may carry a value.
    expect(request.request.body).toEqual({ id: 'D-1', name: 'CREAR_DIRECCION', postalContact: [{ city: 'SORIA' }] });
    request.flush({ error: { code: 400 } });
    await expect(created).rejects.toBeDefined();
  });
});
