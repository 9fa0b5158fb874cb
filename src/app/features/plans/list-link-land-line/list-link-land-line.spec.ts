import { SampleLine } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { ListLinkLandLine } from './list-link-land-line.component';

const module = {
  Titulo: 'Más',
  Enlaces: ['Tele', 'Fibra', 'Móvil'].map((cid) => ({ cid, Titulo: cid, tipo: 'Interno', url: '/a.json' })),
  cidCmsLinkTV: 'Tele',
  cidCmsLinkAdsl: 'Fibra',
  cidCmsLinkMovil: 'Móvil',
};
const landline = (technology: string): SampleLine => ({ kind: 'landline', number: '910000001', technology });
const mobile: SampleLine = { kind: 'mobile', number: '600000001' };

describe('the links of a landline', () => {
  it.each([
    ['free ADSL and no mobile', [landline('FU')], {}, 'Más Tele Fibra Móvil'],
    ['agreements that cannot be read', [landline('FTTH'), mobile], 404, 'Más Tele'],
    ['bound fibre and a mobile', [landline('FTTH'), mobile], { Agreement: [{ id: '1' }] }, ''],
  ])('with %s', async (_case, lines, agreements, expected) => {
    const { answer, text } = await renderBlock(ListLinkLandLine, { module, customer: { lines } });
    await answer(agreements);
    expect(text()).toBe(expected);
  });
});
