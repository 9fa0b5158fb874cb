import { describe, expect, it } from 'vitest';
import { AgreementConsentRootModel } from './agreement.model';

describe('AgreementConsentRootModel', () => {
  it.each([
    [{ error: { code: 0 } }, true],
    [{ error: {} }, true],
    [{ error: { code: 1 } }, false],
    [{ error: { code: 'KO' } }, false],
    [{ error: 'Internal Server Error' }, false],
    [{}, false],
  ])('takes %j for a success: %s', (answer, expected) => {
    expect(new AgreementConsentRootModel(answer).reportsSuccess).toBe(expected);
  });
});
