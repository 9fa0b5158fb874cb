import { renderBlock } from '@testing/render-block';
import { CmsLinkModel } from '../models/cms-link.model';
import { AcceptConditionsComponent } from './accept-conditions.component';

describe('AcceptConditionsComponent', () => {
  it('is ticked by its sentence, while its links only open', async () => {
    const link = new CmsLinkModel().deserializeCmsData({ Titulo: 'condiciones', url: '/condiciones.json' });
    const sentence = ['<b>Acepto</b> las', link, '', new CmsLinkModel(), 'del servicio'];
    const { fixture, element, text, tap, page } = await renderBlock(AcceptConditionsComponent, {
      inputs: { sentence },
    });
    expect(text()).toBe('Acepto las condiciones del servicio');
    expect(element.querySelectorAll('a')).toHaveLength(1);

    await tap('condiciones');
    element.querySelector('a')!.dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter' }));
    expect(page.followLink).toHaveBeenCalledTimes(2);
    expect(fixture.componentInstance.checked()).toBe(false);

    element.querySelector('b')!.click();
    expect(fixture.componentInstance.checked()).toBe(true);
  });
});
