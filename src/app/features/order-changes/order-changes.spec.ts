/*
 * Tests the order changes from the plain rules up to whole blocks. The first cases call the date
 * and contact functions directly, under a fixed clock where today matters. The later ones render a
 * block, hand it an order through a page parameter, answer its requests by hand, then tap and read
 * the texts, the alerts and the requests sent. The order matters there: a block needs its look-up
 * answered before its button can be tapped.
 */
import { TestRequest } from '@angular/common/http/testing';
import dayjs from 'dayjs';
import { afterEach, describe, expect, it, onTestFinished, vi } from 'vitest';
import { cancelPortabilityParam, deviceParam } from '@app/domain/orders/product-order/order-params';
import { give } from '@app/shell/navigation/nav-param';
import { fill } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { CancelPortabilityComponent } from './cancel-portability/cancel-portability.component';
import { deliveryDaysOf, isLate, isModifiable } from './delivery-rules';
import { DeviceComplaintComponent } from './device-complaint/device-complaint.component';
import { CalendarComponent } from './modify-date/page-calendar/calendar.component';
import { ModifyDeviceContactDataComponent } from './modify-device-contact-data/modify-device-contact-data.component';
import { faultsOf, normaliseContact } from './modify-order-contact-data/order-contact';

const customer = { accounts: { A1: {} } };

describe('the rules of a delivery', () => {
  // Setting the system time replaces Date for the whole test file, so the real clock has to return
  // before later tests work out deadlines from now.
  afterEach(() => vi.useRealTimers());

  // The clock stands at noon on 10 July. A delivery may be moved from exactly 72 hours ahead, and
  // one millisecond less is too little. It is late from 73 full hours past its time: 11:00:00 on 7
  // July counts, one second later doesn't. A missing date allows neither, while an unreadable one
  // may still be moved.
  it.each([
    ['2031-07-13 12:00:00:000', true, false],
    ['2031-07-13 11:59:59:999', false, false],
    ['2031-07-07 11:00:01:000', false, false],
    ['2031-07-07 11:00:00:000', false, true],
    ['', false, false],
    ['pronto', true, false],
  ])('one due "%s" may be moved: %s, is late: %s', (expected, mayMove, late) => {
    // Months count from 0 in this constructor, so 6 is July.
    vi.setSystemTime(new Date(2031, 6, 10, 12));
    expect([isModifiable(expected), isLate(expected)]).toEqual([mayMove, late]);
  });

  // The first day is two days after the order, but not before today: the order of 10 June starts
  // on 10 July. The last day is 60 days after the order, or 61 when it was placed past midnight,
  // which gives 8 and 9 September. An order whose last day has gone by, or without a date, has no
  // days at all.
  it.each([
    ['2031-07-10 11:27:32:000', { min: '2031-07-12', max: '2031-09-09' }],
    ['2031-07-10 00:00:00:000', { min: '2031-07-12', max: '2031-09-08' }],
    ['2031-06-10 11:27:32:000', { min: '2031-07-10', max: '2031-08-10' }],
    ['2031-01-10 11:27:32:000', undefined],
    ['', undefined],
  ])('an order of "%s" may come on %o', (orderDate, days) => {
    vi.setSystemTime(new Date(2031, 6, 10, 12));
    expect(deliveryDaysOf(orderDate)).toEqual(days);
  });
});

it('the chosen day stays while another month is looked at, and after a second tap', async () => {
  // It has to be a class because it is called with new. Its observe does nothing, so no
  // intersection is ever reported to the calendar.
  const observer = class {
    observe = vi.fn();
  };
  vi.stubGlobal('IntersectionObserver', observer);
  // Registered before the rendering, so the global is restored even when an expectation below
  // fails.
  onTestFinished(() => void vi.unstubAllGlobals());
  const days = { min: '2031-03-10', max: '2031-05-05' };
  const { element, fixture } = await renderBlock(CalendarComponent, { inputs: { days, day: '2031-03-31' } });
  // The exclamation marks check nothing at run time: while a part is not drawn yet, the access
  // throws and waitFor tries again.
  const tap = (selector: string, words: string) =>
    vi.waitFor(() => {
      const { shadowRoot } = element.querySelector('ion-datetime')!;
      const parts = [...shadowRoot!.querySelectorAll<HTMLElement>(selector)];
      const part = parts.find(({ textContent }) => textContent.includes(words))!;
      // A part with a shadow root of its own takes the click on its inner button, others take it
      // themselves.
      (part.shadowRoot?.querySelector<HTMLElement>('[role=button]') ?? part).click();
    });
  const marked = () => element.querySelector('ion-datetime')!.value;

  await tap('[part=month-year-button]', 'marzo');
  await tap('.month-column ion-picker-column-option', 'abril');
  await tap('[part=month-year-button]', 'abril');
  // Looking at April has only changed the month in view, not the chosen day.
  expect(fixture.componentInstance.day()).toBe('2031-03-31');
  // This taps the day that is already chosen, which must not clear it.
  await tap('[data-month="3"]:not([disabled])', '31');
  expect(marked()).toEqual(['2031-03-31']);
  // Matching is by inclusion, so 15 and 25 would fit too, but find takes the first in the
  // document, 5 April.
  await tap('[data-month="4"]', '5');
  await fixture.whenStable();
  expect([fixture.componentInstance.day(), marked()]).toEqual(['2031-04-05', ['2031-04-05']]);

  await tap('[part=month-year-button]', 'abril');
  await tap('.month-column ion-picker-column-option', 'marzo');
  await tap('[part=month-year-button]', 'marzo');
  // From here the keyboard moves on, which can't get away from a day that is out of reach.
  const calendar = element.querySelector('ion-datetime')!;
  // 5 March would lie before the range, which starts on the 10th.
  expect(calendar).toHaveProperty('workingParts.day', 10);
  // An arrow has led to the last month, with a day that is past the range.
  Object.assign(calendar, { workingParts: { year: 2031, month: 5, day: 31 } });
  // The range ends on 5 May, so 31 May has to give way to a day within reach. The correction may
  // come a moment later, hence the wait.
  await vi.waitFor(() => expect(calendar).toHaveProperty('workingParts.day', 1));
});

describe('the contact person', () => {
  // A NIF loses its hyphen, gains a leading zero up to eight digits and gets a capital letter; a
  // passport keeps its hyphen. Format faults are reported together, but a missing field hides
  // them: with a blank surname, the phone number "5" yields only "required".
  it.each([
    [{ documentNumber: '1234567-l' }, '01234567L', []],
    [{ documentType: 'PASAPORTE', documentNumber: 'ab-12' }, 'AB-12', []],
    [{ documentType: 'NIE', phoneNumber: '500111222' }, '12345678Z', ['documentFormatError', 'phoneFormatError']],
    [{ surname: ' ', phoneNumber: '5' }, '12345678Z', ['required']],
    [{ documentNumber: '' }, '', ['required']],
  ])('typed as %o has the document "%s" and the faults %o', (typed, document, faults) => {
    // The typed values are spread last below, so each case replaces just the fields it names in an
    // otherwise faultless contact.
    const whole = { name: 'Ana', surname: 'Gil', phoneNumber: '600111222', documentType: 'NIF' };
    const contact = normaliseContact({ ...whole, documentNumber: '12345678Z', ...typed });
    expect([contact.documentNumber, faultsOf(contact)]).toEqual([document, faults]);
  });
});

it('who receives a device may have a foreign number, but no half one', async () => {
  const module = { title: 'Contacto', name: 'Nombre', telephone: 'Teléfono', buttonTitle: 'Guardar' };
  const params = [give(deviceParam, { orderId: '7', devicesIds: ['2'], devicesProductIds: ['EQ'] })];
  const block = await renderBlock(ModifyDeviceContactDataComponent, { module, customer, params });
  await block.answer({ productOrder: [{ id: '7', orderItem: [{ id: '2' }] }] });
  await fill(block, { Nombre: 'Ana Gil', Teléfono: '61122' });
  await block.tap('Guardar');
  expect(block.text()).toContain('nueve cifras');
  // No request may be open here, which proves that the half number was not sent.
  block.server.verify();
  // The message has to go as soon as the number is corrected, before the next tap.
  await fill(block, { Teléfono: '+351 912 345 678' });
  expect(block.text()).not.toContain('nueve cifras');
  await block.tap('Guardar');
  // The quotation marks belong to the expected text, so the number must be the whole value, with
  // its prefix and without spaces.
  expect(JSON.stringify(block.server.expectOne({ method: 'PUT' }).request.body)).toContain('"+351912345678"');
});

describe('a complaint', () => {
  const module = { title: 'Retraso', buttonTitle: 'Reclamar', alertTitle: 'Enviada' };
  const params = [give(deviceParam, { orderId: '7', devicesIds: ['2'], devicesProductIds: ['EQ'] })];
  // A due date in 2020 is past whenever the test runs, so the delivery counts as late.
  const orders = (id: string) => ({
    productOrder: [{ id, orderItem: [{ id: '2', expectedCompletionDate: '2020-01-01 10:00:00:000' }] }],
  });

  it('is sent once, for its device', async () => {
    const { answer, tap, alerts } = await renderBlock(DeviceComplaintComponent, { module, customer, params });
    const sent: unknown[] = [];
    // Answers reads and changes alike with the same order, and keeps the bodies of the changes
    // only.
    const backend = (request: TestRequest) => {
      if (request.request.method === 'PUT') sent.push(request.request.body);
      request.flush(orders('7'));
    };
    // The second tap comes after the first complaint was answered. The answer after the loop would
    // record a second PUT, so one entry in the list shows that none was made.
    for (let taps = 0; taps < 2; taps++) {
      await answer(backend);
      await tap('Reclamar');
    }
    await answer(backend);
    const orderItem = [{ id: '2', type: 'Reclamacion', product: { id: 'EQ' } }];
    expect(sent).toEqual([{ id: '7', externalId: '12345678-Z', orderItem }]);
    expect(alerts).toEqual(['Enviada']);
  });

  // Without a parameter there is no order to look up, which is a different text from an order that
  // was looked up and not found: the answer holds 8, the page asks for 7.
  it.each([
    ['no order was given', [], 'Nos faltan los datos'],
    ['the order is gone', params, 'ya no está en marcha'],
  ])('has no button when %s', async (_, given, error) => {
    const { answer, text } = await renderBlock(DeviceComplaintComponent, { module, customer, params: given });
    await answer(orders('8'));
    expect(text()).toContain(error);
    expect(text()).not.toContain('Reclamar');
  });
});

it('an order of an account that could not be read is not taken for a finished one', async () => {
  const { answer, text } = await renderBlock(CancelPortabilityComponent, {
    customer: { accounts: { A1: {}, A2: {} } },
    params: [give(cancelPortabilityParam, '7')],
  });
  // A1 lists only order 8 and A2 fails, so order 7 may belong to A2. The text must be the one for
  // a failed load, not the one for an order that has ended.
  await answer((request) =>
    request.flush(request.request.url.includes('A1') ? { productOrder: [{ id: '8' }] } : { error: { code: 500 } }),
  );
  expect(text()).toContain('No hemos podido cargar tu pedido');
});

describe('cancelling a portability', () => {
  // Without a format the date is a full timestamp; with one it can be cut down to the day.
  const deadline = (days = 2, format?: string) => ({
    author: 'Fecha límite de cancelación',
    date: dayjs().add(days, 'day').format(format),
  });

  // Opens the block on order 7 with the given notes and answers its look-up. The texts of the
  // module differ from one another, so an alert tells which case produced it.
  async function openWith(note: object[], says?: 'no') {
    const block = await renderBlock(CancelPortabilityComponent, {
      customer,
      says,
      params: [give(cancelPortabilityParam, '7')],
      module: {
        inputTitle6: 'Coste',
        buttonTitle1: 'Cancelar',
        buttonTitle2: 'Cerrado',
        alertTitle: 'Hecho',
        alertTitle1262: 'Ya no',
        alertSubtitle1262: 'repetida',
        alertSubtitle1356: 'tarde',
        alertTitleError: 'Error',
        literalTitleClosed: 'Fuera de plazo',
      },
    });
    await block.answer({ productOrder: [{ id: '7', note }] });
    return block;
  }

  // Codes 1262 and 1356 share a title but have their own subtitles, and close the page just as a
  // success does. Any other code, or a KO, leaves the customer on the page.
  it.each([
    [{ error: { code: 0 } }, 'Hecho', 1],
    [{ error: { code: 1262 } }, 'Ya no repetida', 1],
    [{ error: { code: 1356 } }, 'Ya no tarde', 1],
    [{ error: { code: 4 } }, 'Error', 0],
    [{ result: 'KO' }, 'Error', 0],
  ])('answered with %o says "%s"', async (reply, notice, timesClosed) => {
    const { tap, answer, alerts, page } = await openWith([deadline()]);
    await tap('Cancelar');
    await answer(reply);
    // The first alert is the question before the cancellation, so it is dropped here.
    expect(alerts.slice(1)).toEqual([notice]);
    expect(page.leave).toHaveBeenCalledTimes(timesClosed);
  });

  // The amount arrives as 1,035.50 and is shown in Spanish notation as 1.035,50. The $ in the
  // second pattern makes sure that no label for a cost follows when there is none.
  it.each([
    [
      'what it costs',
      [{ author: 'Importe de penalización', text: '1,035.50 €' }],
      /operador actual\. Coste: 1\.035,50 €$/,
    ],
    ['no cost that it does not know', [], /operador actual\.$/],
  ])('asks first, with %s', async (_, note, question) => {
    const { tap, alerts, server } = await openWith(note, 'no');
    await tap('Cancelar');
    expect(alerts).toEqual([expect.stringMatching(question)]);
    // After a "no", nothing may have been sent.
    server.verify();
  });

  // A date without a time reads as midnight, which has already passed today, so the deadline has
  // to be taken as the end of that day.
  it.each([
    ['without any note', []],
    ['until the end of the last day', [deadline(0, 'YYYY-MM-DD')]],
  ])('is offered %s', async (_, note) => {
    expect((await openWith(note)).text()).toContain('Cancelar');
  });

  it('leads to the list of the orders when its answer is lost', async () => {
    const { tap, answer, alerts, page } = await openWith([]);
    await tap('Cancelar');
    // A network error leaves it open whether the cancellation arrived, so the alert asks to check
    // instead of reporting a failure.
    await answer((request) => request.error(new ProgressEvent('error')));
    expect(alerts.at(-1)).toContain('comprueba si ya está hecho');
    expect(page.leave).toHaveBeenCalledOnce();
  });

  it('is not offered after the deadline', async () => {
    const { tap, text, alerts, server } = await openWith([deadline(-1)]);
    expect(text()).not.toContain('Cancelar');
    // The button for the closed state can still be tapped, but only explains itself and sends
    // nothing.
    await tap('Cerrado');
    expect(alerts).toEqual(['Fuera de plazo']);
    server.verify();
  });
});
