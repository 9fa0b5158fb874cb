/*
 * Builds inboxes from bare dates and checks their order, their grouping by UTC day and the limit
 * in months.
 */
import { NotificationMessagesRootModel } from './notification-messages.model';

const inboxOf = (...dates: string[]) =>
  new NotificationMessagesRootModel({ messages: dates.map((date, index) => ({ idMessage: index, date, state: 6 })) });

describe('messages of a line', () => {
  // The cases with months set the clock, which would otherwise stay set for the tests after them.
  afterEach(() => vi.useRealTimers());

  it('groups them by the day of the backend, the newest first', () => {
    const inbox = inboxOf('2023-11-05T23:30:00.000Z', '2023-11-06T00:10:00.000Z', '2023-11-06T13:57:18.000Z');
    const groups = inbox.getMessageGroupsByDate(0).map(({ day, messages }) => [day, messages.map(({ hour }) => hour)]);
    expect(groups).toEqual([
      ['2023-11-06', ['13:57', '00:10']],
      ['2023-11-05', ['23:30']],
    ]);
  });

  // February 2026 has no 31st, so one month back from 31 March is 28 February: that day stays and
  // the 27th drops out. Zero months means no limit.
  it.each([
    ['2026-03-31T08:00:00Z', 1, ['2026-03-01', '2026-02-28']],
    ['2026-03-31T08:00:00Z', 0, ['2026-03-01', '2026-02-28', '2026-02-27']],
  ])('at %s reaches %i months back', (now, months, days) => {
    vi.setSystemTime(now);
    const inbox = inboxOf('2026-02-27T23:59:00Z', '2026-02-28T00:00:00Z', '2026-03-01T12:00:00Z');
    expect(inbox.getMessagesFilteredByDate(months).map(({ day }) => day)).toEqual(days);
  });

  it('has nothing in an answer that is none', () => {
    for (const answer of [undefined, null, 'x', {}, { messages: {} }])
      expect(new NotificationMessagesRootModel(answer).getMessageGroupsByDate(0)).toEqual([]);
  });
});
