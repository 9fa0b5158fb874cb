import { renderBlock } from '@testing/render-block';
import { PrivacyLinkComponent } from './privacy-link.component';

const module = {
  Enlaces: [
    { cid: '1', Titulo: 'Revisar' },
    { cid: '2', Titulo: 'Ajustar' },
  ],
  idCmsLinkPrivacyReview: '1',
  idCmsLinkPrivacyPolicy: '2',
  literalNavigationErrorTitle: 'Ahora no',
};

it.each([
  ['consents without an answer', { Agreement: [{ id: '7' }] }, ['Revisar'], []],
  ['no consents', { error: { code: 118 } }, ['Ajustar'], []],
  ['a refusal', { error: { code: 100 } }, [], ['Ahora no']],
])('after %s the link leads to %j', async (_what, reply, pages, alerts) => {
  const block = await renderBlock(PrivacyLinkComponent, { module, customer: {} });
  await block.tap('Revisar');
  await block.answer(reply);
  expect(block.page.followLink.mock.calls.map(([link]) => link.title)).toEqual(pages);
  expect(block.alerts).toEqual(alerts);
});
