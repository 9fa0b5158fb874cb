import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, TestRequest, provideHttpClientTesting } from '@angular/common/http/testing';
import { ElementRef, ErrorHandler, Provider, Type, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { AlertController } from '@ionic/angular/alert-controller';
import { IonNav } from '@ionic/angular/ion-nav';
import { LoadingController } from '@ionic/angular/loading-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Mock, vi } from 'vitest';
import { BLOCK_TABLES } from '@app/cms/block/block-table';
import { BlockPage, CMS_MODULE } from '@app/cms/block/block';
import { CmsPageModel } from '@app/cms/models/cms-page.model';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { PageExit } from '@app/cms/navigation/page-exit';
import { Analytics } from '@app/shell/analytics/analytics';
import { ChangeDoubts } from '@app/shell/change/change-doubts';
import { SECOND_FACTOR } from '@app/shell/change/second-factor';
import { JsonRecord } from '@app/shell/json/read-json';
import { APP_PAGES } from '@app/shell/navigation/app-pages';
import { GivenParam } from '@app/shell/navigation/nav-param';
import { PageStack } from '@app/shell/navigation/page-stack';
import { Notice, Question } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { AppTexts } from '@app/shell/overlays/app-texts';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
import { SampleCustomer, useCustomerView } from './customer-view';

/** A page for blocks to stand on; `enter` plays that the customer comes to it. */
export class FakePage extends BlockPage {
  readonly pageId = signal('prueba');
  readonly cmsPage = signal<CmsPageModel | undefined>(new CmsPageModel());
  readonly stack = createFakeStack() as unknown as PageStack;
  /** Hears of the links that the customer follows, each with the stack that its page opens on. */
  readonly followLink = vi.fn().mockResolvedValue(new CmsPageModel());

  /** Hears that the block has closed its page, or finished its flow. */
  readonly leave = vi.fn().mockResolvedValue(undefined);

  enter(): void {
    this.tell('entering');
    this.tell('entered');
  }

  /** Plays that it makes way for another page. */
  goOffScreen(): void {
    this.tell('leaving');
  }
}

const stackMethods = [
  'push',
  'pop',
  'popTo',
  'popToRoot',
  'setRoot',
  'removeIndex',
  'getActive',
  'getByIndex',
] as const;

/** A page stack that only remembers what it was asked. */
export function createFakeStack(): Record<(typeof stackMethods)[number] | 'canGoBack', Mock> {
  const entries = stackMethods.map((name) => [name, vi.fn().mockResolvedValue(undefined)]);
  return { ...Object.fromEntries(entries), canGoBack: vi.fn().mockResolvedValue(false) };
}

/** A body, the status of a failure, or what else is to become of a request. */
export type Reply = object | number | ((request: TestRequest) => void);

export interface RenderedBlock<T> {
  fixture: ComponentFixture<T>;
  element: HTMLElement;
  page: FakePage;
  server: HttpTestingController;
  /** The questions and notices of changes, each as the customer read it. Notices close at once. */
  alerts: string[];
  /** Asked for the second factor; gives the right code unless the test says otherwise. */
  secondFactor: Mock;
  /** What a person reads, with a single blank between its parts. */
  text(): string;
  /** Taps the first button whose text or name holds these words. */
  tap(name: string): Promise<void>;
  /** Answers every open request, and those that follow from the answers, until the block has come to rest. */
  answer(reply: Reply): Promise<void>;
}

interface BlockSetting {
  /** The module of the CMS page that the block was placed for. */
  module?: JsonRecord;
  providers?: Provider[];
  inputs?: Record<string, unknown>;
  /** What the app knows of the customer; the first of their lines is the active one. */
  customer?: SampleCustomer;
  /** What the screen before gave to the page, each made by `give`. */
  params?: GivenParam[];
  /** Runs in the injection context before the block is created: `inject(Flows).begin(kind, record)`. */
  before?: () => unknown;
  /** What the customer answers to questions; yes without a word. */
  says?: 'yes' | 'no';
  /** The active line, where that is all that the block asks of the customer. */
  line?: { phoneNumber: string; profile: CmsProfile };
}

/** Builds alerts and spinners that stand nowhere: the framework's own would outlast the test. */
const overlays = {
  create: async () => {
    const overlay = document.createElement('div');
    const dismissed = new Promise<void>((resolve) =>
      Object.assign(overlay, { present: async () => undefined, dismiss: async () => resolve() }),
    );
    return Object.assign(overlay, { onDidDismiss: () => dismissed });
  },
};

/** What a block finds around it in the running app, with stand-ins for page, pages and analytics. */
export function blockProviders(page: FakePage, module: JsonRecord): Provider[] {
  const noPage = () => Promise.resolve(class {});
  return [
    provideIonicAngular({ mode: 'ios', useSetInputAPI: true, innerHTMLTemplatesEnabled: true }) as unknown as Provider,
    provideHttpClient() as unknown as Provider,
    provideHttpClientTesting(),
    { provide: CMS_MODULE, useValue: module },
    { provide: BlockPage, useValue: page },
    ChangeDoubts,
    { provide: IonNav, useValue: page.stack },
    // For what a block brings along, where a test creates that without one.
    { provide: ElementRef, useFactory: () => new ElementRef(document.createElement('div')) },
    { provide: APP_PAGES, useValue: { Home: noPage, CmsPage: noPage, Login: noPage, AutoLogin: noPage } },
    { provide: BLOCK_TABLES, useValue: () => Promise.resolve([]) },
    { provide: AlertController, useValue: overlays },
    { provide: LoadingController, useValue: overlays },
    { provide: AppTexts, useValue: { get: (key: string) => key } },
    { provide: Analytics, useValue: { sendEventTrack: vi.fn() } },
  ];
}

const withinText = new Set(['A', 'B', 'EM', 'I', 'SMALL', 'SPAN', 'STRONG', 'SUB', 'SUP']);

/** The text of an element, where one part of the page doesn't run into the next. */
export function readText(node: Node): string {
  const read = (part: Node): string => {
    if (!part.childNodes.length) return part instanceof Text ? part.data : '';
    const text = [...part.childNodes].map(read).join('');
    return withinText.has(part.nodeName) ? text : ` ${text} `;
  };
  return read(node).replace(/\s+/g, ' ').trim();
}

/** Answers in the customer's place, and lists what they read. */
function overhearAlerts(saysYes: boolean): string[] {
  const alerts: string[] = [];
  const read = ({ title = '', message = '' }: Notice) =>
    alerts.push(readText(new DOMParser().parseFromString(`<p>${title}</p>${message}`, 'text/html').body));
  Object.assign(TestBed.inject(AlertProvider), {
    tell: async (notice: Notice) => void read(notice),
    ask: async (question: Question) => !!read(question) && saysYes,
  });
  return alerts;
}

/** Shows one block as a signed-in customer sees it. Fails the test when the block throws. */
export async function renderBlock<T>(component: Type<T>, setting: BlockSetting = {}): Promise<RenderedBlock<T>> {
  const page = new FakePage();
  const secondFactor = vi.fn().mockResolvedValue(true);
  const failOn: ErrorHandler = {
    handleError: (error: unknown) => {
      throw error;
    },
  };
  TestBed.configureTestingModule({
    providers: [
      blockProviders(page, setting.module ?? {}),
      { provide: ErrorHandler, useValue: failOn },
      { provide: LinkNavigationProvider, useValue: { navigateToLinkUrl: page.followLink } },
      { provide: PageExit, useValue: { remove: page.leave } },
      { provide: SECOND_FACTOR, useValue: async () => ({ confirm: secondFactor }) },
      setting.providers ?? [],
    ],
  });
  const session = TestBed.inject(SessionState);
  session.signedIn.set(true);
  session.activeLine.set(setting.line ?? { phoneNumber: '600111222', profile: CmsProfile.MOBILE });
  if (setting.customer) useCustomerView(setting.customer, setting.customer.lines?.length ? 0 : undefined);
  const alerts = overhearAlerts(setting.says !== 'no');
  for (const [key, value] of setting.params ?? []) page.params.set(key, value);
  if (setting.before) TestBed.runInInjectionContext(setting.before);
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(setting.inputs ?? {})) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const server = TestBed.inject(HttpTestingController);
  const element = fixture.nativeElement as HTMLElement;
  /** Promises between an answer and the next request get their turn. */
  const settle = async () => {
    await new Promise((resolve) => setTimeout(resolve));
    await fixture.whenStable();
  };
  return {
    fixture,
    element,
    page,
    server,
    alerts,
    secondFactor,
    text: () => readText(element),
    tap: async (name) => {
      const buttons = [...element.querySelectorAll<HTMLElement>('button, a, [role=button]')];
      const button = buttons.find((one) => `${one.getAttribute('aria-label') ?? ''} ${readText(one)}`.includes(name));
      if (!button) throw new Error(`no button "${name}" in "${readText(element)}"`);
      button.click();
      await settle();
    },
    answer: async (reply) => {
      for (let round = 0, quiet = 0; round < 30 && quiet < 3; round++) {
        const requests = server.match((request) => !!request).filter((request) => !request.cancelled);
        quiet = requests.length ? 0 : quiet + 1;
        for (const request of requests) {
          if (typeof reply === 'function') reply(request);
          else if (typeof reply === 'number') request.flush(null, { status: reply, statusText: 'KO' });
          else request.flush(reply);
        }
        await settle();
      }
    },
  };
}
