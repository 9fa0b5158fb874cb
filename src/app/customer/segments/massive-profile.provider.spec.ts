/*
 * Tests the provider together with its data provider and the real ResourceClient, with only the
 * server faked. A call sends one request for the customer and, given a phone number, another for
 * the line; the tests answer these in an order of their choosing and look at the text returned and
 * the text kept in the session.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { SessionState } from '@app/shell/session/session-state';
import { MassiveProfileProvider } from './massive-profile.provider';

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const server = TestBed.inject(HttpTestingController);
  // Fails unless exactly one open request matches, and takes that one off the list.
  const next = (path: string) => server.expectOne(({ url }) => url.includes(path));
  return { segments: TestBed.inject(MassiveProfileProvider), server, next };
}

const targets = (...names: string[]) => names.map((targetSeo) => ({ targetSeo }));
const OF_CUSTOMER = 'D-1/accesstype/NIF_CIF/brand/brivona/profiletype/full';
const OF_MOBILE = 'D-1/accesstype/MSISDN/brand/brivona/msisdn/600000001/profiletype/full';
const OF_LANDLINE = 'D-1/accesstype/LANDLINE/brand/brivona/landline/910000001/profiletype/full';

describe('MassiveProfileProvider', () => {
  it('joins the segments of customer and line, each once, by character code', async () => {
    const { segments, next } = setUp();
    const asked = segments.getAllCustomerSegmentsOrdered('D-1', '600000001');
    // "a" comes in both answers and counts once, and the empty sub-profile adds nothing. By
    // character code the capitals come first: A, Rebajas, a, b.
    next(OF_CUSTOMER).flush({ profile: { customerSeoSubProfile: 'b', customerTarget: targets('a', 'A') } });
    next(OF_MOBILE).flush({ profile: { customerSeoSubProfile: '', contractTarget: targets('a', 'Rebajas') } });
    const text = 'ruRavorav_A,ruRavorav_Rebajas,ruRavorav_a,ruRavorav_b';
    expect(await asked).toBe(text);
    expect(segments.getSegmentsAfterCall()).toBe(text);
    expect([segments.hasCustomerBajaTarget(text), segments.hasCustomerNonpayment(text)]).toEqual([true, false]);
  });

  it('keeps those of the line that was asked for last', async () => {
    const { segments, next } = setUp();
    TestBed.inject(SessionState).document.set('D-1');
    const first = segments.getAllCustomerSegmentsOrdered('D-1', '600000001');
    // Without a document the one of the session, D-1, is used.
    const second = segments.getAllCustomerSegmentsOrdered('', '910000001');
    // Two calls have asked about the customer, yet one request is open: they share it.
    next(OF_CUSTOMER).flush({});
    next(OF_LANDLINE).flush({ profile: { contractTarget: targets('casa') } });
    await second;
    next(OF_MOBILE).flush({ profile: { contractTarget: targets('movil') } });
    // The first call has turn 1 while the counter stands at 2, so it returns its own text but
    // leaves the session's alone.
    expect(await first).toBe('ruRavorav_movil');
    expect(segments.getSegmentsAfterCall()).toBe('ruRavorav_casa');
  });

  const failures: [status: number, asksAgain: boolean][] = [
    [500, true],
    [400, true],
    [0, false],
    [503, false],
  ];
  it.each(failures)('has none after status %i', async (status, asksAgain) => {
    const { segments, server, next } = setUp();
    const asked = segments.getAllCustomerSegmentsOrdered('D-1', '');
    const request = next(OF_CUSTOMER);
    // Status 0 stands for a request that got no response, which Angular reports through an error
    // event and not as an answer.
    if (status) request.flush({}, { status, statusText: 'KO' });
    else request.error(new ProgressEvent('error'));
    expect(await asked).toBe('');
    void segments.getAllCustomerSegmentsOrdered('D-1', '');
    // The first request is already off the list, so this counts only what the second call sent:
    // nothing where the failure was remembered as an empty answer.
    expect(server.match(() => true).length).toBe(asksAgain ? 1 : 0);
  });
});
