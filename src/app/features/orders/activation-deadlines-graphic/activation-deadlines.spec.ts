/*
 * Checks how raw orders become timelines, mostly on the view models and at the end on the rendered
 * block. Each step is drawn as its position with marks, so that a whole timeline fits in one
 * string.
 */
import { describe, expect, it } from 'vitest';
import { ProductOrderModel } from '@app/domain/orders/product-order/product-order.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { renderBlock } from '@testing/render-block';
import { ActivationDeadlinesGraphicComponent } from './activation-deadlines-graphic.component';
import { TimelineStep, timelinesOf } from './activation-deadlines.view-model';

/**
 * Five notes make five steps, numbered 1 to 5 across main number and line.
 */
const note = ['a', 'b', 'c', 'd', 'e'].map((text) => ({ text }));
const cardsOf = (...orders: JsonRecord[]) =>
  timelinesOf(orders.map((order) => new ProductOrderModel({ description: '910', category: '600', note, ...order })));

/** "+" for done, "!" for emphasised. */
const drawn = (steps: TimelineStep[]) =>
  steps
    .map(({ position, isDone, isEmphasised }) => position + (isDone ? '+' : '') + (isEmphasised ? '!' : ''))
    .join(' ');

describe('the timeline of an order', () => {
  // A state of 3 puts steps 1 to 3 with the main number. In a dynamic order baseType counts the
  // steps done: 2 emphasises step 2, while 4 reaches the line, which is then preselected. In a
  // static order all are done, and type decides whether the last main step or the last line step
  // stands out.
  it.each([
    [{ priority: 'Dinámico', state: '3', baseType: '2' }, '1+ 2+! 3', '4 5', false],
    [{ priority: 'Dinámico', state: '3', baseType: '4' }, '1+ 2+ 3+', '4+ 5', true],
    [{ priority: 'Estático', state: '3', type: '0' }, '1+ 2+ 3+!', '4+ 5+', true],
    [{ priority: 'Estático', state: '3', type: '1' }, '1+ 2+ 3+', '4+ 5+!', true],
    [{ priority: 'Otro', state: '3' }, '', '', false],
  ])('shares its steps between main number and line: %o', (order, main, line, isPreselected) => {
    const [card] = cardsOf(order);
    expect([drawn(card.steps), drawn(card.cellphoneNumbers[0].steps)]).toEqual([main, line]);
    expect(card.activeAdditionalLine !== undefined).toBe(isPreselected);
  });

  it('gives all steps to the main number when their count is 0', () => {
    const [card] = cardsOf({ priority: 'Estático', state: '0' });
    expect([card.steps.length, card.hideAdditionalLines]).toEqual([5, true]);
  });

  // 6109 is no landline number, so it means broadband. With no description the mobile is the main
  // number itself: it takes its 2 days from requestedCompletionDate and is not listed again as a
  // line.
  it('is about a broadband line, a landline or the mobile, each order by itself', () => {
    const days = { expectedCompletionDate: '15', requestedCompletionDate: '2' };
    expect(cardsOf({ description: '6109', ...days }, days, { description: '', ...days })).toMatchObject([
      { kind: 'broadband', mainDays: 15 },
      { kind: 'landline', cellphoneNumbers: [{ phoneNumber: '600' }] },
      { kind: 'mobile', phoneNumber: '600', mainDays: 2, cellphoneNumbers: [] },
    ]);
  });

  // One order with a delivery in 3 days is enough to keep both cards, the bare one included.
  it('is left out only when no order has steps or a delivery', () => {
    const bare = { note: [], completionDate: '0' };
    expect([cardsOf(bare, bare).length, cardsOf(bare, { ...bare, completionDate: '3' }).length]).toEqual([0, 2]);
  });

  // The timeline shows in both cases; only the button depends on the customer having an account.
  it.each([
    ['leads to all orders', { A1: {} }, true],
    ['leads to no empty page while the customer has no account yet', {}, false],
  ])('%s', async (_what, accounts, leads) => {
    const { answer, text } = await renderBlock(ActivationDeadlinesGraphicComponent, {
      module: { literalBotonMasInfo: 'Ver todos' },
      customer: { accounts },
    });
    await answer({ productOrder: [{ description: '910000001', category: '600000001', note }] });
    expect(text()).toContain('910 000 001');
    expect(text().includes('Ver todos')).toBe(leads);
  });
});
