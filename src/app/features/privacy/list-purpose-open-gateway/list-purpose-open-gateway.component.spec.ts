/*
 * Renders the purposes block for customers with different lines and compares the whole visible
 * text, which shows both the line chosen and whether another one can be picked.
 */
import { SampleLine } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { ListConsentsOpenGatewayComponent } from './list-purpose-open-gateway.component';

const module = { literalLinea: 'Línea', literalSelectLines: 'Elegir', literalNoPurpose: 'Nada' };
const landline: SampleLine = { kind: 'landline', number: '910000000' };
const mobile = (number: string): SampleLine => ({ kind: 'mobile', number });

describe('ListConsentsOpenGatewayComponent', () => {
  // With two mobiles the button to choose appears, with one it doesn't. A landline in first place
  // is passed over, a broadband number counts as a mobile, and a landline alone leaves the empty
  // text.
  it.each<[text: string, lines: SampleLine[]]>([
    ['Línea 600 000 002 Elegir Fraude', [mobile('600000002'), mobile('600000001')]],
    ['Línea 600 000 001 Fraude', [landline, mobile('600000001')]],
    ['Línea 600 000 003 Fraude', [{ kind: 'broadband', number: '600000003' }]],
    ['Nada', [landline]],
  ])('is always about a mobile line: %s', async (expected, lines) => {
    const { answer, text } = await renderBlock(ListConsentsOpenGatewayComponent, { module, customer: { lines } });
    await answer({ response: [{ id: '1', title: 'Fraude' }] });
    expect(text()).toBe(expected);
  });
});
