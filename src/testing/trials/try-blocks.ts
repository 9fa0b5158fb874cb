import { Provider, Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { BlockLoader, BlockTable } from '@app/cms/block/block-table';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { GivenParam } from '@app/shell/navigation/nav-param';
import type { Stage, Wishes } from '../../../sandbox/trials/messages';
import { readText } from '../render-block';
import { askSandbox } from './sandbox-process';
import { TrialApp } from './trial-app';
import { Fault, badDays } from './trial-backend';
import { Outcome, judgeBadDay, judgeGoodDay, textsIn } from './verdict';

/** What a block needs besides its module, a customer and a line. Most need nothing. */
export interface Trial extends Wishes {
  /** What the screen before gave. Runs in the injection context, and may ask the sandbox through the providers. */
  params?: () => GivenParam[] | Promise<GivenParam[]>;
  /** The same for anything else that comes before, such as beginning a flow. */
  before?: () => unknown;
  /** Buttons to tap, by their words, so that the requests behind them are tried too. */
  taps?: string[];
  /** By design it tells nothing of a failure: of any request, or of those whose address holds one of these texts. */
  silent?: true | string[];
  /** It draws nothing on a good day either: it only starts something, or waits for an event. */
  unseen?: true;
  /** It is no block of its own: the table names it, but only other blocks show it. */
  isPart?: true;
  providers?: Provider[];
}

const clocks = ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] as const;
const TIME_FOR_ALL_RUNS = 120_000;

function findButton(element: HTMLElement, words: string): HTMLElement | undefined {
  const buttons = [...element.querySelectorAll<HTMLElement>('button, a, label, [role=button], [role=switch]')];
  return buttons.find((button) => `${button.getAttribute('aria-label')} ${readText(button)}`.includes(words));
}

/** One life of the block in a new app, from the sign-in until nothing more happens. */
async function run(block: Type<unknown>, stage: Stage, trial: Trial, fault?: Fault): Promise<Outcome> {
  vi.useFakeTimers({ toFake: [...clocks] });
  const app = new TrialApp(stage);
  const onRejection = (error: unknown) => app.errors.push(error);
  process.on('unhandledRejection', onRejection);
  try {
    await app.start(trial.providers);
    const params = await app.finish(TestBed.runInInjectionContext(trial.params ?? (() => [])));
    params.forEach(([key, value]) => app.page.params.set(key, value));
    await app.finish(TestBed.runInInjectionContext(trial.before ?? (() => undefined)));
    // Whatever the sign-in has fetched may be old by the time that the customer comes here.
    TestBed.inject(HttpDefaultClientProvider).reset();
    app.backend.watch(fault);
    const fixture = TestBed.createComponent(block);
    const element = fixture.nativeElement as HTMLElement;
    fixture.detectChanges();
    app.page.enter();
    await app.passTime();
    for (const words of trial.taps ?? []) {
      const button = findButton(element, words);
      if (!button && !fault) throw new Error(`no button "${words}" in "${readText(element)}"`);
      button?.click();
      await app.passTime();
    }
    return {
      requests: [...app.backend.requests],
      texts: [...textsIn(element), ...app.notices],
      hasPicture: !!element.querySelector('img, iframe, canvas'),
      isWaiting: app.spinners > 0 || !!element.querySelector('.spinner, ion-spinner:not(ion-infinite-scroll *)'),
      showsFailure: !!element.querySelector('app-step-lost, app-block-frame > .failed'),
      errors: app.errors,
    };
  } finally {
    process.off('unhandledRejection', onRejection);
    TestBed.resetTestingModule();
    vi.clearAllTimers();
    localStorage.clear();
    sessionStorage.clear();
  }
}

/** What is wrong with a block: on a good day, and then while each of its requests has each of its bad days. */
export async function faultsOf(name: string, block: Type<unknown>, trial: Trial = {}): Promise<string[]> {
  const { page, customer, line, profile, face, silent = [], unseen } = trial;
  const stage = await askSandbox('stage', name, { page, customer, line, profile, face });
  const good = await run(block, stage, trial);
  const where = `on ${stage.pageId} (${stage.face}, ${stage.document ?? 'signed out'}, ${stage.line?.number ?? 'no line'})`;
  const faults = judgeGoodDay(good, !!unseen).map((fault) => `${where}, it ${fault}`);
  for (const request of faults.length ? [] : good.requests) {
    const maySayNothing = silent === true || !!unseen || silent.some((part) => request.includes(part));
    for (const day of badDays) {
      const outcome = await run(block, stage, trial, { request, day });
      // Records without fields may be shown as such, as long as nothing breaks.
      const found = judgeBadDay(outcome, good, maySayNothing || day === 'answers hollow records');
      faults.push(...found.map((fault) => `when ${request} ${day}, it ${fault}`));
    }
  }
  return faults;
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
