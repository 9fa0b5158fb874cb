/** One less than the connections that a browser opens to the backend. */
const AT_ONCE = 5;

/**
 * Does the work for each item, a few at a time. Of hundreds of requests sent in one moment, the last would spend their
 * time-outs waiting for a connection. The results have the order of the items; `onProgress` hears how many there are.
 */
export async function fewAtATime<T, R>(
  items: readonly T[],
  work: (item: T) => Promise<R>,
  onProgress?: (done: number) => void,
): Promise<R[]> {
  const results: R[] = [];
  const waiting = items.entries();
  let done = 0;
  const takeTurns = async () => {
    for (const [index, item] of waiting) {
      results[index] = await work(item);
      onProgress?.(++done);
    }
  };
  await Promise.all(Array.from({ length: AT_ONCE }, takeTurns));
  return results;
}
