/*
 * Runs MultipleServicesProvider with its real request building, answer reading and caching, and
 * replaces only the network, by Angular's mock backend. A test starts a call, takes the waiting
 * request with `expectOne`, flushes an answer and only then awaits the promise; awaiting first
 * would wait forever. `expectOne` is an assertion too: it throws unless exactly one open request
 * matches. That is how the tests tell a line that is read again from one whose answer was kept.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { CmsProfile } from '@app/shell/session/line-profile';
import { ServiceCharacteristicModel, SvaState, SvaTechnicalName } from './line-service-request.model';
import { MultipleServicesResponseModel } from './line-services.model';
import { MultipleServicesProvider } from './multiple-services.provider';

function setUp() {
  // The testing provider comes second because it replaces the backend that `provideHttpClient`
  // sets up, and the later provider wins.
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  return { services: TestBed.inject(MultipleServicesProvider), server: TestBed.inject(HttpTestingController) };
}

/**
 * Matches on a part of the address, as the query follows the number. A POST goes to the path
 * without a number, so this never picks one up.
 */
const ofLine = (number: string) => (request: { url: string }) => request.url.includes(`/multipleServices/${number}`);
const ofPost = ({ method }: { method: string }) => method === 'POST';
const answer = { error: { code: 0 }, services: [{ name: 'ACUMULA_DATOS' }] };

describe('MultipleServicesProvider', () => {
  it('knows a service by its exact name', async () => {
    const { services, server } = setUp();
    const asked = services.hasActivateAcumulaDatos('800000001');
    const request = server.expectOne(ofLine('800000001'));
    expect(request.request.url).toContain('?lineCategory=fixed&queryType=ACUMULA_DATOS');
    request.flush(answer);
    expect(await asked).toBe(true);
    // Names are compared with their case: the answer lists ACUMULA_DATOS, so the same name in
    // small letters is not found.
    expect(services.hasServicesByName('acumula_datos', new MultipleServicesResponseModel(answer))).toBe(false);
  });

  it('switches a service and has the line read again, and no other', async () => {
    const { services, server } = setUp();
    const reads = ['600000001', '600000002'].map((number) => services.getData(number));
    // Both lines are answered before the switch, so that each has a kept answer which the POST
    // could throw away.
    for (const number of ['600000001', '600000002']) server.expectOne(ofLine(number)).flush(answer);
    await Promise.all(reads);

    const name = SvaTechnicalName.BONO_100MB_ELASTICO;
    const posted = services.postSingleSva('600000001', '1-2-3', CmsProfile.MOBILE, SvaState.ALTA, name);
    const post = server.expectOne(ofPost);
    // Of '1-2-3' only the first hyphen goes, which makes the party '12-3'. No `id` was passed, so
    // the body has none.
    expect(post.request.body).toEqual({
      name,
      state: 'Alta',
      type: 'MOVIL',
      relatedPublicKey: { id: '600000001' },
      relatedParty: [{ id: '12-3', role: 'Customer' }],
    });
    // The HTTP status is 200 here; the code other than 0 in the body is what makes the promise
    // reject. The line is forgotten all the same, since the provider cleans in `finally`.
    post.flush({ error: { code: 7 } });
    await expect(posted).rejects.toMatchObject({ error: { code: 7 } });

    // Not awaited, because this read needs a new request that nobody answers.
    void services.getData('600000001');
    // Settles without a flush, so it must come from the kept answer. If the switch forgot other
    // lines too, this would hang.
    await services.getData('600000002');
    server.expectOne(ofLine('600000001'));
  });

  it('switches several services at once, both levels of premium numbers together', () => {
    const { services, server } = setUp();
    const items = [
      new ServiceCharacteristicModel(SvaTechnicalName.DESBLOQUEO_PREMIUM_NIVEL_1, 'Alta', true),
      new ServiceCharacteristicModel(SvaTechnicalName.LLAMADA_ESPERA, 'Baja'),
    ];
    void services.postMultipleSva('910000001', '1-2', CmsProfile.LANDLINE, items);
    // Two items become three entries: level 1 brings level 2 along, right after it and with the
    // same 'Alta', while LLAMADA_ESPERA stays single. The order counts in this comparison.
    expect(server.expectOne(ofPost).request.body).toEqual({
      type: 'FIJO',
      relatedPublicKey: { id: '910000001' },
      servicesCharacteristics: [
        [
          { name: 'DESBLOQUEO_PREMIUM_NIVEL_1', value: 'Alta' },
          { name: 'DESBLOQUEO_PREMIUM_NIVEL_2', value: 'Alta' },
          { name: 'LLAMADA_ESPERA', value: 'Baja' },
        ],
      ],
      relatedParty: [{ id: '12', role: 'Customer' }],
    });
  });

  it('asks again after an answer that reports a failure', async () => {
    const { services, server } = setUp();
    const asked = services.getData('600000001');
    // One flush has to settle the call: a repeated request would stay open and the rejection would
    // never come.
    server.expectOne(ofLine('600000001')).flush({ error: { code: 7 } });
    await expect(asked).rejects.toMatchObject({ error: { code: 7 } });
    void services.getData('600000001');
    // Finding a request here proves that the failed answer was not kept under the line's key.
    server.expectOne(ofLine('600000001'));
  });

  // The code may stand at the top of the body or inside `error`; callers find it at `error.code`
  // either way.
  const refusals: [where: string, body: object][] = [
    ['on its own', { code: 501 }],
    ['in the error part', { error: { code: 501 } }],
  ];
  it.each(refusals)('finds the demand for a second factor %s', async (_where, body) => {
    const { services, server } = setUp();
    const posted = services.postSingleSva('600000001', '1', CmsProfile.MOBILE, SvaState.BAJA, 'desvio_busy');
    // With status 403 the failure comes from HttpClient itself, so this takes the path through
    // `errorRecordOf`, unlike the code 7 above, which arrives in a successful response.
    server.expectOne(ofPost).flush(body, { status: 403, statusText: 'No' });
    await expect(posted).rejects.toMatchObject({ error: { code: 501 } });
  });

  it('reads the devices of a TV service from its numbered characteristics', () => {
    // The number at the end of a name says which device it belongs to: `serialNumber1` and `name1`
    // make the first, `serialNumber2` and `modelExternalId2` the second. A field that is not sent
    // comes out as an empty text.
    const values = { serialNumber1: 'A', name1: 'Salón', serialNumber2: 'B', modelExternalId2: 'M' };
    const serviceCharacteristic = Object.entries(values).map(([name, value]) => ({ name, value }));
    const { services } = new MultipleServicesResponseModel({ services: [{ serviceCharacteristic }] });
    expect(services.getFirstService().devices.getAllDevices()).toEqual([
      { name: 'Salón', modelExternalId: '', serialNumber: 'A' },
      { name: '', modelExternalId: 'M', serialNumber: 'B' },
    ]);
  });
});
