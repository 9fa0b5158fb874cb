import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginDataModel } from '@app/signin/login-data/login-data.model';
import { LoginSession } from '@app/signin/session/login-session';
import { customerViewJson } from '@testing/customer-view';
import { CustomerViewProvider } from './customer-view.provider';

const ana = new LoginDataModel('12345678Z', LoginIdType.NIF_NIE);
const answerFor = (id: string, error: object | undefined = { code: 200 }) => ({ customer: { id }, error });

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const server = TestBed.inject(HttpTestingController);
  const next = () => server.expectOne(({ url }) => url.includes('/customerView/'));
  return { customer: TestBed.inject(CustomerViewProvider), server, next };
}

const settled = (promise: Promise<unknown>) =>
  promise.then(
    () => 'resolved',
    () => 'rejected',
  );

describe('CustomerViewDataProvider', () => {
  it('asks once for all who want to know, until the data is cleaned', async () => {
    const { customer, server, next } = setUp();
    const callers = [customer.getData(ana), customer.getData(ana)];
    next().flush(answerFor('1'));
    await Promise.all(callers);
    await customer.getData(ana);
    server.verify();
    expect(customer.getCustomerId()).toBe('1');

    customer.clean();
    expect(customer.getCustomerId()).toBe('1');
    const again = customer.getData(ana);
    next().flush(answerFor('2'));
    await again;
    expect(customer.getCustomerId()).toBe('2');
  });

  const answers: [what: string, error: object | null, outcome: string][] = [
    ['code 200', { code: 200 }, 'resolved'],
    ['code 0', { code: 0 }, 'resolved'],
    ['no code', {}, 'resolved'],
    ['code 500', { code: 500 }, 'rejected'],
    ['no error part', null, 'rejected'],
  ];
  it.each(answers)('takes an answer with %s', async (_what, error, outcome) => {
    const { customer, next } = setUp();
    const asked = customer.getData(ana);
    next().flush({ ...answerFor('1'), error });
    expect(await settled(asked)).toBe(outcome);
    // After a failure the next caller asks again.
    const again = customer.getData(ana);
    if (outcome === 'rejected') next().flush(answerFor('1'));
    expect(await settled(again)).toBe('resolved');
  });

  const users: [userId: string, LoginIdType, path: string][] = [
    ['12345678Z', LoginIdType.NIF_NIE, '/customerView/residential/12345678Z?source=quil?onlyActive=true'],
    ['AB/..?x=1', LoginIdType.PASSPORT, '/customerView/residential/AB%2F..%3Fx%3D1?source=quil?onlyActive=true'],
    ['a@b.es', LoginIdType.EMAIL, '/customerView/telephoneNumber/a%40b.es?source=quil?onlyActive=true'],
  ];
  it.each(users)('asks for %s', (userId, loginType, path) => {
    const { customer, next } = setUp();
    void customer.getData(new LoginDataModel(userId, loginType));
    expect(next().request.url).toContain(path);
  });

  it('lets no answer from before a change win over a newer one', async () => {
    const { customer, next } = setUp();
    const before = customer.getData(ana);
    const old = next();
    customer.clean();
    const after = customer.getData(ana);
    next().flush(answerFor('new'));
    await after;
    old.flush(answerFor('old'));
    await before;
    expect(customer.getCustomerId()).toBe('new');
  });

  it('keeps what it knows while it asks for news, and when none come', async () => {
    const { customer, server, next } = setUp();
    TestBed.inject(LoginSession).loginData = ana;
    const asked = customer.getData();
    next().flush(answerFor('1'));
    await asked;

    for (const [answer, outcome, id] of [
      [answerFor('2', { code: 500 }), 'rejected', '1'],
      [answerFor('3'), 'resolved', '3'],
    ] as const) {
      const renewed = customer.renew();
      await customer.getData();
      next().flush(answer);
      expect(await settled(renewed)).toBe(outcome);
      await customer.getData();
      expect(customer.getCustomerId()).toBe(id);
    }
    server.verify();
  });

  it('lets no news from before a change win over a newer answer', async () => {
    const { customer, next } = setUp();
    TestBed.inject(LoginSession).loginData = ana;
    const asked = customer.getData();
    next().flush(answerFor('1'));
    await asked;
    const renewed = customer.renew();
    const old = next();
    customer.clean();
    const after = customer.getData();
    next().flush(answerFor('new'));
    await after;
    old.flush(answerFor('old'));
    await renewed;
    expect(customer.getCustomerId()).toBe('new');
  });

  const all = ['600000001', '600000002', '600000003'];
  const [two, one, none] = [all.slice(0, 2), all.slice(0, 1), []];
  it.each<[what: string, answers: string[][], left: string[], absences?: number]>([
    ['an answer with all lines is enough', [all], all],
    ['one that lacks a line is asked for again', [one, all], all],
    ['what two of them lack is gone', [one, one], one],
    ['also when the next absence ends meanwhile', [one, one], one, 2],
    ['what only the second lacks isn’t', [two, one], one],
    ['one without any is a fault', [none, none], all],
  ])('after an absence: %s', async (_what, answers, left, absences = 1) => {
    const { customer, server } = setUp();
    TestBed.inject(LoginSession).loginData = ana;
    const answer = async (numbers: string[]) => {
      const view = customerViewJson({ lines: numbers.map((number) => ({ kind: 'mobile', number })) });
      server.match(({ url }) => url.includes('/customerView/')).forEach((request) => request.flush(view));
      await new Promise((resolve) => setTimeout(resolve));
    };
    void customer.getData();
    await answer(all);
    const [, second] = customer.getAppServices();
    const renewed = Array.from({ length: absences }, () => customer.renew({ isByItself: true }));
    for (const numbers of answers) await answer(numbers);
    await Promise.all(renewed);
    server.verify();
    expect([customer.getAllTelephoneNumbers(), customer.isGone(second)]).toEqual([
      left,
      answers.every((numbers) => numbers === one),
    ]);
  });

  it('asks again for what a line is made of, where an answer leaves all of it out', async () => {
    const { customer, next } = setUp();
    TestBed.inject(LoginSession).loginData = ana;
    const whole = customerViewJson({ lines: [{ kind: 'mobile', number: '600000001', components: ['C_5'] }] });
    const { product } = whole['customer'] as { product: { wzqProductType: string }[] };
    const services = product.filter(({ wzqProductType }) => wzqProductType === 'Servicio');
    const asked = customer.getData();
    next().flush(whole);
    await asked;
    const renewed = customer.renew({ isByItself: true });
    next().flush({ ...whole, customer: { product: services } });
    await new Promise((resolve) => setTimeout(resolve));
    next().flush(whole);
    await renewed;
    expect(customer.isServiceContracted('C_5', customer.getAppServices()[0])).toBe(true);
  });

  it('asks about nobody when the session is over', async () => {
    const { customer, server } = setUp();
    expect(await settled(customer.getData(new LoginDataModel()))).toBe('rejected');
    server.verify();
  });

  it('asks again after the request has been cancelled', async () => {
    const { customer, next } = setUp();
    void customer.getData(ana);
    const cancelled = next();
    TestBed.inject(HttpDefaultClientProvider).cancelAllPendingHttpSubscriptions();
    expect(cancelled.cancelled).toBe(true);
    const asked = customer.getData(ana);
    next().flush(answerFor('1'));
    expect(await settled(asked)).toBe('resolved');
  });
});
