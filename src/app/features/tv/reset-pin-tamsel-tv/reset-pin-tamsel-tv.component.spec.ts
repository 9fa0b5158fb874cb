/*
 * Renders the block for a customer with a TV and types into its two PIN fields. One table checks
 * the messages and the button after typing, the other what Enter leads to: a notice or a request
 * with the PIN.
 */
import { describe, expect, it } from 'vitest';
import { renderBlock } from '@testing/render-block';
import { customerWithTv } from '@testing/tv';
import { ResetPinTamselTvComponent } from './reset-pin-tamsel-tv.component';

const module = {
  literalMsjInvalidPin: 'Inválido',
  literalNoLength: 'Corto',
  literalNoMatch: 'Distintos',
  literalMsjRepitePin: 'Repite',
};

async function fill(...texts: string[]) {
  const block = await renderBlock(ResetPinTamselTvComponent, { module, customer: customerWithTv() });
  const fields = [...block.element.querySelectorAll('input')];
  // Setting a value from code fires no event, so the input event has to be sent for the form to
  // notice it.
  fields.forEach((field, index) => Object.assign(field, { value: texts[index] }).dispatchEvent(new Event('input')));
  await block.fixture.whenStable();
  return {
    ...block,
    // It must bubble, because the listener sits on the field component around the input.
    pressEnter: () => fields[1].dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true })),
  };
}

describe('reset-pin-tamsel-tv', () => {
  it.each([
    ['', '', '', true],
    ['123', '123', 'Inválido Corto', true],
    ['7391', '7391', 'Inválido', true],
    ['1234', '1235', 'Distintos', true],
    ['1234', '1234', '', false],
  ])('judges "%s" and "%s"', async (pin, confirmation, messages, isDisabled) => {
    const { text, element } = await fill(pin, confirmation);
    expect(text()).toBe(messages);
    expect(element.querySelector<HTMLButtonElement>('[type=submit]')!.disabled).toBe(isDisabled);
  });

  // The first two pairs leave the button disabled, yet Enter still has to bring up a notice and
  // send nothing.
  it.each([
    ['7391', '7391', ['Inválido'], []],
    ['1234', '1235', ['Repite'], []],
    ['1234', '1234', [''], ['1234']],
  ])('checks "%s" and "%s" again at Enter', async (pin, confirmation, notices, pins) => {
    const { pressEnter, answer, alerts } = await fill(pin, confirmation);
    const sent: string[] = [];
    pressEnter();
    await answer((request) => {
      sent.push(request.request.body.serviceCharacteristic[0].value);
      request.flush({});
    });
    expect([alerts, sent]).toEqual([notices, pins]);
  });
});
