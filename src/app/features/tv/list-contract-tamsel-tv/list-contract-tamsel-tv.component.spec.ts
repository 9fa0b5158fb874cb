/*
 * Checks the offer of channels through the rendered block: its order, the hiding rules, a
 * television being cancelled, and an empty offer against a failed one. `show` answers both the
 * offer and the inventory, so a case just has to vary these two.
 */
import { describe, expect, it } from 'vitest';
import { useCatalogue } from '@testing/catalogue';
import { renderBlock } from '@testing/render-block';
import { customerWithTv } from '@testing/tv';
import { ListContractTamselTvComponent } from './list-contract-tamsel-tv.component';

/**
 * The inventory has channel 7 but not 8, so the rule of 40 (one match) applies and that of 20 (two
 * matches) doesn't.
 */
const module = {
  Cuerpo: 'Nada más',
  literalMicroError: 'Fallo',
  literalTvLeaving: 'Se va',
  sortListTvProducts: '30,10',
  jsonField: { 40: { hideList: ['7', '8'], match: 1 }, 20: { hideList: ['7', '8'], match: 2 } },
};

/**
 * A given `service` joins channel 7 in the inventory; without one an empty product takes its
 * place.
 */
async function show(offer: object, service?: object) {
  const block = await renderBlock(ListContractTamselTvComponent, {
    module,
    customer: customerWithTv('tvBriv'),
    before: () => useCatalogue([]),
  });
  const inventory = { product: [{ id: '7', wzqProductType: 'Canal' }, service ?? {}] };
  // The URL tells the offer from the inventory. A request without `type=BTV` would get the
  // inventory, so the cases also depend on the line's kind of TV being asked for.
  await block.answer((request) =>
    request.flush(request.request.urlWithParams.includes('type=BTV') ? offer : inventory),
  );
  return block.text();
}

describe('list-contract-tamsel-tv', () => {
  it("orders the offer of the line's kind of TV as the editors say, without what their rules hide", async () => {
    const productOffering = ['10', '20', '30', '40'].map((id) => ({ name: `C${id}`, productSpecification: { id } }));
    // The editors' order names 30 and 10; 20 isn't in it and follows them, and 40 is hidden.
    expect(await show({ productOffering })).toBe('C30 C30 C10 C10 C20 C20');
  });

  it.each([
    ['ServicioBTV', 'Se va'],
    ['ServicioQTV', 'C10 C10'],
  ])('offers nothing while the television itself is being cancelled: %s', async (wzqProductType, expected) => {
    // The line's television is the BTV one, so a QTV service with `enBaja` leaves the offer as it
    // is.
    const leaving = { wzqProductType, productCharacteristic: [{ name: 'enBaja', value: 'true' }] };
    const productOffering = [{ name: 'C10', productSpecification: { id: '10' } }];
    expect(await show({ productOffering }, leaving)).toBe(expected);
  });

  it.each([
    [{ productOffering: [] }, 'Nada más'],
    [{ error: { code: 500 } }, 'Fallo Reintentar'],
  ])('tells an empty offer from a failed one: %o', async (offer, expected) => {
    expect(await show(offer)).toBe(expected);
  });
});
