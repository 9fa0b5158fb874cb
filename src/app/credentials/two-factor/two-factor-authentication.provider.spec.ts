/*
 * Plays whole two-factor steps as a customer would: `begin` starts one and answers its request for
 * the contacts, then the tests tap buttons, type codes and answer the requests in the order in
 * which the step makes them. The dialogs are found in the real document by their text, while HTTP,
 * the store and the spinner are replaced. Two spies tell how a step ended: `callback` for a change
 * that may go on, `closed` for one that was given up. Some tests begin twice with one store, to
 * see what outlives the app.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { TwoFactorAuthenticationCmsModel } from '@app/cms/config/two-factor-authentication.cms-model';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { createMemoryStore } from '@app/shell/store/key-value-store';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { useCustomerView } from '@testing/customer-view';
import { comingIn, plainAlerts } from '@testing/plain-alerts';
import { FakePage, blockProviders } from '@testing/render-block';
import globalConfigurations from '../../../assets/cms/PRO/Default/globalConfigurations.json';
import { TwoFactorAuthenticationProvider } from './two-factor-authentication.provider';

const config = new TwoFactorAuthenticationCmsModel().deserializeCmsData(globalConfigurations.Page.Modulos[1]);
/**
 * The extra second puts the moment just past the full count of days, so a limit of whole days is
 * met for certain.
 */
const daysAgo = (days: number) => new Date(Date.now() - days * 24 * 60 * 60 * 1000 - 1000).toISOString();
/**
 * The angle brackets show whether the address is put in as text: read as markup, "<a>" would be
 * missing from what `see` finds.
 */
const mail = (changed = '') => ({
  onlyTokenReceiver: { type: 'EMAIL', value: '<a>@b.es', lastModificationDate: changed },
});
const lines = { multipleTokenReceivers: { type: 'MSISDN', value: ['34600111222', '600333444'] } };

/**
 * A store that is passed in can serve two calls, which then share what the first one kept.
 */
async function begin(receivers: object, store = createMemoryStore(), documentId = '12345678Z') {
  onTestFinished(() => document.body.replaceChildren());
  // The spinner has to be a new object for each request: `busy` tells requests apart by its
  // identity, and `leave` takes a missing one as a sign that nothing is running.
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      plainAlerts,
      { provide: LocalStoreUtilsProvider, useValue: store },
      { provide: GlobalAppConfigProvider, useValue: { getConfigModelTwoFactorAuthentication: () => config } },
      {
        provide: LoadingProvider,
        useValue: { createAndPresentLoadingSpinner: () => ({}), dismissLoadingSpinner: vi.fn() },
      },
    ],
  });
  useCustomerView({ customer: { individual: { id: documentId } } });
  const server = TestBed.inject(HttpTestingController);
  const callback = vi.fn();
  const closed = vi.fn();
  // `handlerCancel` publishes this event only if the right code was not given and the step asked
  // for it.
  TestBed.inject(EventBus).subscribe(AppEvents.closeTwoFactor, closed);
  // Gives back the address of the request, so that a test can check which contact or code was
  // sent.
  const answer = async (part: string, body: object | null, status = 200) =>
    vi.waitFor(() => {
      const request = server.expectOne(({ url }) => url.includes(part));
      request.flush(body, { status, statusText: '-' });
      return request.request.url;
    });
  const see = (text: string) => vi.waitFor(() => expect(document.body.textContent).toContain(text));
  // Throws when no enabled button has exactly this text. Inside `vi.waitFor` it therefore waits
  // for the dialog and taps once.
  const tap = (text: string) => {
    const buttons = [...document.querySelectorAll('button')];
    buttons.find((button) => button.textContent === text && !button.disabled)!.click();
  };
  const type = async (code: string) => {
    // A new code dialog starts with its button disabled. Waiting for that keeps the code out of an
    // earlier dialog, whose button was already enabled by a whole code.
    const field = await vi.waitFor(() => {
      expect(document.querySelector<HTMLButtonElement>('.disabledBtnOtp')?.disabled).toBe(true);
      return document.querySelector<HTMLInputElement>('#idSms')!;
    });
    // As a browser cuts what is pasted.
    field.value = field.maxLength > 0 ? code.slice(0, field.maxLength) : code;
    // `CodeEntry` cleans the field while the event is dispatched, so the value given back is the
    // cleaned one.
    field.dispatchEvent(new Event('input'));
    return field.value;
  };

  const twoFactor = TestBed.inject(TwoFactorAuthenticationProvider);
  const key = twoFactor.OPERATION_TWO_FACTOR_KEY['modifySim'];
  twoFactor.init(twoFactor.OPERATION_TWO_FACTOR[key], callback, { data: 'my change' }, key, undefined, true);
  await answer(`getTokenReceivers?brand=brivona&document=${documentId}`, receivers);
  return { answer, see, tap, type, callback, closed };
}

/**
 * The question mark keeps the two apart: without it, the text for a sending would also match the
 * address of a check.
 */
const SEND = 'doubleauthenticationfactors?';
const CHECK = 'doubleauthenticationfactors/validate?';

describe('TwoFactorAuthenticationProvider', () => {
  it('lets the change through after the right code, and takes a wrong one again', async () => {
    const { answer, see, tap, type, callback, closed } = await begin(lines);
    await see(config.literalMessageSelected);
    // Picks the second line, so that the number in the request proves the choice and not just a
    // default.
    document.querySelectorAll<HTMLInputElement>('input')[1].click();
    tap('Verificar');
    expect(await answer(SEND, null)).toContain('&id=600333444&operation=modifySim');
    // Nine digits are typed among a letter and blanks, and the first eight stay. A `maxlength` of
    // 8 would have cut the text to " 1a234 5" and left five digits.
    expect(await type(' 1a234 56789')).toBe('12345678');
    tap('Verificar');
    // The code of the error sits inside `error` here, but at the top of the body in the test of an
    // expired code; both forms have to lead to the right text.
    expect(await answer(CHECK, { error: { code: 104 } }, 400)).toMatch(/&token=12345678$/);
    await see('El código introducido no es correcto');
    tap('Volver a intentar');
    // No sending is answered in between: after a wrong code the one already sent stays good.
    await type('87654321');
    tap('Verificar');
    await answer(CHECK, {});
    await see('Código de seguridad validado');
    // The right code alone doesn't start the change; it waits until the dialog that reports the
    // success is closed.
    expect(callback).not.toHaveBeenCalled();
    tap('Cerrar');
    expect(callback).toHaveBeenCalledExactlyOnceWith('my change');
    expect(closed).not.toHaveBeenCalled();

    // The change may have been of a contact.
    TestBed.inject(TwoFactorAuthenticationProvider).init('', callback, { data: '' }, 'modifySim');
    // The second step must ask for the contacts again. Had it used those of the first, no request
    // would be open here and the wait would fail.
    await answer('getTokenReceivers', mail());
    await see('<a>@b.es');
  });

  it('takes a code that is given while its alert is still coming in', async () => {
    // A promise that never settles keeps the alert coming in, so the field has to work from the
    // moment the alert is built. The object is shared by the tests, hence the reset.
    comingIn.done = new Promise(() => {});
    onTestFinished(() => (comingIn.done = undefined));
    const { answer, tap, type } = await begin(mail());
    await vi.waitFor(() => tap('Verificar'));
    await answer(SEND, null);
    await type('12345678');
    tap('Verificar');
    expect(await answer(CHECK, {})).toMatch(/&token=12345678$/);
  });

  it.each([
    ['an ISO date', daysAgo(90)],
    ['a date written day first', '25/12/2020'],
  ])('sends a new code when the old one has expired, to an address as old as %s', async (_how, changed) => {
    // Read month first, 25/12/2020 is no valid date, as there is no month 25; the address must
    // still count as old enough.
    const { answer, see, tap, type } = await begin(mail(changed));
    await see('<a>@b.es');
    tap('Verificar');
    await answer(SEND, null);
    await type('12345678');
    tap('Verificar');
    await answer(CHECK, { code: 126 }, 400);
    await see('ha expirado');
    tap('Volver a intentar');
    // Unlike a wrong code, an expired one makes the retry send another. This sending fails, which
    // has its own text.
    await answer(SEND, null, 500);
    await see('Hubo un problema en el envío del email');
  });

  it('takes a code whose sending got no answer, and offers a new one', async () => {
    const { answer, see, tap, type } = await begin(mail());
    await vi.waitFor(() => tap('Verificar'));
    // A 504 leaves open whether the code went out, so the step has to offer a new one and still
    // accept a code, even after a second 504.
    await answer(SEND, null, 504);
    await see('No sabemos si el código ha salido');
    tap(config.btnGenerateOtherCode);
    await answer(SEND, null, 504);
    await type('12345678');
    tap('Verificar');
    expect(await answer(CHECK, {})).toMatch(/&token=12345678$/);
  });

  type Step = Awaited<ReturnType<typeof begin>>;
  const giveCode = async ({ answer, tap, type }: Step, status = 200, body = {}) => {
    await type('12345678');
    tap('Verificar');
    await answer(CHECK, body, status);
  };
  // Holds the clock at the later time. After ten minutes at least 600,000 ms have passed since the
  // sending, which is no longer below the limit in `SentCode`.
  const passMinutes = (minutes: number) => {
    const later = Date.now() + minutes * 60_000;
    vi.spyOn(Date, 'now').mockReturnValue(later);
  };

  // With `isAskedFor` the second start opens the code field at once; otherwise it begins with the
  // contacts again. Closing the dialog keeps a code sent to the only address, but drops one sent
  // to a chosen line, as the customer may want another line.
  it.each<[string, isAskedFor: boolean, receivers: object, then?: (step: Step) => unknown, documentId?: string]>([
    ['at an address', true, mail()],
    ['at an address, where the customer has closed the dialog', true, mail(), ({ tap }) => tap('cross')],
    ['on a line', true, lines],
    ['on a line that may have been the wrong one', false, lines, ({ tap }) => tap('cross')],
    ['ten minutes ago', false, mail(), () => passMinutes(10)],
    ['and served', false, mail(), (step) => giveCode(step)],
    ['and has expired', false, mail(), (step) => giveCode(step, 400, { code: 126 })],
    ['to another customer', false, mail(), undefined, '01234567L'],
  ])(
    'asks again for the code that was sent before the app ended: %s',
    async (_what, isAskedFor, to, then, documentId) => {
      onTestFinished(() => void vi.restoreAllMocks());
      const store = createMemoryStore();
      const step = await begin(to, store);
      await vi.waitFor(() => step.tap('Verificar'));
      await step.answer(SEND, null);
      await vi.waitFor(() => expect(document.querySelector('#idSms')).not.toBeNull());
      await then?.(step);
      // The store is written without being awaited, so the pending writes get a turn before the
      // app is taken down.
      await new Promise((resolve) => setTimeout(resolve));
      // Drops all instances with what they hold in memory, as the end of the app does; the store
      // is the one thing handed on.
      TestBed.resetTestingModule();
      document.body.replaceChildren();

      const next = await begin(to, store, documentId);
      await next.see('Verificación de código');
      // The title awaited before stands over either dialog, so the field is what tells them apart.
      expect(!!document.querySelector('#idSms')).toBe(isAskedFor);
      if (!isAskedFor) return;
      await giveCode(next);
      await next.see('Código de seguridad validado');
    },
  );

  it('sends nothing to an address that has just been put in', async () => {
    // At 89 days the address is refused and at 90, in the test of the expired code, it is
    // accepted: the two hold the limit from both sides.
    const { see, tap, closed } = await begin(mail(daysAgo(89)));
    await see('transacción Cambio de SIM');
    expect(document.body.textContent).not.toContain('Verificar');
    tap('Cerrar');
    expect(closed).toHaveBeenCalledOnce();
  });

  // The three ways differ inside: the cross runs its button's action, the back button only
  // dismisses the dialog, and the end of the session dismisses it through `leave`. Each must come
  // to `handlerCancel` exactly once.
  it.each<[how: string, close: (tap: (text: string) => void) => void]>([
    ['the cross', (tap) => tap('cross')],
    ["the phone's back button", () => TestBed.inject(AlertProvider).dismissCurrentAlertOverlay()],
    ['the end of the session', () => TestBed.inject(EventBus).publish(AppEvents.changeSideMenuMode, false)],
  ])('ends without a change by %s', async (_how, close) => {
    const { answer, tap, type, callback, closed } = await begin(mail());
    await vi.waitFor(() => tap('Verificar'));
    await answer(SEND, null);
    await type('1');
    close(tap);
    // Waited for, because a dismissed dialog ends the step only when its promise settles.
    await vi.waitFor(() => expect(closed).toHaveBeenCalledOnce());
    expect(document.querySelector('ion-alert')).toBeNull();
    expect(callback).not.toHaveBeenCalled();
  });

  it.each([
    ['the page that the customer leaves', AppEvents.pageBack, undefined],
    ['the session', AppEvents.changeSideMenuMode, false],
  ])('ends with %s while a request is running', async (_what, event, value) => {
    const { answer, tap, callback, closed } = await begin(mail());
    await vi.waitFor(() => tap('Verificar'));
    TestBed.inject(EventBus).publish(event, value);
    // Checked without waiting: while a spinner is up no dialog has to close first, so `leave` ends
    // the step at once.
    expect(closed).toHaveBeenCalledOnce();
    // The answer comes too late: its spinner is no longer the current one, so `busy` drops it. The
    // short pause gives a dialog that opened all the same the time to show up.
    await answer(SEND, null);
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(document.querySelector('ion-alert')).toBeNull();
    expect(callback).not.toHaveBeenCalled();
  });
});
