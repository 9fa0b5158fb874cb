import { setEnvironment } from '@testing/environment';
import { renderBlock } from '@testing/render-block';
import { SHARING } from '../../navigation/sharing';
import { ModuleGenericComponent } from './module-generic.component';

it.each([
  ['a card follows', 'SI', { followed: 1, shared: 0 }],
  ['a row shares', 'NO', { followed: 0, shared: 1 }],
])('%s a link that is marked for sharing', async (_what, gridLinks, expected) => {
  setEnvironment({ env: { browserMode: false } });
  const selectedSocialNetwork = vi.fn();
  const { tap, page } = await renderBlock(ModuleGenericComponent, {
    module: { estiloTitulo: 'Nuevo', gridLinks, Enlaces: [{ Titulo: 'Invita', url: '/invita.json', share: true }] },
    providers: [{ provide: SHARING, useValue: async () => ({ selectedSocialNetwork }) }],
  });
  await tap('Invita');
  const shared = selectedSocialNetwork.mock.calls.length;
  expect({ followed: page.followLink.mock.calls.length, shared }).toEqual(expected);
});
