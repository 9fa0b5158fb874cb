import { describe, expect, it } from 'vitest';
import { channelOf } from '@testing/tv';
import * as model from './contracted-tv-channel.model';

describe('the discount of a channel', () => {
  const kinds = [
    'isDiscountTemporal',
    'isDiscountTemporalOrNotPromotion',
    'isDiscountTemporalFree',
    'isDiscountTemporalNotFree',
    'isDiscountPermanent',
    'isDiscountPermanentFree',
    'isDiscountPermanentNotFree',
  ] as const;

  it.each([
    ['5.0', '', 'TemporalOrNotPromotion TemporalNotFree Permanent PermanentNotFree'],
    ['', '01/02', 'TemporalOrNotPromotion TemporalNotFree Permanent PermanentNotFree'],
    ['2.5', '', 'TemporalNotFree Permanent PermanentNotFree'],
    ['0', '', 'TemporalNotFree Permanent PermanentFree'],
    ['2.5', '01/02', 'Temporal TemporalOrNotPromotion TemporalNotFree PermanentNotFree'],
    ['0', '01/02', 'Temporal TemporalOrNotPromotion TemporalFree PermanentNotFree'],
  ])('from 5.0 to %s until "%s" is %s', (pricePromotion, terminationDateDiscount, expected) => {
    const channel = channelOf('1', { pricePromotion, terminationDateDiscount });
    const held = kinds.filter((kind) => model[kind](channel));
    expect(held.join(' ').replaceAll('isDiscount', '')).toBe(expected);
  });
});
