/*
 * Builds the offering models from small literal answers and checks what they tell of prices and
 * promotions. `groupOf` makes one price group, and the tests pass such groups to
 * `OfferingPriceGroupModel` directly or inside an answer to `ProductOfferingRootModel`. The last
 * test sets the clock, which the hook after each test gives back.
 */
import { vi } from 'vitest';
import { OfferingPriceGroupModel } from './offering-price.model';
import { ProductOfferingRootModel } from './product-offering.model';

const groupOf = (amounts: (number | string)[], alteration?: object) => ({
  price: amounts.map((taxIncludedAmount) => ({ taxIncludedAmount })),
  productOfferingPriceAlteration: alteration,
});

describe('offerings', () => {
  afterEach(() => vi.useRealTimers());

  it('tells a product that nothing sells from one without a price and from a free one', () => {
    const answer = new ProductOfferingRootModel({
      productOffering: [
        { id: 'a', productSpecification: { id: 'C_1' } },
        { id: 'b', productSpecification: { id: 'C_2' }, productOfferingPrice: [{}, groupOf([0])] },
      ],
    });
    // `C_0` is sold by no offering, `C_1` by one without a price, and `b` is an offering's own id,
    // which this lookup doesn't take. The 0 shows that the empty first group `{}` is passed over.
    expect(['C_0', 'C_1', 'C_2', 'b'].map((id) => answer.getPriceById(id))).toEqual(['-', '', 0, '-']);
    expect(answer.getPriceByProductId('b')).toBe(0);
  });

  it.each([
    ['one price', [10], undefined, [10, undefined, false, true]],
    ['two equal prices', [10, '10.0'], undefined, [10, undefined, false, true]],
    ['texts, the promotion first', ['7.5', '10'], { recurringChargePeriod: '3' }, ['10', '7.5', false, false]],
    ['free for ever', [12, 0], [], [12, 0, true, true]],
    ['free until a day', [12, 0], [{ validFor: { endDateTime: '2031-01-01' } }], [12, 0, false, true]],
    ['free until last year', [12, 0], { validFor: { endDateTime: '2025-12-31' } }, [12, undefined, false, true]],
  ])('sums up %s, whatever leaving early costs', (_case, amounts, alteration, expected) => {
    const [price, promotionPrice, isPermanentDiscount, isFree] = expected;
    // A second group, whose 60 no row expects, neither as the price nor as the promotion.
    const leaving = { price: [{ taxIncludedAmount: 60, priceType: 'permanencia' }] };
    const summary = new OfferingPriceGroupModel([groupOf(amounts, alteration), leaving]).getSummary();
    expect(summary).toEqual({ price, promotionPrice, isPermanentDiscount, isFree });
  });

  // Read month first, `01/03/2031` would be 3 January, already past, and its row would fail.
  it.each([
    [{}, true],
    [{ startDateTime: '2031-01-01', endDateTime: '2031-05-31T23:59:59' }, true],
    [{ endDateTime: '2031-01-31T23:59:59' }, false],
    [{ startDateTime: '2031-02-02' }, false],
    [{ endDateTime: '01/03/2031' }, true],
  ])('on 1 February 2031, a promotion valid for %j is in force: %s', (validFor, isInForce) => {
    // Months count from 0, so this is noon on 1 February.
    vi.setSystemTime(new Date(2031, 1, 1, 12));
    // The percentage is cut and not rounded: 12.9 gives 12.
    const description = '12.9% menos hasta el 2031-05-31T23:59:59';
    const productOfferingPrice = [groupOf([], { name: 'Oferta', description, validFor })];
    expect(new OfferingPriceGroupModel(productOfferingPrice).getPromotionData()).toBe(
      isInForce ? '12% menos hasta el 31/05/2031' : '',
    );
    const answer = new ProductOfferingRootModel({ productOffering: [{ id: 'a', productOfferingPrice }] });
    expect(answer.getPriceAlterationByProductId('a')).toBe(isInForce ? 'Oferta' : '');
  });
});
