import { TestBed } from '@angular/core/testing';
import { Mock } from 'vitest';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { FakePage } from '@testing/render-block';
import { BlockPage } from './block';
import { blockData } from './block-data';

const settled = () => new Promise((resolve) => setTimeout(resolve));

describe('the data of a block', () => {
  it('is that of the latest request, also when an earlier one answers later', async () => {
    const answers: ((text: string) => void)[] = [];
    const load = () => new Promise<string>((resolve) => answers.push(resolve));
    const data = TestBed.runInInjectionContext(() => blockData(load));
    void data.reload();
    await settled();
    answers[1]('nueva');
    answers[0]('vieja');
    await settled();
    expect([data.state(), data.value()]).toEqual(['ready', 'nueva']);
  });

  it('is asked for again when the customer comes back to the page, unless it is still on its way', async () => {
    const page = new FakePage();
    TestBed.configureTestingModule({ providers: [{ provide: BlockPage, useValue: page }] });
    const load = vi.fn().mockResolvedValueOnce('hoy').mockResolvedValueOnce('mañana').mockRejectedValue(undefined);
    const data = TestBed.runInInjectionContext(() => blockData(load, { onEntry: true }));
    page.enter();
    await settled();
    expect([load.mock.calls.length, data.value()]).toEqual([1, 'hoy']);
    for (const shown of [
      ['ready', 'mañana'],
      ['error', undefined],
    ]) {
      page.enter();
      await settled();
      expect([data.state(), data.value()]).toEqual(shown);
    }
  });

  describe('read before a change', () => {
    const page = new FakePage();
    let changes: ChangesUnderWay;
    let load: Mock<() => Promise<string>>;

    beforeEach(() => {
      TestBed.configureTestingModule({ providers: [{ provide: BlockPage, useValue: page }] });
      changes = TestBed.inject(ChangesUnderWay);
      load = vi.fn(async () => `oferta ${changes.made}`);
    });

    const comesBack: [string, () => void][] = [
      ['the customer comes back to its page', () => page.enter()],
      ['the modal above it closes', () => TestBed.inject(EventBus).publish(AppEvents.modalLeaving)],
    ];
    it.each(comesBack)('makes way at once when %s', async (_how, comeBack) => {
      const data = TestBed.runInInjectionContext(() => blockData(load));
      await settled();
      changes.made++;
      expect(data.value()).toBe('oferta 0');
      comeBack();
      expect([data.state(), data.value()]).toEqual(['loading', undefined]);
      await settled();
      expect([load.mock.calls.length, data.value()]).toEqual([2, 'oferta 1']);
    });

    it('makes way too while the new answer is on its way, which is not asked for twice', async () => {
      const data = TestBed.runInInjectionContext(() => blockData(load));
      await settled();
      changes.made++;
      void data.reload();
      page.enter();
      expect(data.value()).toBeUndefined();
      await settled();
      expect([load.mock.calls.length, data.value()]).toEqual([2, 'oferta 1']);
    });

    it('stays where the change is written into it, unless nobody knows whether it was made', async () => {
      const data = TestBed.runInInjectionContext(() => blockData(load, { isKeptCurrent: true }));
      await settled();
      changes.made++;
      page.enter();
      expect(data.value()).toBe('oferta 0');
      page.goOffScreen();
      changes.doubt.next();
      await settled();
      expect(data.value()).toBe('oferta 1');
    });
  });

  it('keeps a half-filled form while the line that lost an answer is down, and asks again by itself', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    TestBed.configureTestingModule({ providers: [{ provide: BlockPage, useValue: new FakePage() }] });
    const load = vi.fn().mockResolvedValueOnce('antes').mockRejectedValueOnce(undefined).mockResolvedValue('después');
    const data = TestBed.runInInjectionContext(() => blockData(load));
    await vi.advanceTimersByTimeAsync(0);
    TestBed.inject(ChangesUnderWay).doubt.next();
    expect([data.state(), data.value()]).toEqual(['loading', 'antes']);
    await vi.advanceTimersByTimeAsync(0);
    expect([data.state(), data.value()]).toEqual(['error', 'antes']);
    await vi.advanceTimersByTimeAsync(5000);
    expect([data.state(), data.value()]).toEqual(['ready', 'después']);
  });

  it('is asked for again when the choice of an account has cancelled the request', async () => {
    const load = vi.fn(async () => 'factura').mockReturnValueOnce(new Promise(() => {}));
    const data = TestBed.runInInjectionContext(() => blockData(load));
    const chooseAccount = async () => {
      TestBed.inject(EventBus).publish(AppEvents.refreshDashboardBaja, '7002');
      await settled();
    };
    await settled();
    await chooseAccount();
    expect(data.value()).toBe('factura');
    await chooseAccount();
    expect(load).toHaveBeenCalledTimes(2);
  });
});
