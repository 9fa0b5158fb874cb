import { TestRequest } from '@angular/common/http/testing';
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { renderBlock } from '@testing/render-block';
import { LongAbsence } from '@app/customer/session-data/long-absence';
import { Json } from '@app/shell/json/read-json';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { keepDocument } from '@app/start/keep-document';
import { ChatbotComponent } from './chatbot.component';

const module = {
  literalRestart: 'Reiniciar',
  literalMicroError: 'Sin conexión',
  literalErrorWatson: 'Sin agente',
  literalInfoClose: 'Cerrada',
  numMessages: '1',
  listLinks: 'linea',
  linea: '1',
  Enlaces: [{ cid: '1', tipo: 'Interno', url: '/ruRavorav/myLine.json' }],
};

const said = (...text: string[]) => ({ output: { text }, context: { conversation_id: 'w1' } });
const last = { conversation_id: 'a1', dialogId: 'd1', from: 'agent', message: 'Dime', send_time: '2020-03-02T10:00Z' };
const withAgent = { history: { messages: [last], lastOriginMessage: last, talkedWithLP: true } };
const isOpen = { estaAbierta: true };

/** `replies` answers by the last part of a request's path, or its beginning; a number is a failure's status. */
async function openChat(replies: Record<string, object | number>, storedContext?: object, before?: () => void) {
  const stored = new Map<string, unknown>([['contextRaw', storedContext]]);
  const store = {
    get: async (key: string) => stored.get(key),
    set: vi.fn(async (key: string, value: unknown) => void stored.set(key, value)),
    remove: async (key: string) => void stored.delete(key),
  };
  const block = await renderBlock(ChatbotComponent, {
    module,
    before,
    providers: [{ provide: LocalStoreUtilsProvider, useValue: store }],
  });
  const all: typeof replies = { history: { messages: [] }, message: said('Hola'), ...replies };
  const requests: [name: string, body: Json][] = [];
  const reply = (request: TestRequest) => {
    const action = request.request.url.split('?')[0].split('/').at(-1) ?? '';
    const [name, body] = Object.entries(all).find(([key]) => action.startsWith(key)) ?? [action, {}];
    requests.push([name, request.request.body]);
    if (typeof body === 'number') request.flush(null, { status: body, statusText: 'KO' });
    else request.flush(body);
  };
  const settle = () => block.answer(reply);
  await settle();
  return {
    ...block,
    store,
    replies: all,
    settle,
    bodies: (wanted: string) => requests.filter(([name]) => name.startsWith(wanted)).map(([, body]) => body),
    write: (text: string) => {
      block.element.querySelector('textarea')!.value = text;
      return block.tap('Enviar');
    },
  };
}

describe('the chat', () => {
  beforeEach(() => vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] }));
  afterEach(() => vi.useRealTimers());

  it('goes on with the stored context, and sends quick messages in turn, each with the context before it', async () => {
    const chat = await openChat({}, { conversation_id: 'ayer' });
    for (const text of ['  ', '<b>uno</b>', 'dos']) await chat.write(text);
    await chat.settle();
    expect(chat.bodies('message')).toEqual([
      { input: { text: '<b>uno</b>' }, context: { conversation_id: 'ayer' } },
      { input: { text: 'dos' }, context: { conversation_id: 'w1' } },
    ]);
    expect(chat.text()).toContain('<b>uno</b>');
  });

  it('names its own page in the first turn, also while the browser is still on its way from the one before', async () => {
    let arrive = () => {};
    const step = new Promise<void>((resolve) => (arrive = resolve));
    const chat = await openChat({}, undefined, () => {
      void inject(BrowserHistory).change(() => step.then(() => history.replaceState(null, '', '#/Home/chat/1/')));
    });
    expect(chat.bodies('message')).toEqual([]);
    arrive();
    await step;
    await vi.waitFor(() => chat.settle().then(() => expect(chat.bodies('message')).toHaveLength(1)));
    expect(chat.bodies('message')).toMatchObject([{ context: { entradaCliente: 'Home/chat/1/?profile=1' } }]);
  });

  it('takes one answer from a group of buttons, and another when that has failed', async () => {
    const chat = await openChat({
      message: said('<p class="respuestabotonv"><button>Uno</button><button>Dos</button></p>'),
    });
    chat.replies['message'] = 500;
    await chat.tap('Uno');
    await chat.tap('Dos');
    await chat.settle();
    expect(chat.text()).toContain('Sin conexión');
    await chat.tap('Dos');
    await chat.settle();
    expect(chat.bodies('message').map(({ input }) => input.text)).toEqual(['Hola', 'Uno', 'Dos']);
  });

  it('drops the answer to a turn from before a restart', async () => {
    const chat = await openChat({}, {});
    await chat.write('Un agente');
    const late = chat.server.expectOne(() => true);
    await chat.tap('Reiniciar');
    late.flush({ output: { text: ['Tarde'] }, context: { Agente: true } });
    await chat.settle();
    expect(chat.text()).not.toContain('Tarde');
    expect(chat.bodies('abre')).toEqual([]);
    expect(chat.store.set.mock.calls).toEqual([['contextRaw', { conversation_id: 'w1' }]]);
  });

  it('restarts once for a double tap, and again after the greeting', async () => {
    const chat = await openChat({}, {});
    await chat.tap('Reiniciar');
    await chat.tap('Reiniciar');
    await chat.settle();
    expect(chat.bodies('message')).toHaveLength(1);
    await chat.tap('Reiniciar');
    await chat.settle();
    expect(chat.bodies('message')).toHaveLength(2);
  });

  it.each([
    [{ estaAbierta: false }, 'finlp'],
    [{ hayError: true, estaAbierta: true }, 'errorlp'],
  ])('returns to the assistant when the check answers %j', async (comprueba, inicio) => {
    const chat = await openChat({ ...withAgent, comprueba });
    expect(chat.bodies('message')).toMatchObject([{ context: { inicio, canal: 'app', MSISDN: '600111222' } }]);
    expect(chat.text().includes('Sin agente')).toBe(inicio === 'errorlp');
  });

  it('stays with the agent after an older page, and shows a failed message as such until it is sent again', async () => {
    const chat = await openChat({ ...withAgent, comprueba: isOpen, envio: { hayError: true } });
    chat.replies['history'] = { messages: [] };
    await chat.tap('Ver mensajes anteriores');
    await chat.write('Sigo aquí');
    await chat.settle();
    expect(chat.text()).toContain('Sigo aquí No enviado. Reintentar Sin conexión');
    chat.replies['envio'] = isOpen;
    await chat.tap('Reintentar');
    await chat.settle();
    expect(chat.text()).not.toContain('No enviado');
    const sent = { mensaje: 'Sigo aquí', conversacion: { idConversacion: 'a1', dialogId: 'd1' } };
    expect(chat.bodies('envio')).toMatchObject([sent, sent]);
  });

  it.each([
    ['the history', { history: 500 }],
    ['the check', { comprueba: 503 }],
  ])('stays with the agent of the last visit when %s fails, until they have said goodbye', async (_, trouble) => {
    const chat = await openChat({ ...withAgent, comprueba: isOpen, envio: isOpen, lectura: [] });
    const comeBack = async () => {
      chat.page.enter();
      await chat.settle();
    };
    TestBed.createComponent(ChatbotComponent).destroy();
    Object.assign(chat.replies, trouble);
    await comeBack();
    await chat.write('¿Sigues ahí?');
    await chat.settle();
    expect(chat.bodies('envio')).toMatchObject([{ conversacion: { idConversacion: 'a1' } }]);
    chat.replies['lectura'] = { estaAbierta: false };
    vi.advanceTimersByTime(5000);
    await chat.settle();
    expect(chat.bodies('message')).toMatchObject([{ context: { inicio: 'finlp' } }]);
    TestBed.createComponent(ChatbotComponent).destroy();
    chat.replies['history'] = 500;
    await comeBack();
    await chat.write('Hola');
    await chat.settle();
    expect(chat.bodies('envio')).toHaveLength(1);
  });

  it.each([
    ['the agent got', isOpen, 'Dos \\d'],
    ['nobody got', { hayError: true }, 'Dos No enviado. Reintentar'],
  ])('shows on return, and once, what was written just before leaving: %s it', async (_, envio, shown) => {
    const chat = await openChat({ ...withAgent, comprueba: isOpen, lectura: [], envio });
    for (const text of ['Uno', 'Dos']) await chat.write(text);
    const slow = chat.server.expectOne(() => true);
    TestBed.createComponent(ChatbotComponent).destroy();
    const one = { ...last, from: 'CONSUMER', message: 'Uno', send_time: new Date().toISOString() };
    chat.replies['history'] = { messages: [one], lastOriginMessage: one, talkedWithLP: true };
    chat.page.enter();
    await chat.settle();
    slow.flush(isOpen);
    await chat.settle();
    expect(chat.bodies('envio')).toMatchObject([{ mensaje: 'Dos', conversacion: { idConversacion: 'a1' } }]);
    expect(chat.text()).toMatch(new RegExp(`Uno (?!.*Uno).*${shown}`));
  });

  it('shows on return, and once, what the agent got though its answer was lost', async () => {
    const chat = await openChat({ ...withAgent, comprueba: isOpen, lectura: [], envio: 504 });
    const history = [];
    for (const message of ['Uno', 'Dos', 'Uno']) {
      await chat.write(message);
      await chat.settle();
      history.push({ ...last, from: 'CONSUMER', message, send_time: new Date().toISOString() });
      chat.replies['envio'] = isOpen;
    }
    TestBed.createComponent(ChatbotComponent).destroy();
    chat.replies['history'] = { messages: history, lastOriginMessage: last, talkedWithLP: true };
    chat.page.enter();
    await chat.settle();
    expect(chat.text()).not.toContain('No enviado');
    expect(chat.text().match(/Uno|Dos/g)).toEqual(['Uno', 'Dos', 'Uno']);
  });

  it('shows in its place, and once, what the agent wrote in an answer that was lost', async () => {
    const chat = await openChat({ ...withAgent, comprueba: isOpen, lectura: 504 });
    vi.advanceTimersByTime(5000);
    await chat.settle();
    const [lost, next] = ['Apaga el router', '¿Va mejor?'].map((message) => ({ ...last, message }));
    const assistant = { ...last, from: 'WATSON', message: 'Te paso' };
    const history = { messages: [assistant, last, lost, last, { ...next, message: `<p>${next.message}</p>` }] };
    for (const lectura of [[next], 504, []]) {
      Object.assign(chat.replies, { lectura, history });
      vi.advanceTimersByTime(5000);
      await chat.settle();
    }
    expect(chat.text().match(/Te paso|Dime|Apaga|mejor/g)).toEqual(['Dime', 'Apaga', 'Dime', 'mejor']);
  });

  it('finds the agent who comes though the answer to the opening was lost', async () => {
    const chat = await openChat({}, {});
    const message = { ...said('Te paso'), context: { Agente: true } };
    Object.assign(chat.replies, { ...withAgent, message, abre: 504, comprueba: isOpen, envio: isOpen });
    for (const text of ['Un agente', 'El Wi-Fi va lento']) await chat.write(text);
    await chat.settle();
    expect(chat.bodies('envio')).toMatchObject([{ conversacion: { idConversacion: 'a1' } }]);
    expect(chat.text()).not.toContain('Sin agente');
  });

  it('keeps what the customer was writing when they left', async () => {
    const chat = await openChat({}, {});
    const field = chat.element.querySelector('textarea')!;
    field.value = 'A medias';
    field.dispatchEvent(new Event('input'));
    chat.fixture.destroy();
    const { nativeElement } = TestBed.createComponent(ChatbotComponent);
    await chat.settle();
    expect(nativeElement.querySelector('textarea').value).toBe('A medias');
  });

  it.each<[string, (chat: Awaited<ReturnType<typeof openChat>>) => unknown, number]>([
    ['a restart', (chat) => chat.tap('Reiniciar'), 1],
    ['leaving', (chat) => chat.fixture.destroy(), 0],
    [
      'a second chat above it',
      (chat) => {
        chat.replies['history'] = { messages: [] };
        TestBed.createComponent(ChatbotComponent);
      },
      0,
    ],
  ])('reads the agent until %s', async (_, end, closings) => {
    const chat = await openChat({ ...withAgent, comprueba: isOpen, lectura: [] });
    vi.advanceTimersByTime(5000);
    await chat.settle();
    await end(chat);
    vi.advanceTimersByTime(5000);
    await chat.settle();
    expect([chat.bodies('lectura').length, chat.bodies('terminar').length]).toEqual([1, closings]);
  });

  it('asks before it ends a talk with an agent, and then looks what they have changed', async () => {
    const chat = await openChat({ ...withAgent, comprueba: isOpen, lectura: [] });
    const look = vi.spyOn(TestBed.inject(LongAbsence), 'lookForChanges');
    vi.spyOn(TestBed.inject(AlertProvider), 'ask').mockResolvedValueOnce(false);
    const closings = [];
    for (let taps = 0; taps < 3; taps++) {
      await chat.tap('Reiniciar');
      await chat.settle();
      closings.push(chat.bodies('terminar').length);
    }
    expect(closings).toEqual([0, 1, 1]);
    expect(look).toHaveBeenCalledOnce();
    // The assistant is left without a question.
    expect(chat.alerts).toHaveLength(1);
  });

  it("follows a message's links, but not to a line that the customer lacks", async () => {
    const open = vi.spyOn(window, 'open').mockReturnValue(null);
    const links = { Ajena: '/linea?profile=1&phone=699999999', Propia: '/linea', Fuera: 'https://x.example/linea' };
    const texts = Object.entries(links).map(([name, href]) => `<a href="${href}">${name}</a>`);
    const chat = await openChat({ message: said(...texts) });
    // It must not follow them too.
    keepDocument();
    for (const name of Object.keys(links)) await chat.tap(name);
    expect(chat.page.followLink).toHaveBeenCalledOnce();
    expect(open.mock.calls.map(([address]) => address)).toEqual([links.Fuera]);
    open.mockRestore();
  });
});
