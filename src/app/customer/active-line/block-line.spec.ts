import { describe, expect, it } from 'vitest';
import { CmsProfile } from '@app/shell/session/line-profile';
import { CvProductModel } from '../customer-view/cv-product.model';
import { requestNumberOf } from './block-line';

describe('the number by which requests name a television', () => {
  it.each([
    ['landline', '910000001'],
    ['fibre line', '610000001'],
  ])('is that of its %s', (_kind, value) => {
    const television = new CvProductModel({ productCharacteristic: [{ name: 'TELEFONO_FIJO', value }] });
    expect(requestNumberOf(television, CmsProfile.TV_BRIV, '')).toBe(value);
  });
});
