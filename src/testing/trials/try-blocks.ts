import { Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { BlockLoader, BlockTable } from '@app/cms/block/block-table';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { GivenParam } from '@app/shell/navigation/nav-param';
import type { Stage, Wishes } from '../../../sandbox/trials/messages';
import { readText } from '../render-block';
import { chooseAnew, findLost, readChoices } from './choices';
import { askSandbox } from './sandbox-process';
import { TrialApp } from './trial-app';
import { EMPTY, Fault, REFUSED, badDays, lostAnswers, sparseDays } from './trial-backend';
import { Step, fillFields, findButton } from './trial-steps';
import {
  Outcome,
  Tap,
  judgeBadDay,
  judgeBlindOrder,
  judgeFailedWrite,
  judgeForm,
  judgeGoodDay,
  judgeLostAnswer,
  judgeMarkup,
  judgeRefusal,
  judgeReturn,
  judgeSecondTap,
  judgeSparseDay,
  textsIn,
} from './verdict';

/** What a block needs besides its module, a customer and a line. Most need nothing. */
export interface Trial extends Wishes {
  /** What the screen before gave. Runs in the injection context, and may ask the sandbox through the providers. */
  params?: () => GivenParam[] | Promise<GivenParam[]>;
  /** The same for anything else that comes before, such as beginning a flow. */
  before?: () => unknown;
  /** Buttons to tap and fields to fill, by their words, so that the requests behind them are tried too. */
  taps?: Step[];
  /** It can send a change, but another of its trials does that, or its own spec. */
  sendsElsewhere?: true;
  /** By design it tells nothing of a failure: of any request, or of those whose address holds one of these texts. */
  silent?: true | string[];
  /** Parts of the addresses to which it posts a question that changes nothing. */
  onlyAsks?: string[];
  /** Its changes are settings: sent twice, they are as if sent once. */
  mayRepeat?: true;
  /** When no answer comes, its form shows what the backend holds, not what was typed. */
  resetsForm?: true;
  /** Parts of the addresses of what it reads though no order depends on it. */
  canDoWithout?: string[];
  /** Parts of the addresses that must tell of the one thing that its page is about, such as an order. */
  isAbout?: string[];
  /** It draws nothing on a good day either: it only starts something, or waits for an event. */
  unseen?: true;
  /** It is no block of its own: the table names it, but only other blocks show it. */
  isPart?: true;
  providers?: Provider[];
}

const clocks = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] as const;
const TIME_FOR_ALL_RUNS = 120_000;

/** What goes wrong in one run. */
interface Trouble {
  fault?: Fault;
  /** Before the last tap, the customer is away for a change on another page. */
  isLeft?: true;
  markup?: { isIn: (text: string) => boolean; fromSignIn: boolean };
}

async function take(step: Step, screen: HTMLElement, app: TrialApp, isGoodDay: boolean): Promise<Tap> {
  const { backend } = app;
  const sent = backend.requests.length;
  const button = typeof step === 'string' ? findButton(screen, step) : undefined;
  const before = readChoices(screen, button instanceof HTMLLabelElement ? button.control : button);
  if (typeof step === 'function') await step(screen);
  else if (typeof step !== 'string') fillFields(screen, step);
  else if (!button && isGoodDay) throw new Error(`no button "${step}" in "${readText(screen)}"`);
  backend.tapAgain = () => {
    backend.tapAgain = undefined;
    button?.click();
  };
  button?.click();
  await app.passTime();
  return { requests: backend.requests.slice(sent), lostChoices: findLost(before, screen) };
}

/** The customer taps once more, and says no to whatever they are asked. */
async function sendsAgain(request: string, step: Step, screen: HTMLElement, app: TrialApp): Promise<boolean> {
  app.saysYes = false;
  const { requests } = await take(step, screen, app, false);
  return requests.includes(request);
}

/** What becomes of a half-filled form while its customer is elsewhere. */
async function leaveAndReturn(screen: HTMLElement, app: TrialApp): Promise<Tap> {
  chooseAnew(screen);
  await app.passTime();
  const before = readChoices(screen);
  const sent = app.backend.requests.length;
  await app.visitAnotherPage();
  return { requests: app.backend.requests.slice(sent), lostChoices: findLost(before, screen) };
}

/** One life of the block in a new app, from the sign-in until nothing more happens. */
async function run(
  block: Type<unknown>,
  stage: Stage,
  trial: Trial,
  { fault, isLeft, markup }: Trouble = {},
): Promise<Outcome> {
  vi.useFakeTimers({ toFake: [...clocks] });
  const app = new TrialApp(stage);
  const screen = document.body.appendChild(document.createElement('div'));
  const onRejection = (error: unknown) => app.errors.push(error);
  process.on('unhandledRejection', onRejection);
  try {
    if (markup?.fromSignIn) app.backend.carriesMarkup = markup.isIn;
    await app.start(trial.providers);
    const params = await app.finish(TestBed.runInInjectionContext(trial.params ?? (() => [])));
    params.forEach(([key, value]) => app.page.params.set(key, value));
    await app.finish(TestBed.runInInjectionContext(trial.before ?? (() => undefined)));
    // Whatever the sign-in has fetched may be old by the time that the customer comes here.
    TestBed.inject(HttpDefaultClientProvider).reset();
    app.backend.watch(fault);
    app.backend.carriesMarkup = markup?.isIn;
    const fixture = TestBed.createComponent(block);
    screen.append(app.cards.element, fixture.nativeElement as HTMLElement);
    fixture.detectChanges();
    app.page.enter();
    await app.passTime();
    const drawn: string[] = [];
    const taps: Tap[] = [];
    for (const step of (trial.taps ?? []).slice(0, isLeft && -1)) {
      drawn.push(screen.innerHTML);
      taps.push(await take(step, screen, app, !fault && !markup));
    }
    if (isLeft) taps.push(await leaveAndReturn(screen, app));
    const outcome: Outcome = {
      requests: [...app.backend.requests],
      taps,
      leavesChangeUntried: app.leavesChangeUntried,
      texts: [...textsIn(screen), ...app.notices],
      html: [...drawn, screen.innerHTML, ...app.notices, ...app.asides],
      moves: app.page.followLink.mock.calls.length + app.page.leave.mock.calls.length,
      hasPicture: !!screen.querySelector('img, iframe, canvas'),
      isWaiting: app.spinners > 0 || !!screen.querySelector('.spinner, ion-spinner:not(ion-infinite-scroll *)'),
      showsFailure: app.hasAlarmed || !!screen.querySelector('app-step-lost, app-block-frame > .failed'),
      errors: app.errors,
      isSentAgain: false,
    };
    const sender = taps.findIndex(({ requests }) => fault && requests.includes(fault.request));
    const isLost = lostAnswers.some((day) => day === fault?.day);
    if (isLost && sender >= 0) outcome.isSentAgain = await sendsAgain(fault!.request, trial.taps![sender], screen, app);
    return outcome;
  } finally {
    process.off('unhandledRejection', onRejection);
    TestBed.resetTestingModule();
    screen.remove();
    vi.clearAllTimers();
    localStorage.clear();
    sessionStorage.clear();
  }
}

const wordsOrAddress = /\p{L}.*[ @/.]|^\p{Lu}\p{Ll}{2,}$/u;
/** Codes that look like words. Without them the app would find no line. */
const KINDS_OF_PRODUCT = ['Paquete', 'Servicio', 'Componente'];

type Runner = (trouble: Trouble) => Promise<Outcome>;

/**
 * Markup in every text spoils the codes too, and most blocks then show little. So it comes once more in just the texts
 * that a good day shows, and then from the sign-in on, whose answers hold the customer's names and lines.
 */
async function faultsWithMarkup(runWith: Runner, good: Outcome): Promise<string[]> {
  const shown = [...good.texts, ...good.html].join(' ');
  const isShown = (text: string) =>
    wordsOrAddress.test(text) && !KINDS_OF_PRODUCT.includes(text) && shown.includes(text);
  const outcomes = [await runWith({ markup: { isIn: isShown, fromSignIn: true } })];
  if (good.requests.length) outcomes.push(await runWith({ markup: { isIn: () => true, fromSignIn: false } }));
  return outcomes.flatMap(judgeMarkup).map((fault) => `it ${fault}`);
}

async function faultsOfRequest(
  runWith: Runner,
  { good, returned }: Record<'good' | 'returned', Outcome>,
  request: string,
  trial: Trial,
): Promise<string[]> {
  const { silent = [], onlyAsks = [], canDoWithout = [], isAbout = [], unseen } = trial;
  const maySayNothing = silent === true || !!unseen || silent.some((part) => request.includes(part));
  const faults: string[] = [];
  const tryDay = async (day: Fault['day'], judge: (outcome: Outcome) => string[]) => {
    const outcome = await runWith({ fault: { request, day } });
    faults.push(...judge(outcome).map((fault) => `when ${request} ${day}, it ${fault}`));
    return outcome;
  };
  const isWrite = !request.startsWith('GET');
  const tapped = good.taps.flatMap(({ requests }) => requests);
  const isTapped = tapped.includes(request);
  const isOrder = (each: string) =>
    !each.startsWith('GET') && tapped.includes(each) && !onlyAsks.some((part) => each.includes(part));
  const isChange = isOrder(request) && !maySayNothing;
  const isNeeded = !isOrder(request) && !canDoWithout.some((part) => request.includes(part));
  // What may depend on this read, as it comes later on a good day.
  const orders = isNeeded ? good.requests.slice(good.requests.indexOf(request)).filter(isOrder) : [];
  const isSubject = isAbout.some((part) => request.includes(part));
  const judgeSparse = (outcome: Outcome) => judgeSparseDay(outcome, good, orders, isSubject);
  const without = await tryDay(EMPTY, judgeSparse);
  for (const day of sparseDays) await tryDay(day, judgeSparse);
  const judgeRead = (outcome: Outcome) => [
    ...judgeBadDay(outcome, good, without, maySayNothing),
    ...judgeBlindOrder(outcome, orders),
  ];
  const outcomes: Outcome[] = [];
  for (const day of badDays) {
    const isFailedWrite = isWrite && isTapped && day !== 'answers nonsense';
    outcomes.push(
      await tryDay(day, (outcome) =>
        isFailedWrite
          ? [
              ...judgeFailedWrite(outcome, good, request, maySayNothing),
              ...(isChange && !trial.resetsForm && day === 'hangs' ? judgeForm(outcome, request) : []),
            ]
          : judgeRead(outcome),
      ),
    );
  }
  if (isChange)
    for (const day of lostAnswers)
      await tryDay(day, (outcome) => judgeLostAnswer(outcome, request, returned, !!trial.mayRepeat));
  // What is read after a write has the write's notice above it.
  const isExposed = isWrite || tapped.every((each) => each.startsWith('GET'));
  if (isTapped && isExposed) await tryDay('meets a second tap', (outcome) => judgeSecondTap(outcome, good, request));
  const failed = outcomes[badDays.indexOf('fails')];
  await tryDay(REFUSED, (outcome) => (isWrite ? judgeRefusal(outcome, good, failed) : judgeRead(outcome)));
  return faults;
}

/** What is wrong with a block: on a good day, and then while each of its requests has each of its bad days. */
export async function faultsOf(name: string, block: Type<unknown>, trial: Trial = {}): Promise<string[]> {
  const { page, customer, line, profile, face, unseen } = trial;
  const stage = await askSandbox('stage', name, { page, customer, line, profile, face });
  const good = await run(block, stage, trial);
  const where = `on ${stage.pageId} (${stage.face}, ${stage.document ?? 'signed out'}, ${stage.line?.number ?? 'no line'})`;
  const untried =
    good.leavesChangeUntried && !trial.sendsElsewhere ? ['can send a change, and no tap does (`taps`?)'] : [];
  const faults = [...judgeGoodDay(good, !!unseen), ...untried].map((fault) => `${where}, it ${fault}`);
  if (faults.length) return faults;
  const runWith: Runner = (trouble) => run(block, stage, trial, trouble);
  const returned = await runWith({ isLeft: true });
  faults.push(
    ...judgeReturn(returned).map((fault) => `when the customer comes back from a change elsewhere, it ${fault}`),
  );
  for (const request of new Set(good.requests))
    faults.push(...(await faultsOfRequest(runWith, { good, returned }, request, trial)));
  return [...faults, ...(await faultsWithMarkup(runWith, good))];
}

/** Tries every block of a table against the sandbox. `trials` has what some of them need, by content type. */
export function tryBlocks(table: BlockTable, trials: Record<string, Trial | Trial[]> = {}): void {
  const blocks = Object.entries<BlockLoader | Record<string, BlockLoader>>({ ...table }).flatMap(([type, entry]) =>
    Object.entries(typeof entry === 'function' ? { [type]: entry } : entry),
  );
  describe('while each of its requests fails, hangs and answers nonsense', () => {
    afterEach(() => vi.useRealTimers());
    for (const [name, load] of blocks)
      for (const trial of [trials[name] ?? {}].flat().filter(({ isPart }) => !isPart))
        it(`${name} tells the customer, stops waiting and throws nothing`, { timeout: TIME_FOR_ALL_RUNS }, async () => {
          expect((await faultsOf(name, await load(), trial)).join('\n')).toBe('');
        });
  });
}
