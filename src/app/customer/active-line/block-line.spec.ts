/*
 * Checks which number a block and its requests go by: injectLine gives the active line's number if
 * the block takes that kind of line, and requestNumberOf finds a television's number among its
 * characteristics.
 */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { CmsProfile } from '@app/shell/session/line-profile';
import { useCustomerView } from '@testing/customer-view';
import { FakePage, blockProviders } from '@testing/render-block';
import { CvProductModel } from '../customer-view/cv-product.model';
import { requestNumberOf } from '../customer-view/line-kinds';
import { injectLine } from './block-line';

describe('the line of a block', () => {
  it.each([
    [[], '910000001'],
    [[CmsProfile.MOBILE, CmsProfile.LANDLINE], '910000001'],
    [[CmsProfile.MOBILE], undefined],
  ])('for the kinds %j is %s while a landline is active', (kinds, number) => {
    TestBed.configureTestingModule({ providers: blockProviders(new FakePage(), {}) });
    useCustomerView({ lines: [{ kind: 'landline', number: '910000001' }] }, 0);
    // injectLine calls inject, which needs an injection context. With MOBILE alone the active
    // landline isn't among the kinds, so the whole line is undefined, not just its number.
    expect(TestBed.runInInjectionContext(() => injectLine(...kinds)?.phoneNumber)).toBe(number);
  });
});

describe('the number by which requests name a television', () => {
  it.each([
    ['landline', '910000001'],
    ['fibre line', '610000001'],
  ])('is that of its %s', (_kind, value) => {
    // TELEFONO_FIJO carries the number in both cases, so a fibre line's 610000001 is read from
    // there as well.
    const television = new CvProductModel({ productCharacteristic: [{ name: 'TELEFONO_FIJO', value }] });
    expect(requestNumberOf(television, CmsProfile.TV_BRIV, '')).toBe(value);
  });
});
