import { fewAtATime, tryFewAtATime } from './few-at-a-time';
import { within } from './within';

it('begins the next when one has ended, and keeps the order', async () => {
  let running = 0;
  let most = 0;
  const progress: number[] = [];
  const work = async (item: number) => {
    most = Math.max(most, ++running);
    await new Promise((resolve) => setTimeout(resolve, item % 3));
    running--;
    return item * 2;
  };
  const items = Array.from({ length: 12 }, (_, index) => index);
  expect(await fewAtATime(items, work, (done) => progress.push(done))).toEqual(items.map((item) => item * 2));
  expect([most, running, progress.at(-1)]).toEqual([5, 0, 12]);
  expect(await fewAtATime([], work)).toEqual([]);
});

describe('work that may fail', () => {
  beforeEach(() => vi.useFakeTimers());
  afterEach(() => vi.useRealTimers());
  const items = Array.from({ length: 40 }, (_, index) => index);
  const silence = () => within(30_000, new Promise<never>(() => undefined));

  it('ends with the first time-outs of a silent backend', async () => {
    const work = vi.fn(silence);
    const attempts = tryFewAtATime(items, work);
    await vi.advanceTimersByTimeAsync(31_000);
    expect(work).toHaveBeenCalledTimes(5);
    expect((await attempts).map((attempt) => attempt === 'not tried')).toEqual(items.map((item) => item >= 5));
  });

  it('is not tried any more once it is over', async () => {
    const work = vi.fn(async (item: number) => item);
    const attempts = await tryFewAtATime(items, work, undefined, () => work.mock.calls.length >= 7);
    expect([work.mock.calls.length, attempts.slice(0, 8)]).toEqual([
      7,
      [...[0, 1, 2, 3, 4, 5, 6].map((answer) => ({ answer })), 'not tried'],
    ]);
  });

  it('goes on after refusals, and after a time-out here and there', async () => {
    const attempts = tryFewAtATime(items, async (item) => {
      if (item % 5 === 1) return silence();
      if (item % 2) throw new Error('refused');
      return item;
    });
    await vi.advanceTimersByTimeAsync(600_000);
    expect(await attempts).not.toContain('not tried');
    expect((await attempts)[2]).toEqual({ answer: 2 });
  });
});
