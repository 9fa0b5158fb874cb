/*
 * Checks what the summary shows and how many attempts it stores, using a fake server and a store
 * kept in a Map. The last two groups leave the page while its test is still under way, to prove
 * that the test lives on in CoverageTests. There the second request goes straight to the service,
 * without a page.
 */
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { Flows } from '@app/cms/flow/flow';
import { give } from '@app/shell/navigation/nav-param';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { renderBlock } from '@testing/render-block';
import { coordinatesParam, coverageTestFlow } from '../coverage-test-flow';
import { CoverageTests } from './coverage-tests';
import { DiagnosticTestSummaryCmsModel } from './diagnostic-test-summary.cms-model';
import { DiagnosticTestSummaryComponent } from './diagnostic-test-summary.component';

const LINE = '600999888';
const COUNT = `test-mobile-coverate-times${LINE}`;

const module = {
  idTest: '1001',
  characteristicResult: 'RESULTCODE',
  listCodeResult: 'OK',
  OK: 'Buena',
  fieldSearchIncidence: 'ticketType',
  listValueIncidences: 'AV,OB',
  AV: 'Avería',
  OB: 'Obras',
  literalButtonFinish: 'Terminar',
  literalButtonClose: 'Cerrar',
  literalTextErrorTest: 'Fallo',
  literalMaxAttempts: 'Mañana más',
  showPopUpErrorTest: 'true',
};

/**
 * The name is in mixed case while the module asks for RESULTCODE, so the match has to ignore case.
 */
const good = { characteristic: [{ name: 'ResultCode', value: 'OK' }] };
/**
 * Hours count from now: 1 gives an incident that ends in an hour, -1 one that ended an hour ago.
 */
const withIncidents = (...incidents: [string, number][]) => ({
  ...good,
  relatedService: {
    relatedEntity: incidents.map(([ticketType, hours]) => ({
      ticketType,
      resolutionDate: new Date(Date.now() + hours * 3_600_000).toISOString(),
    })),
  },
});

/**
 * Stores a count together with today's date, so that it holds for today. The block gets its line
 * from the flow and its place from a page parameter, which hasPlace can leave out.
 */
async function show({ usedToday = 0, hasPlace = true, more = {} } = {}) {
  const stored = new Map([
    [COUNT, String(usedToday)],
    [`test-mobile-coverage-times-date${LINE}`, new Date().toString()],
  ]);
  const store = {
    get: async (key: string) => stored.get(key),
    // Writes land in the same Map that count() reads, so the tests see what was really stored.
    set: async (key: string, value: string) => stored.set(key, value),
  };
  const block = await renderBlock(DiagnosticTestSummaryComponent, {
    module: { ...module, ...more },
    providers: [{ provide: LocalStoreUtilsProvider, useValue: store }],
    params: hasPlace ? [give(coordinatesParam, { latitude: 40.4, longitude: -3.7 })] : [],
    before: () => inject(Flows).begin(coverageTestFlow, { diagnosticTestLine: LINE }),
  });
  return { ...block, count: () => stored.get(COUNT) };
}

describe('DiagnosticTestSummaryComponent', () => {
  // With AV, OB and ?? all in progress, ?? has no text and drops out, and the last one left,
  // Obras, wins over the result Buena. An answer without any text still counts as an attempt, but
  // a 500 does not.
  it.each([
    ['a result', good, 'Buena Terminar', '1'],
    ['incidents in progress', withIncidents(['AV', 1], ['OB', 1], ['??', 1]), 'Obras Terminar', '1'],
    ['incidents that are over or have no text', withIncidents(['AV', -1], ['??', 1]), 'Buena Terminar', '1'],
    ['an answer that says nothing', { code: 7 }, 'Fallo Cerrar', '1'],
    ['a failure', 500, 'Fallo Cerrar', '0'],
  ])('shows and counts %s', async (_case, reply, shown, counted) => {
    const { answer, text, count } = await show();
    await answer(reply);
    expect([text(), count()]).toEqual([shown, counted]);
  });

  // The limit is 1 by default, so one used test reaches it. An empty numMaxAttempts becomes 0,
  // which is reached with no test used. Only the missing place raises an alert.
  it.each([
    ['the one test of the day is spent', { usedToday: 1 }, 'Mañana más Cerrar', []],
    ['editors allow none', { more: { numMaxAttempts: '' } }, 'Mañana más Cerrar', []],
    ['no place was confirmed', { hasPlace: false }, 'Fallo Cerrar', ['Fallo']],
  ])('sends nothing when %s', async (_case, setting, shown, told) => {
    const { answer, text, alerts } = await show(setting);
    // Fails the test if there is a request to answer.
    await answer(() => expect.unreachable());
    expect([text(), alerts]).toEqual([shown, told]);
  });

  it('counts an answer that comes after the page was left, without an alert', async () => {
    const { fixture, server, alerts, count } = await show();
    // The stored count is read asynchronously before the POST goes out, so the page must not be
    // destroyed until that has happened.
    await new Promise((resolve) => setTimeout(resolve));
    fixture.destroy();
    server.expectOne({ method: 'POST' }).flush({});
    await vi.waitFor(() => expect(count()).toBe('1'));
    expect(alerts).toEqual([]);
  });

  // The first test is still unanswered when the second is asked for. At latitude 40.4 it shares
  // the outcome. At 41 it waits, then finds 1 used against a limit of 1. With a limit of 3 there
  // would be room, but nobody wants it any more.
  it.each([
    ['the same place shares its result', { latitude: 40.4, limit: 3, isWanted: true }, 'Buena'],
    ['another place finds the first test counted', { latitude: 41, limit: 1, isWanted: true }, 'Mañana más'],
    ['a page that was left meanwhile starts none', { latitude: 41, limit: 3, isWanted: false }, undefined],
  ])('sends no second test while one runs: %s', async (_case, { latitude, limit, isWanted }, shown) => {
    const { fixture, server, count } = await show();
    await new Promise((resolve) => setTimeout(resolve));
    fixture.destroy();
    const cms = new DiagnosticTestSummaryCmsModel();
    // The second run has a limit of its own; the first keeps the default of 1.
    cms.deserializeCmsData({ ...module, numMaxAttempts: limit });
    const second = TestBed.inject(CoverageTests).run(LINE, { latitude, longitude: -3.7 }, cms, () => isWanted);
    await new Promise((resolve) => setTimeout(resolve));
    server.expectOne({ method: 'POST' }).flush(good);
    // One stored attempt in every case, whatever the second caller was given.
    expect([(await second)?.text, count()]).toEqual([shown, '1']);
    server.expectNone({ method: 'POST' });
  });
});
