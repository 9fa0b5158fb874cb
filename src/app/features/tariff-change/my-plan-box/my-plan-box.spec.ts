import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { productJson, useCatalogue } from '@testing/catalogue';
import { renderBlock } from '@testing/render-block';
import { LinkMyPlanRateChangeCellphoneComponent } from '../link-my-plan-rate-change-cellphone/link-my-plan-rate-change-cellphone.component';

const module = {
  literalMicroError: 'Fallo',
  arrayProductsToShowLinkMultiline: 'C_1',
  cidLinkChangeRateCellphoneMultiline: 'cambio',
  Enlaces: [{ cid: 'cambio', Titulo: 'Cambiar de tarifa', Url: 'x' }],
};

describe("the box with a line's plan", () => {
  it.each([
    ['only the link without texts', {}, true, 'Cambiar de tarifa'],
    [
      'the plan without a title',
      { literalViewDetails: 'Ver todo' },
      true,
      'Uno 20 GB. Ilimitadas. Ver todo Cambiar de tarifa',
    ],
    ['the link without the plan', { literalMyRate: 'Tu tarifa' }, false, 'Fallo Reintentar Cambiar de tarifa'],
  ])('shows %s', async (_case, texts, isReadable, text) => {
    const block = await renderBlock(LinkMyPlanRateChangeCellphoneComponent, {
      module: { ...module, ...texts },
      customer: { lines: [{ kind: 'mobile', number: '600000001', components: ['C_1'] }] },
      before: () => {
        useCatalogue([productJson('C_1', 'Uno', { UMBRALDATOS: '20 GB', UMBRALLLAMADAS: 'Ilimitadas' })]);
        if (!isReadable) TestBed.inject(CustomerViewProvider).clean();
      },
    });
    await block.answer(500);
    expect(block.text()).toBe(text);
  });
});
