import { TestBed } from '@angular/core/testing';
import { BrowserHistory } from './browser-history';

it.each([
  ['reload', 2],
  // A tab that was restored or copied: what lies beneath would load the app anew.
  ['back_forward', 0],
])('after a start by %s counts %i entries beneath', (type, place) => {
  history.replaceState({ place: 2 }, '');
  vi.spyOn(performance, 'getEntriesByType').mockReturnValue([{ type } as unknown as PerformanceEntry]);
  onTestFinished(() => {
    vi.restoreAllMocks();
    history.replaceState(null, '');
  });
  expect(TestBed.inject(BrowserHistory).place).toBe(place);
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
