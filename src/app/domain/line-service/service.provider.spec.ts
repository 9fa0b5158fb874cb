/*
 * Runs `ServiceProvider` against a testing HTTP backend to pin down which answers are kept, how
 * failures reject and what the requests carry. The rule for PINs is checked by itself. A call is
 * started first and handed to `answered` unawaited, since it can settle only after its request is
 * flushed.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { ServiceProvider, ServiceQueryType } from './service.provider';
import { createRequesDeleteDeviceTamselTv, isValidPins } from './tv-operations';

const { LISTADISP, ELIMINARDISP, INFO_DATOS_SIM } = ServiceQueryType;

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const server = TestBed.inject(HttpTestingController);
  /** Answers the one request that the call must have made. */
  const answered = <T>(call: Promise<T>, body: object, status = 200) => {
    // Fails when no request is open, as when a kept answer was used, and also when there are
    // several.
    const open = server.expectOne(() => true);
    open.flush(body, { status, statusText: '-' });
    return { call, request: open.request };
  };
  return { services: TestBed.inject(ServiceProvider), answered };
}

it('keeps the device list until a device is unlinked', async () => {
  const { services, answered } = setUp();
  await answered(services.getData('910111222', LISTADISP), { services: [{}] }).call;
  // No request is answered here, so this line can only finish with the kept list.
  await services.getData('910111222', LISTADISP);

  const unlink = services.postData('910111222', createRequesDeleteDeviceTamselTv('S1'), '10-2-3', ELIMINARDISP);
  // Only the first dash of the customer's document is dropped: 10-2-3 becomes 102-3.
  expect(answered(unlink, { error: { code: 200 } }).request.body).toEqual({
    relatedPublicKey: { id: '910111222' },
    serviceSpecification: { id: 'ELIMINARDISP' },
    relatedParty: [{ id: '102-3', role: 'Customer' }],
    serviceCharacteristic: [
      { name: 'serialNumber', value: 'S1' },
      { name: 'canal', value: 'BRIVONA' },
    ],
  });
  // The kept list is dropped only after the post has succeeded, so this must finish before the
  // list is asked for again.
  await unlink;
  const { request } = answered(services.getData('910111222', LISTADISP), { services: [] });
  expect(request.url).toMatch(/service\/910111222\?queryType=LISTADISP&lineCategory=fixed$/);
});

// A refusal may come with status 200 or with a failing one; callers get the same record either
// way.
it.each([200, 403])('rejects with the error record of a refusal with status %i', async (status) => {
  const { services, answered } = setUp();
  const query = answered(services.getData('910111222', LISTADISP), { error: { code: 501 } }, status);
  await expect(query.call).rejects.toMatchObject({ code: 501 });
  const post = answered(services.postData('600111222', [], '', 'ACTIVATIONSIM'), { error: { code: 72 } }, status);
  await expect(post.call).rejects.toMatchObject({ code: 72 });
});

it('never keeps the secrets of an eSIM', async () => {
  const { services, answered } = setUp();
  const credential = { token: '123', clientCredentialType: 'email', clientCredential: 'a+b@c.test' } as const;
  const ask = () => answered(services.getData('600111222', INFO_DATOS_SIM, '8934', credential), { services: [{}] });
  await ask().call;
  // The second call has the same arguments and must still send a request. The plus sign has to be
  // encoded, as a query may read a bare one as a space.
  expect(ask().request.url).toMatch(
    /&iccid=8934&token=123&clientCredentialType=email&clientCredential=a%2Bb%40c\.test$/,
  );
});

it('takes as a PIN four digits other than the default ones', () => {
  // A leading zero is allowed. The last four-digit entry has the right form and fails only for
  // being the default.
  expect(['0123', '123', '12345', '12a4', '7391', undefined].filter((pin) => isValidPins(pin))).toEqual(['0123']);
});
