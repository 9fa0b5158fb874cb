import { calculateScheduleMatrix, getEditionRules, parsearWifiScheduleRulesAPI } from './nodrevo-schedule';

const rule = (start: number, end: number, ...days: number[]) => ({ start, end, days });

describe('the schedule of a router', () => {
  it.each([
    [rule(8, 10, 0), [9, 10]],
    [rule(23, 24, 6), [168]],
    [rule(22, 2, 6), [167, 168, 1, 2]],
    [rule(23, 1, 0, 6), [24, 168, 1, 25]],
  ])('writes %o as hours of the week', (written, slots) => {
    expect(calculateScheduleMatrix(written)).toEqual(slots);
  });

  it.each([
    [['10', 9, 9, 0, 169, 'x'], [rule(8, 10, 0)]],
    [
      [167, 168, 1, 2, 24, 25],
      [rule(0, 2, 0), rule(23, 24, 0), rule(0, 1, 1), rule(22, 24, 6)],
    ],
    [
      [2, 3, 5, 26, 27, 61, 85, 98, 99, 101],
      [rule(1, 3, 0, 1, 4), rule(4, 5, 0, 4), rule(12, 13, 2, 3)],
    ],
  ])('reads %j as rules', (slots, rules) => {
    expect(parsearWifiScheduleRulesAPI(slots)).toEqual(rules);
  });

  it('changes only the hours that differ', () => {
    expect(getEditionRules(rule(8, 10, 0), rule(9, 11, 0))).toEqual({ remove: [9], add: [11] });
  });
});
