import { HttpBackend, HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LoadingController } from '@ionic/angular/loading-controller';
import { vi } from 'vitest';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { GlobalTexts } from '@app/cms/config/global-texts';
import { CmsPageResponseModel } from '@app/cms/models/cms-page.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { PageExit } from '@app/cms/navigation/page-exit';
import { injectLine } from '@app/customer/active-line/block-line';
import { LineChooserProvider } from '@app/customer/active-line/line-chooser.provider';
import { injectChange } from '@app/shell/change/change';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { ProtectedOperation, SECOND_FACTOR, SecondFactor } from '@app/shell/change/second-factor';
import { AlertContent, Question } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { AppTexts } from '@app/shell/overlays/app-texts';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { ToastProvider } from '@app/shell/overlays/toast.provider';
import { isTvProfile, readCmsProfile } from '@app/shell/session/line-profile';
import { PageLines } from '@app/shell/session/page-lines';
import { LoginProvider } from '@app/signin/login.provider';
import { NetworkLoss } from '@app/signin/session/network-loss';
import { OtherWindows } from '@app/signin/session/other-windows';
import { SESSION_PUSH } from '@app/signin/session/session-push';
import type { Stage } from '../../../sandbox/trials/messages';
import { setEnvironment } from '../environment';
import { providePublishedPlugins, usePhone } from '../phone';
import { FakePage, blockProviders } from '../render-block';
import { askSandbox } from './sandbox-process';
import { TrialBackend } from './trial-backend';
import { TrialCards } from './trial-cards';

/** Longer than any request with its retries, and than the patience of any block. */
const A_LONG_TIME = 200_000;
/** Something that ticks for ever, such as a carousel, must not keep a trial from ending. */
const MOST_TIMERS = 400;

/** As it loads, it asks for the customer's settings, which the test's page doesn't have. */
async function loadAppConfig() {
  vi.stubGlobal('matchMedia', () => ({ matches: false }));
  return import('@app/app.config').finally(() => vi.unstubAllGlobals());
}

/** The app's real services around one block, over the sandbox and on a false clock. */
export class TrialApp {
  readonly page = new FakePage();
  readonly backend = new TrialBackend();
  readonly cards = new TrialCards();
  readonly errors: unknown[] = [];
  /** What alerts and toasts told the customer. */
  readonly notices: string[] = [];
  /** What the customer was asked, and read beneath a spinner. */
  readonly asides: string[] = [];
  /** How many full-screen spinners are up. */
  spinners = 0;
  /** Whether the customer says yes to questions. */
  saysYes = true;
  /** Whether an alert has told of a failure. */
  hasAlarmed = false;
  /** Something can send a change, and has sent none. */
  leavesChangeUntried = false;

  constructor(private readonly stage: Stage) {}

  async start(providers: Provider[] = []): Promise<void> {
    const { pageId, page, module, document, line, face } = this.stage;
    const { appConfig } = await loadAppConfig();
    await askSandbox('begin', { document, face });
    this.page.pageId.set(pageId);
    this.page.cmsPage.set(new CmsPageResponseModel().deserialize({ Page: page }, true).page);
    TestBed.configureTestingModule({
      providers: [appConfig.providers, blockProviders(this.page, module), this.standIns(), this.device(), providers],
    });
    this.overhear();
    await this.finish(TestBed.inject(GlobalAppConfigProvider).getGlobalAppConfigFromCms());
    if (!document) return;
    const login = TestBed.inject(LoginProvider);
    login.setCurrentLoginDataModel({ document });
    await this.finish(login.doLoginCustomerView());
    if (!line) return;
    const profile = readCmsProfile(line.profile);
    // A TV is named by its kind alone.
    const phoneNumber = isTvProfile(profile) ? '' : line.number;
    const chosen = await TestBed.inject(LineChooserProvider).find({ phoneNumber, profile });
    if (chosen) TestBed.inject(PageLines).show(chosen);
    const active = TestBed.runInInjectionContext(injectLine);
    if (active?.profile !== profile || active.phoneNumber !== line.number)
      throw new Error(`The app doesn't take ${line.number} for a line of the kind ${line.profile}.`);
  }

  /** Lets answers come and time pass until the work is done. */
  async finish<T>(work: T | Promise<T>): Promise<T> {
    let isDone = false;
    const result = Promise.resolve(work).finally(() => (isDone = true));
    result.catch(() => undefined);
    await this.passTime(() => isDone);
    if (!isDone) throw new Error('What comes before the block has not ended.');
    return result;
  }

  /** The clock moves only while neither the sandbox nor a file of code is on its way. */
  async passTime(isOver = () => false): Promise<void> {
    const end = Date.now() + A_LONG_TIME;
    for (let step = 0; step < MOST_TIMERS; step++) {
      do {
        await Promise.allSettled(this.backend.underWay);
        await vi.dynamicImportSettled();
      } while (this.backend.underWay.size);
      if (isOver() || !vi.getTimerCount() || Date.now() > end) return;
      await vi.advanceTimersToNextTimerAsync();
    }
  }

  /** The customer goes on to another page, makes a change there whose answer is lost, and comes back. */
  async visitAnotherPage(): Promise<void> {
    this.page.goOffScreen();
    const change = TestBed.runInInjectionContext(() => injectChange());
    await this.finish(change.run({ send: () => Promise.reject(new HttpErrorResponse({ status: 0 })) }));
    this.page.enter();
    await this.passTime();
  }

  private device(): Provider[] {
    if (this.stage.face === 'desktop') return [];
    setEnvironment({ env: { browserMode: false } });
    // The framework remembers on the window which platform it has found.
    Reflect.deleteProperty(window, 'Ionic');
    const phone = usePhone();
    window.brivonaNative = this.backend.before(phone);
    return [providePublishedPlugins(phone)];
  }

  private standIns(): Provider[] {
    const spinner = () =>
      Object.defineProperty({ present: async () => this.spinners++, dismiss: async () => this.spinners-- }, 'message', {
        set: (text = '') => void this.asides.push(text),
      });
    return [
      { provide: HttpBackend, useValue: this.backend },
      { provide: ErrorHandler, useValue: { handleError: (error: unknown) => this.errors.push(error) } },
      { provide: AppTexts, useExisting: GlobalTexts },
      { provide: LoadingController, useValue: { create: async () => spinner() } },
      { provide: LinkNavigationProvider, useValue: { navigateToLinkUrl: this.page.followLink } },
      { provide: PageExit, useValue: { remove: this.page.leave } },
      { provide: SECOND_FACTOR, useFactory: () => this.watchRoad() },
      { provide: SESSION_PUSH, useValue: null },
      { provide: OtherWindows, useValue: { tell: () => undefined } },
      { provide: NetworkLoss, useValue: { watch: () => undefined, stopWatching: () => undefined } },
    ];
  }

  private async giveCode({ operation }: ProtectedOperation): Promise<boolean> {
    const given = askSandbox('confirm', operation);
    this.backend.underWay.add(given);
    await given.finally(() => this.backend.underWay.delete(given));
    return true;
  }

  /** Only `injectChange` asks for the second factor, so whatever does has taken the road. */
  private watchRoad(): () => Promise<SecondFactor> {
    this.leavesChangeUntried = true;
    TestBed.inject(ChangesUnderWay).during = (outcome) => {
      this.leavesChangeUntried = false;
      return outcome;
    };
    return async () => ({ confirm: (asked) => this.giveCode(asked) });
  }

  /** Notices close at once. */
  private overhear(): void {
    const nothing = async () => undefined;
    Object.assign(TestBed.inject(AlertProvider), {
      ask: async ({ title = '', message = '' }: Question) =>
        this.asides.push(`${title} ${message}`) > 0 && this.saysYes,
      presentAlert: ({ title = '', message = '', cssClass = '' }: AlertContent) => {
        this.hasAlarmed ||= cssClass.includes('error');
        this.notices.push(`${title} ${message}`);
        return { dismissed: Promise.resolve(), present: nothing, dismiss: nothing };
      },
    });
    Object.assign(TestBed.inject(ToastProvider), { presentToast: async (text: string) => this.notices.push(text) });
    const { createAndPresentModalWithOptions, closeModalById, closeModalAround } = this.cards;
    Object.assign(TestBed.inject(ModalProvider), {
      createAndPresentModal: nothing,
      createAndPresentModalWithOptions,
      closeModalById,
      closeModalAround,
    });
  }
}
