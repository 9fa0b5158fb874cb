type Timer = ReturnType<typeof setTimeout>;

/** Shorter ones belong to the test page itself, such as its frames, and are over before they can disturb. */
const LONG = 500;

/** One list for all spec files of a worker. */
const shared = globalThis as { longTimers?: Set<Timer> };

function watch(): Set<Timer> {
  const timers = new Set<Timer>();
  for (const name of ['setTimeout', 'setInterval'] as const) {
    const apply = (start: typeof setTimeout, self: unknown, values: Parameters<typeof setTimeout>) => {
      const timer = Reflect.apply(start, self, values) as Timer;
      if ((values[1] ?? 0) >= LONG) timers.add(timer);
      return timer;
    };
    Object.assign(globalThis, { [name]: new Proxy(globalThis[name] as typeof setTimeout, { apply }) });
  }
  return timers;
}

const timers = (shared.longTimers ??= watch());
const clear = clearTimeout;

/** The time-out of a request that one test left open would otherwise fail in the middle of another. */
export function endLeftOverTimers(): void {
  timers.forEach((timer) => clear(timer));
  timers.clear();
}
