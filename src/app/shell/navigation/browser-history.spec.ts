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

  it.each([
    {
      what: 'the step back from the first page leaves the app, past the pages of before',
      places: [2, 1, 0],
      closedAndLeft: [
        [1, 0],
        [0, 1],
        [0, 2],
      ],
    },
    { what: 'a page of before, chosen from the list, leads to the first page', places: [0], closedAndLeft: [[1, 0]] },
  ])('$what', ({ places, closedAndLeft }) => {
    const steps = startBy('back_forward');
    steps.addEntry();
    const back = vi.spyOn(history, 'back').mockReturnValue();
    expect(places.map((place) => [steps.follow({ place }), back.mock.calls.length])).toEqual(closedAndLeft);
  });

  it('a hurried second step that leads beneath the first page leaves modals that can be closed', async () => {
    const steps = startBy('back_forward');
    steps.addEntry();
    vi.spyOn(history, 'back').mockImplementation(() => {
      history.replaceState({ place: 1, first: 0 }, '');
      dispatchEvent(new PopStateEvent('popstate', { state: history.state }));
    });
    await steps.dropEntry();
    steps.addEntry();
    expect(steps.depth).toBe(1);
  });
});

it('a slow browser’s answer to the app’s own step back closes nothing', async () => {
  vi.useFakeTimers();
  const steps = TestBed.inject(BrowserHistory);
  steps.addEntry();
  const close = vi.fn();
  addEventListener('popstate', close);
  const answer = () => dispatchEvent(new PopStateEvent('popstate', { state: { place: 0 } }));
  const back = vi.spyOn(history, 'back').mockImplementation(() => void setTimeout(answer, 3000));
  const dropped = steps.dropEntry();
  await vi.advanceTimersByTimeAsync(3000);
  await dropped;
  expect(back).toHaveBeenCalledOnce();
  expect(close).not.toHaveBeenCalled();
  removeEventListener('popstate', close);
  back.mockRestore();
  vi.useRealTimers();
  history.replaceState(null, '');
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
