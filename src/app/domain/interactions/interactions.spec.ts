/*
 * Checks how an interaction answer is judged, what a posted interaction sends, and how the notice
 * of a planned leave follows the backend. The first tests build the response model directly. The
 * later ones answer requests by hand, so each step waits for the answer before it, and the notice
 * is read as rendered text and as the list of its alerts.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TelephoneNumberModel } from '@app/customer/customer-view/contact-media.model';
import { renderBlock } from '@testing/render-block';
import { InteractionRequestModel } from './interaction-request.model';
import { InteractionResponseModel } from './interaction-response.model';
import { InteractionProvider } from './interaction.provider';
import { PlannedLeaveProvider } from './planned-leave.provider';
import { PlannedLowCancellationComponent } from './planned-low-cancellation/planned-low-cancellation.component';

describe('an interaction answer', () => {
  // The columns are the body, whether it is refused, and the id it yields. An OK result beside
  // code 4 is still a refusal, while code 200 and an empty body are accepted without giving an id.
  it.each([
    [{ result: 'OK', error: { code: 0, description: 'I1' } }, false, 'I1'],
    [{ error: { code: 200, description: 'OK' } }, false, ''],
    [{}, false, ''],
    [{ result: 'KO', error: { code: 0, description: 'no' } }, true, ''],
    [{ result: 'OK', error: { code: 4, description: 'no' } }, true, ''],
  ])('%j is refused: %s', (json, isRefused, createdId) => {
    expect(new InteractionResponseModel(json)).toMatchObject({ isRefused, createdId });
  });

  it('names the first kind among its open records only', () => {
    const records = (...pairs: string[][]) =>
      new InteractionResponseModel({
        interactions: pairs.map(([status, wzqTipoInteraccion]) => ({ status, wzqTipoInteraccion })),
      });
    // Status 0 marks an open record. The closed type 1 is passed over, and of the open 3 and 2 the
    // answer is 2, although 3 is listed first.
    expect(records(['0', '3'], ['1', '1'], ['0', '2']).getInteractionTypeByPriority()).toBe('2');
    expect(records(['1', '1']).getInteractionTypeByPriority()).toBeNull();
  });
});

it('posts an interaction without its empty fields, and rejects with a refusal', async () => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const telephoneNumber = [new TelephoneNumberModel({ number: '600111222' })];
  const request = new InteractionRequestModel({ name: 'MIGRACION_FIBRA', telephoneNumber });
  const answer = TestBed.inject(InteractionProvider).postInteraction('fixed', request);
  const post = TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith('/fixed?brand=brivona'));
  expect(post.request.body).toEqual({ name: 'MIGRACION_FIBRA', telephoneNumber: [{ number: '600111222' }] });
  // The flush keeps the default status 200, so the rejection comes from the body alone.
  post.flush({ result: 'KO', error: { code: 9 } });
  await expect(answer).rejects.toMatchObject({ error: { code: 9 } });
});

describe('the notice of a planned leave', () => {
  const module = {
    literalEndDate: 'Hasta el',
    stateButtonCancelPlanned: 'true',
    literalCancelPlannedLeaveButtonName: 'Anular',
    literalCancelPlannedLeaveTitle: '¿Seguro?',
    literalCancelPlannedOKTitle: 'Anulada',
    literalCancelPlannedKOTitle: 'Sigue',
  };
  // The id is also the day, so id 2 ends on 02-03-2030. It has to be a single digit to keep the
  // date well formed.
  const leave = (id: string, ...numbers: string[]) => ({
    id,
    endDate: `0${id}-03-2030`,
    telephoneNumber: numbers.map((number) => ({ number })),
  });

  it('stays after a refused withdrawal and goes after an accepted one', async () => {
    const { answer, text, tap, server, alerts } = await renderBlock(PlannedLowCancellationComponent, {
      module,
      customer: { lines: [{ kind: 'mobile', number: '600111222' }] },
    });
    // Leave 1 belongs to another number. Leaves 2 and 3 both name this line, and the first of them
    // counts, hence the date of leave 2 below.
    await answer({
      interactions: [leave('1', '600999999'), leave('2', '600111222', '600333444'), leave('3', '600111222')],
    });
    expect(text()).toBe('Hasta el 02-03-2030 Anular');

    await tap('Anular');
    await answer((post) => {
      // The document goes out as `id` and the leave as the related entity. `withdraw` passes no
      // phone number, so there is no `relatedPublicKey`.
      expect(post.request.body).toEqual({ id: '12345678-Z', name: 'CANCELACION_BAJA', relatedEntity: [{ id: '2' }] });
      post.flush({ result: 'KO' });
    });
    expect(text()).toContain('Anular');

    await tap('Anular');
    await answer({ result: 'OK' });
    // The leave also covers 600333444, so the question names it. The line's own number is left
    // out.
    const question = '¿Seguro? También se anula la baja de: 600 333 444.';
    expect(alerts).toEqual([question, 'Sigue', question, 'Anulada']);
    expect(text()).toBe('');
    // The withdrawal dropped the kept answer, so asking again must send a request. The promise is
    // not awaited because nothing answers it.
    void TestBed.inject(PlannedLeaveProvider).getAll();
    server.expectOne(({ url }) => url.includes('fechaPlanificadaBaja'));
  });

  it('of a landline is not shown, nor withdrawn, on the page of its television', async () => {
    const { answer, text } = await renderBlock(PlannedLowCancellationComponent, {
      module,
      customer: { lines: [{ kind: 'tv', number: '910111222' }] },
    });
    // The leave carries the very number of the line, so `find` would return it. What keeps the
    // notice away is the kind of line.
    await answer({ interactions: [leave('1', '910111222')] });
    expect(text()).toBe('');
  });

  it('is withdrawn though neither its date is known nor what the backend says', async () => {
    const { answer, tap, text, alerts } = await renderBlock(PlannedLowCancellationComponent, {
      module,
      customer: { lines: [{ kind: 'mobile', number: '600111222' }] },
    });
    // One handler serves both requests: the post gets an empty body, the query a leave without a
    // date.
    const backend = (request: TestRequest) =>
      request.flush(
        request.request.method === 'POST' ? {} : { interactions: [{ ...leave('2', '600111222'), endDate: null }] },
      );
    await answer(backend);
    expect(text()).toBe('Anular');
    await tap('Anular');
    await answer(backend);
    // An empty body is no refusal, so the withdrawal counts as done. With no other line in the
    // leave, the question is the bare title.
    expect(alerts).toEqual(['¿Seguro?', 'Anulada']);
  });
});
