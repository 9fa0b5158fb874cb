import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CustomerBillManagementProvider } from './customer-bill-management.provider';

type Read = Parameters<CustomerBillManagementProvider['getData']>;

const plain: Read = ['1Z', 'A1'];
const otherAccount: Read = ['1Z', 'A2'];
const withState: Read = ['1Z', 'A1', true];
const ofYear: Read = ['1Z', 'A1', true, 2024];
const reads = [plain, otherAccount, withState, ofYear];

const cases: [what: string, drop: (bills: CustomerBillManagementProvider) => void, dropped: Read[]][] = [
  ['an account', (bills) => bills.clean('A1'), [plain]],
  ['a year', (bills) => bills.clean('A1', true, 2024), [ofYear]],
  ['payment states', (bills) => bills.cleanAllBillManagmentWithStatus(), [withState, ofYear]],
  ['everything', (bills) => bills.cleanAll(), reads],
];

it.each(cases)('asks anew only for the bills of %s that was dropped', async (_what, drop, dropped) => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const [bills, server] = [TestBed.inject(CustomerBillManagementProvider), TestBed.inject(HttpTestingController)];
  const readAll = () => {
    const asked = reads.map((read) => bills.getData(...read));
    const requests = server.match(() => true);
    requests.forEach((request) => request.flush({ customerBill: [] }));
    return Promise.all(asked).then(() => requests.map(({ request }) => request.url));
  };
  const urls = await readAll();
  drop(bills);
  expect(await readAll()).toEqual(dropped.map((read) => urls[reads.indexOf(read)]));
});
