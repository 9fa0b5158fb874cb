import { expect, it } from 'vitest';
import { renderBlock } from '@testing/render-block';
import { customerWithTv } from '@testing/tv';
import { SessionDeviceList } from './session-device-list.component';

const module = {
  setOfBoxCodes: 'STB1',
  toggleVerifyVoid: 'true',
  literalBotonCerrarSession: 'Cerrar',
  textAnySession: 'Nadie',
};
const session = (name: string, description: string) => ({
  id: `S-${name}`,
  startOperatingDate: '2025-03-04T15:07:09',
  resourceRelationship: [{ relationshipType: 'Device', resource: { name, description } }],
});
const show = () => renderBlock(SessionDeviceList, { module, customer: customerWithTv() });

it("offers to close every session but a decoder's", async () => {
  const { answer, element } = await show();
  await answer([
    session('STB1', 'Salón'),
    session('X', 'Descodificador 4K'),
    session('', 'Sin nombre'),
    session('stb1', 'Móvil'),
  ]);
  expect([...element.querySelectorAll('button')].map((button) => button.getAttribute('aria-label'))).toEqual([
    'Cerrar: Móvil',
  ]);
});

it('tells the time on the 24-hour clock, and that nobody is left once the last session is closed', async () => {
  const { answer, tap, text } = await show();
  await answer([session('T', 'Tableta')]);
  expect(text()).toBe('Tableta 04-mar-2025 15:07:09 Cerrar');
  await tap('Cerrar');
  await answer({});
  expect(text()).toBe('Nadie');
});
