import { renderBlock } from '@testing/render-block';
import { WifiListComponent } from './wifi-list.component';

const module = {
  literalTitle: 'Tus redes',
  literalEmpty: 'No tienes redes',
  cidHelpLink: '1',
  Enlaces: [{ cid: '1', Titulo: 'Ayuda', url: '/help.json' }],
};

describe('wifi-list', () => {
  it('lists the networks and leads to the help', async () => {
    const { answer, text, tap, page } = await renderBlock(WifiListComponent, { module });
    await answer({ networks: [{ id: 1, name: 'Casa' }] });
    expect(text()).toBe('Tus redes Casa Ayuda');
    await tap('Ayuda');
    expect(page.followLink).toHaveBeenCalledOnce();
  });

  it('says when there are none', async () => {
    const { answer, text } = await renderBlock(WifiListComponent, { module });
    await answer({ networks: [] });
    expect(text()).toBe('No tienes redes');
  });
});
