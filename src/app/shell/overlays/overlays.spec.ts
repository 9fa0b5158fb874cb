import { ChangeDetectionStrategy, Component, Provider } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { LoadingController } from '@ionic/angular/loading-controller';
import { ModalController } from '@ionic/angular/modal-controller';
import { Platform } from '@ionic/angular/platform';
import { ToastController } from '@ionic/angular/toast-controller';
import { setEnvironment } from '@testing/environment';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { SessionState } from '@app/shell/session/session-state';
import { AlertProvider } from './alert.provider';
import { LeaveQuestion } from './leave-question';
import { LoadingProvider } from './loading.provider';
import { ModalProvider } from './modal.provider';
import { ToastProvider } from './toast.provider';

interface Button {
  text: string;
  role?: string;
  cssClass?: string;
  handler: () => unknown;
}

/** Stands in for the framework: builds its elements late, as the real one does. */
class FakeController {
  readonly shown: FakeOverlay[] = [];

  async create(options: object): Promise<FakeOverlay> {
    await new Promise((resolve) => setTimeout(resolve, 5));
    return Object.assign(new FakeOverlay(this.shown), options);
  }
}

class FakeOverlay {
  cssClass = '';
  header = '';
  message?: string;
  buttons: Button[] = [];
  readonly text = document.createElement('div');
  private tellDismissed = () => {};
  private readonly dismissed = new Promise<void>((resolve) => (this.tellDismissed = resolve));

  constructor(private readonly shown: FakeOverlay[]) {}

  present = async () => void this.shown.push(this);
  remove = () => {};
  querySelector = (selector: string) => (selector === '.alert-message' ? this.text : null);
  onDidDismiss = () => this.dismissed;

  async dismiss(): Promise<void> {
    const index = this.shown.indexOf(this);
    if (index >= 0) this.shown.splice(index, 1);
    this.tellDismissed();
  }

  async tap(index: number): Promise<void> {
    const result = this.buttons[index].handler();
    expect(result, 'the framework would wait for it').toBeUndefined();
    await this.dismiss();
  }
}

const settle = (time = 30) => vi.advanceTimersByTimeAsync(time);
const fakes = {
  alert: new FakeController(),
  loading: new FakeController(),
  modal: new FakeController(),
  toast: new FakeController(),
};

@Component({ template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class AnyPage {}

beforeEach(() => {
  vi.useFakeTimers();
  for (const fake of Object.values(fakes)) fake.shown.length = 0;
  const providers: Provider[] = [
    { provide: AlertController, useValue: fakes.alert },
    { provide: LoadingController, useValue: fakes.loading },
    { provide: ModalController, useValue: fakes.modal },
    { provide: ToastController, useValue: fakes.toast },
    { provide: Platform, useValue: { is: () => false } },
  ];
  TestBed.configureTestingModule({ providers });
});

afterEach(() => vi.useRealTimers());

describe('AlertProvider', () => {
  let alerts: AlertProvider;
  const shown = () => fakes.alert.shown;
  const run = () => {};

  beforeEach(async () => {
    alerts = TestBed.inject(AlertProvider);
    await alerts.preload();
  });

  const images = (...rest: Partial<Parameters<AlertProvider['presentAlertWithImages']>>) =>
    alerts.presentAlertWithImages(...rest);
  const imageLayout = 'alert-default-background custom-alert-withImages-withLink';
  const cross = '|cancel|cancelHandlerX';

  it.each<[string, () => unknown, string, string[]]>([
    ['error without message', () => alerts.presentError('T'), 'custom-alert alert-background-error ', [' ||']],
    ['success', () => alerts.presentInfo('T', ''), 'custom-alert alert-background-success border-line', [' ||']],
    [
      'confirmation',
      () => alerts.presentConfirm('T', 'M', run),
      'alert-default-background ',
      ['Cancelar|cancel|', 'Aceptar||'],
    ],
    [
      'confirmation with empty texts',
      () => alerts.presentConfirm('T', 'M', run, '', run, '', false, ''),
      'alert-default-background ',
      ['|cancel|', '||'],
    ],
    [
      'pictures and one text',
      () => images('T', run, 'M', run, run, '', run, 'A'),
      imageLayout,
      [cross, '||buttonImageDisLike', '||buttonImageLike', 'A||oneButtonDefaultSuccess'],
    ],
    [
      'own picture, two texts, own classes',
      () => images('T', undefined, 'M', run, undefined, 'pic', run, 'A', run, 'B', false, 'clean-alert', ' extra'),
      'alert-default-background clean-alert custom-alert-withImages-withLink extra',
      ['||pic', 'A||clean-alert buttonLeftActive', 'B||clean-alert buttonRightActive'],
    ],
    ['second text alone', () => images('T', run, 'M', undefined, run, '', run, '', run, 'B'), imageLayout, [cross]],
    [
      'light confirmation',
      () => alerts.createAlertLightConfirmation('T', 'M', run, 'OK', run, 'No'),
      `clean-alert ${imageLayout}`,
      [cross, 'No||buttonLeftActive', 'OK||buttonRightActive'],
    ],
    [
      'notification',
      () => alerts.presentNotification('T', run, 'M', run, 'OK'),
      imageLayout,
      [cross, '||imageImport', 'OK||oneButtonDefault'],
    ],
    [
      'link',
      () => alerts.presentAlertWithLink('T', 'M', run, 'L'),
      'alert-default-background custom-alert-popup custom-alert-withImages-withLink',
      [cross, 'L||buttonExternalLink'],
    ],
    [
      'list',
      () => alerts.presentAlertWhitListOptions('T', 'M', 'OK', ['1'], '1', run, run, '', true),
      'custom-alert-two-factor',
      [cross, 'OK||buttonTwoFactor disabledBtnOtp'],
    ],
  ])('%s', async (_name, present, cssClass, buttons) => {
    present();
    await settle();
    expect(shown()[0].cssClass).toBe(cssClass);
    expect(shown()[0].buttons.map((b) => [b.text, b.role ?? '', b.cssClass ?? ''].join('|'))).toEqual(buttons);
  });

  it('shows the markup of a message without its scripts and large letters, and the title as text', async () => {
    const picture = '<img src="a.png" style="width: 50%">';
    const message = `<p style="font-size: 22px" onclick="x()">A${picture}</p><i style="font-size: 14px">B</i>`;
    alerts.presentInfo('Uno<br><b>dos</b> &amp; tres', `${message}<script>x()</script>`);
    await settle();
    expect(shown()[0].header).toBe('Uno dos & tres');
    expect(shown()[0].text.innerHTML).toBe(
      `<p style="font-size: 16px;">A${picture}</p><i style="font-size: 14px">B</i>`,
    );
  });

  it('lets a dismissal win that comes before the alert is up, and runs no handler', async () => {
    const handler = vi.fn();
    alerts.presentConfirm('T', 'M', handler, 'OK', handler);
    expect(alerts.dismissCurrentAlertOverlay()).toBe(true);
    await settle();
    expect(shown()).toEqual([]);
    expect(handler).not.toHaveBeenCalled();
    expect(alerts.dismissCurrentAlertOverlay()).toBe(false);
  });

  it('asks once, however often it is told to before the question is up', async () => {
    const alerts = TestBed.inject(AlertProvider);
    const [first, second] = [1, 2].map(() => alerts.ask({ title: '¿Seguro?' }));
    await settle();
    expect(fakes.alert.shown).toHaveLength(1);
    await fakes.alert.shown[0].tap(1);
    expect(await Promise.all([first, second])).toEqual([true, false]);
    void alerts.ask({ title: '¿Seguro?' });
    await settle();
    expect(fakes.alert.shown).toHaveLength(1);
  });

  it('comes back when its own button asks for it, though tapped while it is still coming in', async () => {
    const animated = new FakeOverlay(shown());
    const present = () => new Promise<void>(() => shown().push(animated));
    vi.spyOn(fakes.alert, 'create').mockImplementationOnce(async (options) =>
      Object.assign(animated, options, { present }),
    );
    const tryAgain = () => alerts.presentConfirm('Sin conexión', '', tryAgain, 'Reintentar');
    tryAgain();
    await settle();
    await animated.tap(1);
    await settle();
    expect(shown().map(({ header }) => header)).toEqual(['Sin conexión']);
  });

  it('shows again what was closed while it was still coming in', async () => {
    const leaving = new FakeOverlay(shown());
    vi.spyOn(fakes.alert, 'create').mockImplementationOnce(async (options) =>
      Object.assign(leaving, options, { present: () => new Promise(() => {}), dismiss: () => new Promise(() => {}) }),
    );
    alerts.presentError('Sin conexión');
    await settle();
    alerts.dismissCurrentAlertOverlay();
    alerts.presentError('Sin conexión');
    await settle();
    expect(shown()).toHaveLength(1);
  });

  it('keeps the alert that a handler opens as the current one', async () => {
    alerts.presentInfo('first', '', () => {
      alerts.presentError('second');
      return new Promise(() => {});
    });
    await settle();
    await shown()[0].tap(0);
    await settle();
    expect(shown().map((alert) => alert.header)).toEqual(['second']);
    expect(alerts.dismissCurrentAlertOverlay()).toBe(true);
    await settle();
    expect(shown()).toEqual([]);
  });

  it('closes alerts that lie one over the other from the top', async () => {
    alerts.presentInfo('first');
    alerts.presentError('second');
    for (const left of [['first'], []]) {
      await settle();
      expect(alerts.dismissCurrentAlertOverlay()).toBe(true);
      await settle();
      expect(shown().map((alert) => alert.header)).toEqual(left);
    }
    expect(alerts.dismissCurrentAlertOverlay()).toBe(false);
  });

  it('closes a list with its page although it is not the current alert', async () => {
    alerts.presentAlertWhitListOptions('T', 'M', 'OK', ['a', 'b'], 'gone');
    await settle();
    expect(alerts.currentAlertOverlay).toBeUndefined();
    expect(alerts.getOptionSelected()).toBe('gone');
    expect(alerts.dismissCurrentAlertOverlay()).toBe(true);
    await settle();
    expect(shown()).toEqual([]);
  });

  it('shows one pop-up at a time, the last of those that wait first', async () => {
    for (const title of ['first', 'second', 'third']) alerts.presentNBAInfo(title, 'M');
    const order: string[] = [];
    for (let count = 0; count < 3; count++) {
      await settle(150);
      order.push(...shown().map((alert) => alert.header));
      await shown()[0].tap(0);
    }
    expect(order).toEqual(['first', 'third', 'second']);
  });
});

describe('LoadingProvider', () => {
  it('shows one spinner for all that are busy, with the text of the last', async () => {
    const loading = TestBed.inject(LoadingProvider);
    const first = loading.createAndPresentLoadingSpinner('first');
    const second = loading.createAndPresentLoadingSpinner('second');
    await settle();
    expect(fakes.loading.shown.map((spinner) => spinner.message)).toEqual(['second']);
    loading.dismissLoadingSpinner(second);
    await settle();
    expect(fakes.loading.shown.map((spinner) => spinner.message)).toEqual(['first']);
    loading.dismissLoadingSpinner(first);
    await settle(120);
    expect(fakes.loading.shown).toEqual([]);
  });

  it('closes by itself, and never shows what was closed before', async () => {
    const loading = TestBed.inject(LoadingProvider);
    setEnvironment({ loadingSpinnerDefaultTimeout: 50 });
    loading.createAndPresentLoadingSpinner('slow', 0);
    const late = loading.createCustomLoadingSpinner('late');
    loading.dismissLoadingSpinner(late);
    loading.presentLoadingSpinner(late);
    await settle();
    expect(fakes.loading.shown.map((spinner) => spinner.message)).toEqual(['slow']);
    await settle(150);
    expect(fakes.loading.shown).toEqual([]);
  });

  it('leaves with the session, whose requests get no answer any more', async () => {
    TestBed.inject(LoadingProvider).createAndPresentLoadingSpinner('waiting');
    await settle();
    TestBed.inject(EventBus).publish(AppEvents.loginCredentialsExpired, true);
    await settle(120);
    expect(fakes.loading.shown).toEqual([]);
  });
});

describe('ModalProvider', () => {
  let modals: ModalProvider;
  const open = (id: string) => void modals.createAndPresentModalWithOptions(AnyPage, { id });
  const stacked = () => modals.modalStack.map((modal) => modal.data['id']);

  beforeEach(() => (modals = TestBed.inject(ModalProvider)));

  it('closes modals by id and all at once in the phone app', async () => {
    setEnvironment({ env: { browserMode: false } });
    ['a', 'b', 'a', 'c'].forEach(open);
    expect(modals.getModalStackLenght()).toBe(4);
    modals.closeModalById('a');
    expect(stacked()).toEqual(['b', 'c']);
    await settle();
    expect(fakes.modal.shown).toHaveLength(2);
    expect(modals.closeAllModals()).toBe(true);
    expect(stacked()).toEqual([]);
    expect(modals.closeAllModals()).toBe(false);
    expect(await modals.popModalView()).toEqual({});
  });

  it('lets each modal leave through a history entry of its own in the browser', async () => {
    // The browser's history takes its own time.
    vi.useRealTimers();
    const historyIsAtRest = () => TestBed.inject(BrowserHistory).change(() => {});
    setEnvironment({ env: { browserMode: true } });
    const onBack = vi.fn(() => void modals.popModalView());
    window.addEventListener('popstate', onBack);
    TestBed.inject(EventBus).subscribe(AppEvents.modalStackClose, (count: number) => {
      for (let step = 0; step < count; step++) void modals.dismissModalByAppMode();
    });
    const before = history.length;
    const entry = history.state as unknown;
    ['a', 'b', 'c', 'd'].forEach(open);
    expect(history.length).toBe(before + 4);
    await vi.waitFor(() => expect(fakes.modal.shown).toHaveLength(4));

    // Closed without a step back: its entry goes too, unseen by the rest of the app.
    await (fakes.modal.shown[1] as FakeOverlay).dismiss();
    await historyIsAtRest();
    expect(stacked()).toEqual(['a', 'c', 'd']);
    expect(onBack).not.toHaveBeenCalled();

    // A double tap, and whoever else closes what is closing, take no further step: it would leave a page, or the app.
    modals.closeAllModals();
    modals.closeAllModals();
    modals.closeModalById('d');
    void modals.dismissModalByAppMode();
    await historyIsAtRest();
    expect(onBack).toHaveBeenCalledTimes(3);
    expect([stacked(), history.state]).toEqual([[], entry]);
    window.removeEventListener('popstate', onBack);
  });
});

describe('what must not be left unawares', () => {
  let question: LeaveQuestion;
  let modals: ModalProvider;
  const open = () => [fakes.modal.shown.length, fakes.alert.shown.length];

  beforeEach(async () => {
    setEnvironment({ env: { browserMode: false } });
    [question, modals] = [TestBed.inject(LeaveQuestion), TestBed.inject(ModalProvider)];
    TestBed.inject(SessionState).signedIn.set(true);
    void modals.createAndPresentModalWithOptions(AnyPage);
    question.set({ title: '¿Salir?' });
    await settle();
  });

  it('stays until the customer says yes, and however they leave is asked once', async () => {
    const close = () => [void modals.closeAllModals(), void modals.dismissModalByAppMode()];
    close();
    await settle();
    expect(open()).toEqual([1, 1]);
    await fakes.alert.shown[0].tap(0);
    await settle();
    close();
    await settle();
    expect(open()).toEqual([1, 1]);
    await fakes.alert.shown[0].tap(1);
    await settle();
    expect(open()).toEqual([0, 0]);
  });

  it.each([
    ['it is over', () => question.drop()],
    ['the session is', () => TestBed.inject(SessionState).clear()],
  ])('holds nobody once %s', async (_, end) => {
    const mayLeave = question.mayLeave();
    await settle();
    end();
    TestBed.inject(AlertProvider).dismissCurrentAlertOverlay();
    expect(await mayLeave).toBe(false);
    modals.closeAllModals();
    await settle();
    expect(open()).toEqual([0, 0]);
  });
});

describe('ToastProvider', () => {
  it('joins title and subtitle, and leaves with the page', async () => {
    const toasts = TestBed.inject(ToastProvider);
    void toasts.presentInfoToast('Guardado', '');
    void toasts.presentInfoToast('Guardado', 'Todo al día');
    const messages = () => fakes.toast.shown.map((toast) => toast.message);
    await vi.waitFor(() => expect(messages()).toEqual(['Guardado', 'Guardado Todo al día']));
    document.body.dispatchEvent(new CustomEvent('ionNavWillChange'));
    expect(fakes.toast.shown).toEqual([]);
  });
});
