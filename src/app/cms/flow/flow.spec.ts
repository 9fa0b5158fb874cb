import {
  ElementRef,
  EnvironmentInjector,
  createEnvironmentInjector,
  inject,
  runInInjectionContext,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ChangeDoubts } from '@app/shell/change/change-doubts';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { give, navParam } from '@app/shell/navigation/nav-param';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { FakePage, blockProviders } from '@testing/render-block';
import { BlockPage } from '../block/block';
import { NavigationProvider } from '../navigation/navigation.provider';
import { injectClosePage, injectReturn } from '../navigation/page-exit';
import { injectPageParam } from '../navigation/page-param';
import { FlowKind, Flows, injectFlow } from './flow';

const kind = new FlowKind<{ reason: string; format?: string }>();

/** A stack whose pages are known by name, each with one block on it. */
function createStack({ inModal = false } = {}) {
  const host = document.createElement(inModal ? 'ion-modal' : 'main');
  const pages: { element: HTMLElement; injector: EnvironmentInjector }[] = [];
  const removeIndex = async (start: number, count?: number) => {
    for (const { element, injector } of pages.splice(start, count ?? pages.length)) {
      element.remove();
      injector.destroy();
    }
  };
  const stack = {
    getByIndex: async (index: number) => pages[index],
    popTo: async (page: (typeof pages)[number]) => removeIndex(pages.indexOf(page) + 1),
    popToRoot: async () => removeIndex(1),
    removeIndex,
  };
  function open(name: string) {
    const element = host.appendChild(Object.assign(document.createElement('div'), { id: name }));
    const page = Object.assign(new FakePage(), { stack });
    const providers = [
      ChangeDoubts,
      { provide: BlockPage, useValue: page },
      { provide: ElementRef, useValue: new ElementRef(element.appendChild(document.createElement('p'))) },
    ];
    const injector = createEnvironmentInjector(providers, TestBed.inject(EnvironmentInjector));
    pages.push({ element, injector });
    const inBlock = <T>(create: () => T) => runInInjectionContext(injector, create);
    return { page, inBlock, flow: inBlock(() => injectFlow(kind)), close: inBlock(injectClosePage) };
  }
  const names = () => pages.map(({ element }) => element.id).join(' ');
  return { open, names, back: () => removeIndex(pages.length - 1) };
}

describe('a flow', () => {
  beforeEach(() => TestBed.configureTestingModule({ providers: blockProviders(new FakePage(), {}) }));

  it('remembers for its line what may have been ordered, also when it begins anew, until an order is made', async () => {
    const { open, back } = createStack();
    open('home');
    const isInDoubt = ({ inBlock }: ReturnType<typeof open>) => inBlock(() => inject(ChangeDoubts).has('last-step'));
    const first = open('first');
    first.flow.beginAbove({ reason: 'robo' });
    open('last').inBlock(() => inject(ChangeDoubts).add('last-step'));
    await back();
    expect(isInDoubt(open('last'))).toBe(true);
    await back();
    first.page.enter();
    first.flow.begin({ reason: 'otro' });
    expect(isInDoubt(open('last'))).toBe(true);
    await back();
    await back();
    open('first').flow.begin({ reason: 'robo' });
    const again = open('last');
    expect(isInDoubt(again)).toBe(true);
    again.inBlock(() => inject(ChangeDoubts).settle('last-step'));
    expect(isInDoubt(open('last'))).toBe(false);
  });

  it.each([
    [
      'for another line',
      () => TestBed.inject(SessionState).activeLine.set({ phoneNumber: '6', profile: CmsProfile.TV }),
    ],
    ['in another session', () => TestBed.inject(EventBus).publish(AppEvents.changeSideMenuMode, false)],
  ])('knows of no earlier order %s', (_, change) => {
    const { open } = createStack();
    open('first').flow.begin({ reason: 'robo' });
    open('last').inBlock(() => inject(ChangeDoubts).add('last-step'));
    change();
    open('first').flow.begin({ reason: 'robo' });
    expect(open('last').inBlock(() => inject(ChangeDoubts).has('last-step'))).toBe(false);
  });

  it('knows of an earlier order for one of the things that it is about, whatever line is active', () => {
    const leave = new FlowKind<{ lines: string[] }>({ anyLine: true, about: ({ lines }) => lines });
    const doubtsOf = (...lines: string[]) => TestBed.inject(Flows).begin(leave, { lines }).doubts;
    // Those that were only looked at, before and along with it.
    doubtsOf('2');
    doubtsOf('1', '4');
    doubtsOf('1').add('last-step');
    TestBed.inject(SessionState).activeLine.set({ phoneNumber: '6', profile: CmsProfile.TV });
    const others = [['3'], ['4'], ['2', '1'], ['2']].map((lines) => doubtsOf(...lines).has('last-step'));
    expect(others).toEqual([false, false, true, true]);
  });

  it.each([
    ['begin', false, 'home message'],
    ['begin', true, 'home last message'],
    ['beginAbove', false, 'home first message'],
  ] as const)('after %s (result stays: %s) leaves "%s"', async (begin, keepThisPage, left) => {
    const { open, names } = createStack();
    open('home');
    open('first').flow[begin]({ reason: 'robo' });
    open('second').flow.update({ format: 'eSIM' });
    const { flow } = open('last');
    open('message');
    expect(flow.record()).toEqual({ reason: 'robo', format: 'eSIM' });
    await flow.finish({ keepThisPage });
    expect([names(), open('again').flow.record()]).toEqual([left, undefined]);
  });

  it.each([
    ['begin', 'home'],
    ['beginAbove', 'home first'],
  ] as const)('after %s leaves "%s" when the browser\'s step back closed the last notice', async (begin, left) => {
    const { open, names, back } = createStack();
    open('home');
    open('first').flow[begin]({ reason: 'robo' });
    open('second');
    const { flow } = open('last');
    await back();
    await flow.finish();
    expect(names()).toBe(left);
  });

  it('gives its record to no step of another line, nor once the customer has backed out of it', async () => {
    const { open } = createStack();
    const hub = open('home');
    hub.flow.beginAbove({ reason: 'robo' });
    hub.page.enter();
    expect(open('step').flow.record()).toBeUndefined();

    const first = open('first');
    first.flow.begin({ reason: 'robo' });
    await first.close();
    expect(open('step').flow.record()).toBeUndefined();

    open('first').flow.begin({ reason: 'robo' });
    TestBed.inject(SessionState).activeLine.set({ phoneNumber: '600999888', profile: CmsProfile.MOBILE });
    expect(open('step').flow.record()).toBeUndefined();
  });

  it("that was stepped back in may be chosen anew: the browser's way forward leads to no later step", async () => {
    const { open, back } = createStack();
    const history = TestBed.inject(BrowserHistory);
    const isAheadClosed = async () => {
      await history.change(() => undefined);
      return history.isClosed({ place: history.place + 1 });
    };
    open('home');
    open('first').flow.begin({ reason: 'robo' });
    await back();
    expect(await isAheadClosed()).toBe(false);
    open('first').flow.begin({ reason: 'robo' });
    open('second');
    await back();
    expect(await isAheadClosed()).toBe(true);
  });

  it('that ends in a modal closes it along with the steps beneath', async () => {
    const closeModal = vi.spyOn(TestBed.inject(ModalProvider), 'closeModalAround');
    const { open, names } = createStack();
    open('home');
    open('first').flow.begin({ reason: 'robo' });
    await createStack({ inModal: true }).open('result').flow.finish();
    expect([names(), closeModal.mock.calls.length]).toEqual(['home', 1]);
  });

  it('closes only its own page, never the root, and nothing once it is gone', async () => {
    const { open, names } = createStack();
    const [home, form] = [open('home'), open('form'), open('message')];
    for (const { close } of [form, form, home]) await close();
    expect(names()).toBe('home message');
  });

  it.each([
    ['home', ''],
    ['home message', 'message'],
  ])('returns home and leaves "%s"', async (left, message) => {
    const { open, names } = createStack();
    open('home');
    open('hub');
    const returnHome = open('form').inBlock(() => injectReturn());
    if (message) open(message);
    await returnHome();
    expect(names()).toBe(left);
  });

  it('hands a parameter to all blocks of one page, and to no later one', () => {
    const key = navParam<number>('order');
    const { open } = createStack();
    TestBed.inject(NavigationProvider).writeSharedNavParams(...give(key, 7));
    const [first, later] = [open('first'), open('later')];
    const taken = [first, first, later].map(({ inBlock }) => inBlock(() => injectPageParam(key)));
    expect(taken).toEqual([7, 7, undefined]);
  });
});
