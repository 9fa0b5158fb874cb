import { TestBed } from '@angular/core/testing';
import { BrowserHistory } from './browser-history';

describe('after a start on an entry of before', () => {
  afterEach(() => {
    vi.restoreAllMocks();
    history.replaceState(null, '');
  });

  const startBy = (type: string) => {
    history.replaceState({ place: 2, first: 0 }, '');
    vi.spyOn(performance, 'getEntriesByType').mockReturnValue([{ type } as unknown as PerformanceEntry]);
    return TestBed.inject(BrowserHistory);
  };

  it.each([
    ['reload', 2],
    // A tab that was restored or copied: what lies beneath would load the app anew.
    ['back_forward', 0],
  ])('by %s counts %i entries beneath', (type, depth) => {
    expect(startBy(type).depth).toBe(depth);
  });

  it('the step back from the first page leaves the app, past the pages of before', () => {
    const steps = startBy('back_forward');
    steps.addEntry();
    const back = vi.spyOn(history, 'back').mockReturnValue();
    const follow = (place: number) => [steps.follow({ place }), back.mock.calls.length];
    expect([2, 1, 0].map(follow)).toEqual([
      [1, 0],
      [0, 1],
      [0, 2],
    ]);
  });
});

describe('the way forward', () => {
  afterEach(() => history.replaceState(null, ''));

  it('is closed to pages that have left for good, until others take their places', async () => {
    const steps = TestBed.inject(BrowserHistory);
    for (let page = 0; page < 3; page++) steps.addEntry();
    const closed = () => [1, 2, 3, 4].filter((place) => steps.isClosed({ place }));
    await steps.closeWayForward(2);
    expect(closed()).toEqual([2, 3, 4]);
    steps.addEntry();
    expect(closed()).toEqual([2, 3]);
  });

  it('never holds back an address that was entered, nor the pages that follow a hurried step back', async () => {
    const steps = TestBed.inject(BrowserHistory);
    // The page has left from beneath two that the browser has left already.
    await steps.closeWayForward(2);
    expect(steps.isClosed(null)).toBe(false);
    steps.addEntry();
    expect(steps.isClosed({ place: steps.place })).toBe(false);
  });
});
