import { describe, expect, it } from 'vitest';
import { AgreementConsentRootModel, AgreementListModel } from './agreement.model';

describe('AgreementListModel', () => {
  it.each([
    [['2031-04-01T00:00:00', '', '2032-01-01T00:00:00', '2031-12-31T00:00:00'], new Date(2032, 0, 1)],
    [[''], undefined],
  ])('of agreements that end on %j, the last ends on %s', (ends, expected) => {
    const agreements = new AgreementListModel(ends.map((endDateTime) => ({ agreementPeriod: { endDateTime } })));
    expect(agreements.getDeadlineDateFromAgreement()).toEqual(expected);
  });
});

describe('AgreementConsentRootModel', () => {
  it.each([
    [{ error: { code: 0 } }, true],
    [{ error: {} }, true],
    [{ error: {}, Agreement: '?' }, false],
    [{ error: { code: 1 } }, false],
    [{ error: { code: 'KO' } }, false],
    [{ error: 'Internal Server Error' }, false],
    [{}, false],
  ])('takes %j for a success: %s', (answer, expected) => {
    expect(new AgreementConsentRootModel(answer).reportsSuccess).toBe(expected);
  });
});
