import { renderBlock } from '@testing/render-block';
import { PriceComponent } from './price.component';

describe('PriceComponent', () => {
  it.each([
    [10, undefined, '10,00 €'],
    [10, -1, '10,00 €'],
    [10, '', '10,00 €'],
    [10, '10.00', '10,00 €'],
    ['10', '6,5', 'Antes 10,00 €, ahora 6,50 €'],
    [10, 0, 'Antes 10,00 €, ahora 0,00 €'],
  ])('reads %j with the promotion %j as "%s"', async (amount, promotion, read) => {
    const { element } = await renderBlock(PriceComponent, { inputs: { amount, promotion } });
    expect(element.textContent.replace(/\s+/g, ' ').trim()).toBe(read);
  });
});
