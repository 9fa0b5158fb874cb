import { TestRequest } from '@angular/common/http/testing';
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { DailyAttempts } from '@app/domain/service-tests/daily-attempts';
import { DrunolServiceTestResponseModel } from '@app/domain/service-tests/drunol-test.model';
import { give } from '@app/shell/navigation/nav-param';
import { SampleCustomer, serviceIdOf } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { ResetRouterComponent } from '../reset-router/reset-router.component';
import { testedLineParam } from '../tested-line';
import { nonUnlimitedLinesParam } from './compensation';
import { LastReset } from './last-reset';
import { RouterAutodiagnosticPingComponent } from './router-autodiagnostic-ping/router-autodiagnostic-ping.component';
import { TdiTables } from './router-autodiagnostic-ping/tdi-tables';
import { RouterDiagnosisBonus } from './router-diagnosis-bonus/router-diagnosis-bonus.component';
import { RouterDiagnosisLink } from './router-diagnosis-link/router-diagnosis-link.component';
import { RouterDiagnosisPingComponent } from './router-diagnosis-ping/router-diagnosis-ping.component';
import { RouterDiagnosisResetComponent } from './router-diagnosis-reset/router-diagnosis-reset.component';

const LANDLINE = '910100100';
const customer: SampleCustomer = {
  lines: [
    { kind: 'landline', number: LANDLINE, technology: 'FTTH' },
    { kind: 'mobile', number: '600000001' },
    { kind: 'mobile', number: '600000002', account: 'A2' },
    { kind: 'mobile', number: '600000003', components: ['C_3011'] },
    { kind: 'mobile', number: '600000004', components: ['C_SIN_LIMITE'] },
  ],
};
const interpreted = (value: string) => ({ characteristic: [{ name: 'Interpretation_Code', value }] });

afterEach(() => vi.restoreAllMocks());

describe('the way to the diagnosis', () => {
  const module = {
    daysToOldestIncident: '30',
    arrayUnlimitedComponents: 'C_SIN_LIMITE',
    literalPopupMsgResetText: 'Reiniciado',
    literalPopupErrorMsgIncidenceText1: 'Abierta',
    literalSubtitleMI1: 'Avería',
    cidRouterAutodiagnosisPing: 'robot',
    cidIncidencesDiagnosisPing: 'incidents',
    cidRouterDiagnosisBonus: 'bonus',
    Enlaces: ['robot', 'incidents', 'bonus'].map((cid) => ({ cid, Titulo: cid, url: `/${cid}.json` })),
  };
  const ticket = (status: string, daysAgo: number) => ({
    status,
    creationDate: new Date(Date.now() - daysAgo * 86400000).toISOString(),
  });

  async function tapRow({ tickets = [] as object[], kinds = [] as string[], wasReset = false }) {
    const block = await renderBlock(RouterDiagnosisLink, { module, customer });
    if (wasReset) await TestBed.inject(LastReset).note(LANDLINE);
    const interactions = kinds.map((wzqTipoInteraccion) => ({ status: '0', wzqTipoInteraccion }));
    await block.tap('robot');
    await block.answer((request) =>
      request.flush(request.request.url.includes('troubleTicket') ? tickets : { interactions, error: { code: 0 } }),
    );
    return block;
  }

  it.each([
    [{ tickets: [ticket('Cerrada', 1), ticket('Asignada', 31), { status: 'Asignada' }] }, [], ['robot']],
    [{ wasReset: true }, ['Reiniciado'], []],
    [{ tickets: [ticket('Asignada', 1)] }, ['Abierta'], ['incidents']],
    [{ tickets: [ticket('Asignada', -1 / 24)] }, ['Abierta'], ['incidents']],
    [{ kinds: ['3'] }, ['Avería'], []],
  ])('knows what stands in it: case %#', async (facts, told, opened) => {
    const { alerts, page } = await tapRow(facts);
    expect(alerts).toEqual(told);
    expect(page.followLink.mock.calls.map(([{ cid }]) => cid)).toEqual(opened);
  });

  it('offers the bonus to the lines that have neither it nor unlimited data', async () => {
    const { alerts } = await tapRow({ kinds: ['3', '1'] });
    expect(alerts).toEqual(['Avería 600 000 003']);
    const offered = TestBed.inject(NavigationProvider).readSharedNavParams(nonUnlimitedLinesParam, true);
    expect(offered?.map(({ id }) => id)).toEqual([serviceIdOf(1), serviceIdOf(2)]);
  });
});

describe('the compensation', () => {
  it("goes on each line's own account, and names the line that was refused", async () => {
    const { tap, answer, alerts, page } = await renderBlock(RouterDiagnosisBonus, {
      module: { buttonTitle: 'Activar', literalError: 'Falla', literalErrorEnd: 'vaya' },
      customer,
      before: () => {
        const lines = inject(CustomerViewProvider).getAppMobileLineServices().slice(0, 2);
        inject(NavigationProvider).writeSharedNavParams(nonUnlimitedLinesParam, lines);
      },
    });
    const accounts: string[] = [];
    await tap('Activar');
    await answer((request) => {
      accounts.push(request.request.body.billingAccount.id);
      request.flush({ error: { code: accounts.length === 1 ? 518 : 0 } });
    });
    expect(accounts).toEqual(['A1', 'A2']);
    expect(alerts.at(-1)).toBe('Falla 600 000 001, vaya');
    expect(page.leave).toHaveBeenCalledOnce();
  });
});

it.each([
  [500, /^No reiniciado$/],
  [504, /^No nos ha llegado la confirmación/],
])('tells a reset that failed from one without an answer: status %i', async (status, shown) => {
  const module = { literalPingKo: 'No reiniciado' };
  const { answer, text } = await renderBlock(RouterDiagnosisResetComponent, { module, customer });
  await answer(status);
  expect(text()).toMatch(shown);
  expect(await TestBed.inject(LastReset).isWithin(5, LANDLINE)).toBe(status === 504);
});

it.each([
  [{ error: { code: 0 } }, true],
  [504, true],
  [{ error: { code: 5 } }, false],
])('lets a router that starts again do so before it is diagnosed: %j', async (reply, isStarting) => {
  const { tap, answer } = await renderBlock(ResetRouterComponent, { module: { literalBotonReset: 'Ya' }, customer });
  await tap('Ya');
  await answer(reply);
  expect(await TestBed.inject(LastReset).isWithin(5, LANDLINE)).toBe(isStarting);
});

it('pings the router that was tested before, whichever line is active by now', async () => {
  const tested = { phoneNumber: '910200200' } as BlockLine;
  const { server } = await renderBlock(RouterDiagnosisPingComponent, {
    customer,
    params: [give(testedLineParam, tested)],
  });
  const [ping] = server.match(() => true);
  expect(ping.request.body.serviceTestCharacteristic).toEqual([{ name: 'MSISDN', value: '910200200' }]);
});

describe('the tables of the technical diagnosis', () => {
  const tables = new TdiTables({
    exitRestFTTHDirecta: '21#Vieja/21#Avería#Sin señal#Alta#1/',
    exitOKFTTHDirecta: '21/10',
    exitMTOTTHIndirecta: '21',
  });

  it.each([
    [
      'TDI_10_KO_21',
      'FTTH',
      expect.objectContaining({ responsibleGroup: 'RESTAURACION N3 MAS', ticketType: 'Avería' }),
    ],
    ['TDI_21', 'VULA FTTH', expect.objectContaining({ responsibleGroup: 'CAT N2 MTO', severity: '' })],
    ['TDI_10', 'FTTH MM', 'allClear'],
    ['TDI_010', 'FTTH', 'advice'],
    ['TDI__KO', 'FTTH', 'advice'],
    ['TDI_21', 'VEN2', 'advice'],
  ])('decide %s on %s', (code, technology, exit) => {
    expect(tables.getOperation(new DrunolServiceTestResponseModel(interpreted(code)), technology)).toEqual(exit);
  });
});

describe('the robot', () => {
  const keys = { count: 'nodrevo-pings-times', date: 'nodrevo-pings-times-date' };
  const module = {
    textButtonProcess: 'Seguir',
    textSuccess2: 'Todo bien',
    textSuccess3: 'Reiniciado',
    textError3: 'Basta',
    exitOKFTTHDirecta: '10',
  };

  function start(pingsToday: number) {
    vi.spyOn(DailyAttempts.prototype, 'usedToday').mockResolvedValueOnce(pingsToday).mockResolvedValueOnce(pingsToday);
    return renderBlock(RouterAutodiagnosticPingComponent, { module, customer });
  }

  it.each([
    [0, ['101', '107'], 'Reiniciado'],
    [1, ['101', '1050'], 'Todo bien'],
    [2, [], 'Basta'],
  ])('after %i pings today runs the tests %j', async (pings, expected, ending) => {
    const { answer, tap, text } = await start(pings);
    const tests: string[] = [];
    const pass = (request: TestRequest) => {
      tests.push(request.request.body.testSpecification.id);
      request.flush(interpreted('ok_10'));
    };
    await answer(pass);
    if (tests.length) await tap('Seguir');
    await answer(pass);
    expect(tests).toEqual(expected);
    expect(text()).toBe(ending);
    expect(await TestBed.inject(LastReset).isWithin(5, LANDLINE)).toBe(tests.includes('107'));
  });

  it('takes a reset without an answer for one that may be under way', async () => {
    const { answer, tap, text } = await start(0);
    await answer(interpreted('OK'));
    await tap('Seguir');
    await answer(504);
    expect(text()).toMatch(/^No nos ha llegado la confirmación/);
    expect(await TestBed.inject(LastReset).isWithin(5, LANDLINE)).toBe(true);
  });

  it('counts a ping that is answered after the customer has left, and does nothing more', async () => {
    const { server, fixture, alerts, page } = await start(0);
    const ping = await vi.waitFor(() => server.expectOne(() => true));
    fixture.destroy();
    ping.flush(interpreted('KO'));
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(await TestBed.inject(DailyAttempts).usedToday(keys, LANDLINE)).toBe(1);
    server.verify();
    expect([alerts, page.leave.mock.calls]).toEqual([[], []]);
  });
});
