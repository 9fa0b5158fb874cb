/*
 * Runs the provider against Angular's fake HTTP backend and checks what its callers get: an error
 * with the right code, or the contacts. A test starts a call, hands out the answer through
 * `answer` and then awaits the call, which can't settle before its request has been answered.
 */
import { TestBed } from '@angular/core/testing';
import { HttpTestingController } from '@angular/common/http/testing';
import { FakePage, blockProviders } from '@testing/render-block';
import { QmxTokenValidationProvider } from './qmx-token-validation.provider';

const query = { brand: 'brivona', document: '1Z', segment: 'residential', ofuscado: false };

function setUp() {
  TestBed.configureTestingModule({ providers: blockProviders(new FakePage(), {}) });
  const server = TestBed.inject(HttpTestingController);
  // `expectOne` throws as long as no such request is open, and a request goes out only after the
  // token renewal, so the wait tries again until one is there.
  const answer = async (part: string, body: object | null, status = 200) => {
    await vi.waitFor(() => server.expectOne(({ url }) => url.includes(part)).flush(body, { status, statusText: '-' }));
  };
  return { answer, provider: TestBed.inject(QmxTokenValidationProvider) };
}

describe('QmxTokenValidationProvider', () => {
  it.each<[what: string, body: object | null, status: number, code: number]>([
    ['an answer without contacts', { onlyTokenReceiver: null }, 200, 403],
    ['a refusal', { code: 400 }, 400, 400],
    ['a refusal without a code', {}, 400, 200],
    ['a failure without a word', null, 500, 0],
  ])('fails with the code of %s', async (_what, body, status, code) => {
    const { answer, provider } = setUp();
    // Caught at once, so that the failure becomes the value and no rejection stays unhandled while
    // the answers are still being given.
    const asked = provider.getData(query).catch((failure) => failure);
    await answer('?brand=brivona&document=1Z&segment=residential&ofuscado=false', body, status);
    // A broken server is asked once more.
    if (status === 500) await answer('getTokenReceivers', body, status);
    expect(await asked).toMatchObject({ code });
  });

  it('checks the code of any operation', async () => {
    const { answer, provider } = setUp();
    const checked = provider.postData('brivona', '600111222', 'modifySim', '1234', 'validateToken', { document: '1Z' });
    await answer('validateToken?document=1Z', { code: 7 }, 400);
    await expect(checked).rejects.toMatchObject({ code: 7 });
  });

  it('sorts the contacts for an eSIM by their kind', async () => {
    const { answer, provider } = setUp();
    const asked = provider.getDataEsim('1Z');
    const multipleTokenReceivers = [
      { type: 'MSISDN', value: ['600111222'] },
      { type: 'EMAIL', value: 'a@b.es' },
      { value: ['910111222'] },
      { type: 'MSISDN', value: ['600333444'] },
    ];
    await answer('tokenReceivers?brand=brivona&document=1Z', { multipleTokenReceivers });
    // Of two entries of one type the later replaces the earlier in the map, so 600111222 is gone.
    // A single text becomes a list, and an entry without a type goes to "others".
    expect(Object.fromEntries(await asked)).toEqual({
      msisdn: ['600333444'],
      email: ['a@b.es'],
      others: ['910111222'],
    });
  });
});
