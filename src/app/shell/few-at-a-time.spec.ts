import { fewAtATime } from './few-at-a-time';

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
