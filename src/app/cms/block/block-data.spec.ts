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
    // A network that comes and goes moves nothing that is there.
    load.mockResolvedValue('pasado');
    for (let times = 0; times < 2; times++) {
      page['tell']('connected');
      await settled();
    }
    expect([load.mock.calls.length, data.value()]).toEqual([4, 'pasado']);
  });

  describe('after a change', () => {
    const page = new FakePage();
    let changes: ChangesUnderWay;
    let load: Mock<() => Promise<string>>;

    beforeEach(() => {
      TestBed.configureTestingModule({ providers: [{ provide: BlockPage, useValue: page }] });
      changes = TestBed.inject(ChangesUnderWay);
      load = vi.fn(async () => `oferta ${changes.made}`);
    });

    const make = (isLost = false) => {
      changes.made++;
      if (!isLost) return;
      changes.lost++;
      changes.answerLost.next();
    };
    const comesBack: Record<string, () => void> = {
      'the customer comes back to its page': () => page.enter(),
      'the modal above it closes': () => TestBed.inject(EventBus).publish(AppEvents.modalLeaving),
    };

    it('stays as it is, unless its block asks for more', async () => {
      const data = TestBed.runInInjectionContext(() => blockData(load));
      const own = TestBed.runInInjectionContext(() => blockData(load, { rereadAfter: 'lostAnswers' }));
      await settled();
      make();
      Object.values(comesBack).forEach((comeBack) => comeBack());
      expect([data.value(), own.value()]).toEqual(['oferta 0', 'oferta 0']);
      make(true);
      Object.values(comesBack).forEach((comeBack) => comeBack());
      expect([data.value(), own.value()]).toEqual(['oferta 0', undefined]);
      await settled();
      expect([data.value(), own.value()]).toEqual(['oferta 0', 'oferta 2']);
    });

    it.each(Object.entries(comesBack))('makes way at once when %s', async (_how, comeBack) => {
      const data = TestBed.runInInjectionContext(() => blockData(load, { rereadAfter: 'changes' }));
      await settled();
      make();
      expect(data.value()).toBe('oferta 0');
      comeBack();
      expect([data.state(), data.value()]).toEqual(['loading', undefined]);
      await settled();
      expect([load.mock.calls.length, data.value()]).toEqual([2, 'oferta 1']);
    });

    it('makes way too while the new answer is on its way, which is not asked for twice', async () => {
      const data = TestBed.runInInjectionContext(() => blockData(load, { rereadAfter: 'changes' }));
      await settled();
      make();
      void data.reload();
      page.enter();
      expect(data.value()).toBeUndefined();
      await settled();
      expect([load.mock.calls.length, data.value()]).toEqual([2, 'oferta 1']);
    });

    it('says where it failed by itself, and does no more until the customer asks', async () => {
      const onFailure = vi.fn();
      const data = TestBed.runInInjectionContext(() => blockData(load, { rereadAfter: 'changes', onFailure }));
      await settled();
      load.mockRejectedValue(undefined);
      make(true);
      await settled();
      expect([data.state(), data.isAfterChange?.(), onFailure.mock.calls.length]).toEqual(['error', true, 0]);
      await data.reload();
      expect(onFailure).toHaveBeenCalledOnce();
    });
  });

  it('stays on screen after hours of absence until the new answer is there, if one comes', async () => {
    const page = new FakePage();
    TestBed.configureTestingModule({ providers: [{ provide: BlockPage, useValue: page }] });
    const load = vi.fn().mockResolvedValueOnce('ayer').mockRejectedValueOnce(undefined).mockResolvedValue('hoy');
    const data = TestBed.runInInjectionContext(() => blockData(load, { rereadAfter: 'absences' }));
    const chosenFrom = TestBed.runInInjectionContext(() => blockData(async () => ({}), {}));
    await settled();
    const choice = chosenFrom.value();
    TestBed.inject(EventBus).publish(AppEvents.customerIsBack, true);
    expect(load).toHaveBeenCalledTimes(1);
    await settled();
    expect([load.mock.calls.length, data.state(), data.value()]).toEqual([2, 'ready', 'ayer']);
    page.enter();
    expect(data.value()).toBe('ayer');
    await settled();
    page.enter();
    expect([load.mock.calls.length, data.value()]).toEqual([3, 'hoy']);
    expect(chosenFrom.value()).toBe(choice);
    // A change that is made meanwhile writes into the screen what the answer doesn't know.
    load.mockResolvedValueOnce('antes del cambio');
    TestBed.inject(EventBus).publish(AppEvents.customerIsBack, true);
    TestBed.inject(ChangesUnderWay).made++;
    await settled();
    expect(data.value()).toBe('hoy');
    // So does the page above.
    load.mockResolvedValueOnce('antes del cambio');
    TestBed.inject(EventBus).publish(AppEvents.customerIsBack, true);
    page.goOffScreen();
    await settled();
    expect(data.value()).toBe('hoy');
    page.enter();
    await settled();
    // A question is about what stands there.
    let answer = () => {};
    void TestBed.inject(ChangesUnderWay).whileAt(new Promise<void>((resolve) => (answer = resolve)));
    load.mockResolvedValueOnce('mañana');
    TestBed.inject(EventBus).publish(AppEvents.customerIsBack, true);
    await settled();
    expect(data.value()).toBe('hoy');
    answer();
    await settled();
    expect(data.value()).toBe('mañana');
    // The customer has asked for it, perhaps about something else.
    load.mockRejectedValue(undefined);
    await data.reload();
    expect(data.state()).toBe('error');
  });

  it("never passes yesterday's figures off as today's, which are read at each entry", async () => {
    TestBed.configureTestingModule({ providers: [{ provide: BlockPage, useValue: new FakePage() }] });
    const load = vi.fn().mockResolvedValueOnce('ayer').mockRejectedValue(undefined);
    const data = TestBed.runInInjectionContext(() => blockData(load, { onEntry: true }));
    await settled();
    // Nor does a failure take away what a question is about.
    let answer = () => {};
    void TestBed.inject(ChangesUnderWay).whileAt(new Promise<void>((resolve) => (answer = resolve)));
    TestBed.inject(EventBus).publish(AppEvents.customerIsBack, true);
    await settled();
    expect(data.value()).toBe('ayer');
    answer();
    await settled();
    expect([data.state(), data.value()]).toEqual(['error', undefined]);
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
