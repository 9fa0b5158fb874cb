import { Type } from '@angular/core';
import { pick } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { PukCodeComponent } from '../puk-code/puk-code.component';
import { SimManagementComponent } from '../sim-management/sim-management.component';
import { SMSelectReasonComponent } from '../sm-replacement-reason/sm-replacement-reason.component';
import { MainSimComponent } from './main-sim.component';

const module = {
  literalActiva: 'Activa',
  literalBloqueada: 'Bloqueada',
  literalErrorTitle: 'No se pudo',
  literalAlertTitle: 'Hecho',
  literalMainSimDisabledMessagePart2: 'Tienes una deuda',
};

async function render(services: object[], characteristics = {}) {
  const customer = { lines: [{ kind: 'mobile' as const, number: '600111222' }], characteristics };
  const block = await renderBlock(MainSimComponent, { module, customer });
  await block.answer({ services });
  return { ...block, toggle: block.element.querySelector('input')! };
}

describe('MainSimComponent', () => {
  it('moves back after a refusal, and shows the new state only once it is confirmed', async () => {
    const block = await render([]);
    await pick(block, 'Activa');
    await block.answer({ error: { code: 12 } });
    expect(block.toggle.checked).toBe(true);

    await pick(block, 'Activa');
    expect(block.text()).not.toContain('Bloqueada');
    await block.answer((request) => {
      expect(request.request.body).toMatchObject({ name: 'BLOQUEO_SIM', state: 'AllBlocked' });
      request.flush({});
    });
    expect(block.text()).toContain('Bloqueada');
    const question = expect.stringMatching(/^¿Bloqueas esta SIM\?/);
    expect(block.alerts).toEqual([question, 'No se pudo', question, 'Hecho']);
    await pick(block, 'Activa');
    await block.answer({});
    expect(block.alerts.slice(4)).toEqual(['Hecho']);
  });

  it('shows a blocked card to a customer in debt, who cannot change it', async () => {
    const { text, toggle } = await render([{ name: 'BLOQUEO_SIM', state: 'any' }], { ESTADO_COBRO: 'IMPAGO' });
    expect(text()).toMatch(/Tienes una deuda.*Bloqueada/);
    expect(toggle).toMatchObject({ checked: false, disabled: true });
  });
});

it.each<[string, Type<unknown>]>([
  ['its codes', SimManagementComponent],
  ['its PUK', PukCodeComponent],
  ['its lock', MainSimComponent],
  ['its replacement', SMSelectReasonComponent],
])('a line of mobile broadband has a SIM too: %s', async (_what, component) => {
  const customer = { lines: [{ kind: 'broadband' as const, number: '610111222' }] };
  const { answer, text, element } = await renderBlock(component, { module, customer });
  await answer({ services: [] });
  expect(text()).toContain('610 111 222');
  expect(element.querySelector('app-step-lost')).toBeNull();
});
