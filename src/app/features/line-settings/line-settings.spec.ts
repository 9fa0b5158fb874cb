import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { Analytics } from '@app/shell/analytics/analytics';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { HttpPendingRequestProvider } from '@app/shell/http/http-pending-request.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { SampleLineKind } from '@testing/customer-view';
import { type } from '@testing/form-input';
import { readText, renderBlock } from '@testing/render-block';
import { CallForwardingComponent } from './call-forwarding/call-forwarding.component';
import { MyLandlineConfigurationComponent } from './my-landline-configuration/my-landline-configuration.component';
import { MyLineConfigurationComponent } from './my-line-configuration/my-line-configuration.component';
import { VoiceMailComponent } from './voice-mail/voice-mail.component';

interface Setting {
  /** What the line has, with the states. */
  has?: Record<string, string>;
  kind?: SampleLineKind;
  paymentState?: string;
  says?: 'yes' | 'no';
}

/** A block in front of a backend that answers the posts with the codes that a test lines up, and then makes them. */
async function show(block: Type<unknown>, texts: JsonRecord, setting: Setting = {}) {
  const { kind = 'mobile', paymentState = '', says } = setting;
  const rendered = await renderBlock(block, {
    module: { literalAlertTitle: 'Hecho', literalAlertTitleError: 'Falló', ...texts },
    customer: {
      lines: [{ kind, number: kind === 'landline' ? '910111222' : '600111222' }],
      characteristics: { ESTADO_COBRO: paymentState },
    },
    says,
  });
  vi.spyOn(TestBed.inject(CustomerViewProvider), 'getData').mockResolvedValue();
  const has = { ...setting.has };
  const posts: string[] = [];
  const codes: number[] = [];
  const serve = () =>
    rendered.answer((open) => {
      const { method, body } = open.request;
      const services = Object.entries(has).map(([name, state]) => ({ id: name, name, state, type: 'MOVIL' }));
      if (method === 'GET') return open.flush({ error: { code: 0 }, services });
      posts.push(`${body.name ?? `#${body.id}`} ${body.state}`);
      const code = codes.shift() ?? 0;
      const name = body.name ?? body.id;
      if (code === 0 && body.state === 'Baja') delete has[name];
      else if (code === 0) has[name] = body.state;
      open.flush({ error: { code } });
    });
  await serve();
  const controls = () => [...rendered.element.querySelectorAll<HTMLInputElement>('[type=checkbox]')];
  const nameOf = (control: HTMLElement) => readText(control.closest('label')!);
  const namesOf = (test: (control: HTMLInputElement) => boolean) => controls().filter(test).map(nameOf);
  return {
    ...rendered,
    posts,
    codes,
    serve,
    on: () => namesOf(({ checked }) => checked),
    enabled: () => namesOf(({ disabled }) => !disabled),
    flip: async (name: string) => {
      controls()
        .find((control) => nameOf(control) === name)!
        .click();
      await serve();
    },
  };
}

describe('the settings of a mobile line', () => {
  const module = {
    arraySvaTechnicalIdentifier: 'PREMIUM,,BLOQUEO_GPRS,NAMELESS',
    PREMIUM: 'Especiales',
    PREMIUM_BLOCK: 'Especiales bloqueados',
    BLOQUEO_GPRS: 'Datos',
    arraySvaDependentId: 'DEARER',
    literalDependent: 'Caros',
    arraySvaPopUpActiveTitle: '¿Permitir?',
    movilSVAsBlockCode: 'BLOCK',
    arraySvaDisabled: 'PREMIUM',
    literalLineConfigurationDisabledMessagePart2: '1235',
    literalLineConfigurationDisabledMessagePart4: '1234',
    cidLinkVoicemail: '1',
    Enlaces: [{ cid: '1', Titulo: 'Buzón', url: '/callForwarding.json' }],
  };

  it('shows a barring service as the use that it allows, and moves only when the backend accepts', async () => {
    const { on, flip, posts, codes, alerts } = await show(MyLineConfigurationComponent, module);
    expect(on()).toEqual(['Datos']);
    codes.push(501);
    await flip('Datos');
    expect(on()).toEqual(['Datos']);
    await flip('Datos');
    expect(on()).toEqual([]);
    expect(posts).toEqual(['BLOQUEO_GPRS Alta', 'BLOQUEO_GPRS Alta']);
    const question = expect.stringMatching(/^¿Desactivas los datos móviles\?/);
    expect(alerts).toEqual([question, 'Falló', question, 'Hecho']);
    const { sendEventTrack } = TestBed.inject(Analytics);
    expect(sendEventTrack).toHaveBeenCalledExactlyOnceWith('miLinea', 'configurarLinea', 'movil:datos:on');
  });

  it('asks before a service with a dependent, and sends nothing after a no', async () => {
    const { on, flip, posts, alerts } = await show(MyLineConfigurationComponent, module, { says: 'no' });
    await flip('Especiales');
    expect([alerts, posts, on()]).toEqual([['¿Permitir?'], [], ['Datos']]);
  });

  it('gives the third of three dependents to no row', async () => {
    const texts = { arraySvaTechnicalIdentifier: 'A,B,C', arraySvaDependentId: 'X,Y,Z', A: 'a', B: 'b', C: 'c' };
    const { flip, posts } = await show(MyLineConfigurationComponent, texts, { says: 'no' });
    for (const name of ['a', 'b', 'c']) await flip(name);
    expect(posts).toEqual(['C Alta']);
  });

  it('counts the dependent as off once its parent has gone', async () => {
    const has = { PREMIUM: 'Alta', DEARER: 'Alta' };
    const { on, enabled, flip, posts } = await show(MyLineConfigurationComponent, module, { has });
    expect(on()).toEqual(['Especiales', 'Caros', 'Datos']);
    await flip('Especiales');
    expect([on(), enabled()]).toEqual([['Datos'], ['Especiales', 'Datos']]);
    await flip('Especiales');
    await flip('Caros');
    expect(posts).toEqual(['PREMIUM Baja', 'PREMIUM Alta', 'DEARER Alta']);
  });

  it('offers no switch for what the blocking service blocks', async () => {
    const { text, enabled } = await show(MyLineConfigurationComponent, module, { has: { BLOCK: 'Alta' } });
    expect([text(), enabled()]).toEqual(['Especiales bloqueados Datos Buzón', ['Datos']]);
  });

  it.each([
    ['IMPAGO', '1234'],
    ['PREVENCION_IMPAGO', '1235'],
  ])('locks everything in the payment state %s', async (paymentState, contact) => {
    const has = { PREMIUM: 'Alta', DEARER: 'Alta' };
    const { text, enabled, element } = await show(MyLineConfigurationComponent, module, { has, paymentState });
    expect(text()).toContain(contact);
    expect(enabled()).toEqual([]);
    expect(element.querySelector('module-link button')!.matches(':disabled')).toBe(true);
  });
});

describe('the settings of a landline', () => {
  const jsonField = { 12: { nameSva: 'Ocio' }, 1: { nameSva: 'Internacional' }, 9: { nameSva: 'Concursos' }, 4: {} };

  it('switches by id, a barring service the other way round', async () => {
    const setting = { kind: 'landline', has: { 1: 'Alta', 9: 'Alta', '': 'Alta' } } as const;
    const { text, on, flip, posts } = await show(MyLandlineConfigurationComponent, { jsonField }, setting);
    expect([text(), on()]).toEqual(['Internacional Concursos Ocio', ['Concursos']]);
    await flip('Internacional');
    await flip('Ocio');
    expect(posts).toEqual(['#1 Baja', '#12 Alta']);
    expect(on()).toEqual(['Internacional', 'Concursos', 'Ocio']);
  });

  it('only names the premium numbers while the line is blocked', async () => {
    const setting = { kind: 'landline', has: { 99: 'Alta' } } as const;
    const { text, enabled } = await show(MyLandlineConfigurationComponent, { jsonField, blockCode: '99' }, setting);
    expect([text(), enabled()]).toEqual(['Bloqueado concursos Bloqueado ocio', []]);
  });
});

const casesOf = (kind: string) => ({
  arraySvaTechnicalIdentifier: `${kind}_busy,${kind}_unconditional,${kind}_no_answer`,
  [`${kind}_busy`]: 'Ocupado',
  [`${kind}_unconditional`]: 'Todas',
  [`${kind}_no_answer`]: 'Sin respuesta',
});

it.each<[string, Type<unknown>]>([
  ['forwarding', CallForwardingComponent],
  ['voicemail', VoiceMailComponent],
  ['services', MyLineConfigurationComponent],
])('mobile broadband has its %s too', async (_what, block) => {
  const { enabled } = await show(block, casesOf('case'), { kind: 'broadband' });
  expect(enabled()).toEqual(['Ocupado', 'Todas', 'Sin respuesta']);
});

function overhear(topic: string) {
  const heard = vi.fn();
  TestBed.inject(EventBus).subscribe(topic, heard);
  return heard;
}

it('the voicemail for all calls ends the single cases, and names the one that was refused', async () => {
  const has = { buzon_busy: '633', buzon_no_answer: '633' };
  const { on, flip, posts, codes, alerts, secondFactor } = await show(VoiceMailComponent, casesOf('buzon'), { has });
  const refresh = overhear(AppEvents.refreshCallForwardinglComponent);
  codes.push(501);
  await flip('Todas');
  expect(posts).toEqual(['buzon_busy Baja', 'buzon_unconditional 640001222', 'buzon_no_answer Baja']);
  expect([on(), alerts]).toEqual([['Ocupado', 'Todas'], ['Falló Ocupado']]);
  expect(secondFactor).not.toHaveBeenCalled();
  expect(refresh).toHaveBeenCalledOnce();
});

describe('call forwarding', () => {
  const module = { ...casesOf('desvio'), literalButton: 'Guardar', literalEnterNumber: 'Nueve cifras' };
  const has = { desvio_busy: '0034600333444', desvio_no_answer: '600333444' };

  async function forwardAllTo(number: string) {
    const block = await show(CallForwardingComponent, module, { has });
    await block.flip('Todas');
    await type(block, number);
    const save = () => block.tap('Guardar').then(block.serve);
    return { ...block, save, refresh: overhear(AppEvents.refreshVoiceMailComponent) };
  }

  it('sends nothing when nothing has changed', async () => {
    const texts = { ...module, literalAlertTitelWarning: 'Igual' };
    const { tap, server, alerts } = await show(CallForwardingComponent, texts, { has });
    await tap('Guardar');
    server.verify();
    expect(alerts).toEqual(['Igual']);
  });

  it('sends nothing for a wrong number, and leads back to it', async () => {
    const { save, posts, text, element } = await forwardAllTo('500111222');
    document.body.append(element);
    await save();
    expect(posts).toEqual([]);
    expect(text()).toContain('Nueve cifras');
    expect(document.activeElement).toBe(element.querySelector('input[type=tel]'));
  });

  it('asks before the page is left, until all is saved', async () => {
    const { save } = await forwardAllTo('910111222');
    const question = TestBed.inject(LeaveQuestion);
    expect(question.isOpen).toBe(true);
    await save();
    expect(question.isOpen).toBe(false);
  });

  it('switches on before it switches off, and goes on where each demand for a code stopped it', async () => {
    const { save, posts, codes, alerts, on, refresh } = await forwardAllTo('910111222');
    codes.push(501, 0, 501, 501);
    await save();
    const [all, busy] = ['desvio_unconditional 910111222', 'desvio_busy Baja'];
    expect(posts).toEqual([all, all, busy, busy, busy, 'desvio_no_answer Baja']);
    expect([alerts, on()]).toEqual([['Hecho'], ['Todas']]);
    expect(refresh).toHaveBeenCalledOnce();
  });

  it('shows what the line has when one change is refused', async () => {
    const { save, codes, alerts, on } = await forwardAllTo('910111222');
    codes.push(9);
    await save();
    expect([alerts, on()]).toEqual([['Falló Todas'], []]);
  });

  const [all, ...off] = ['desvio_unconditional 910111222', 'desvio_busy Baja', 'desvio_no_answer Baja'];

  it.each([
    ['first', [501], [all, ...off]],
    ['second', [0, 501], off],
  ])(
    'keeps what was typed when no code is given for the %s change, and sends the rest later',
    async (_, answers, rest) => {
      const { save, codes, posts, alerts, on, secondFactor } = await forwardAllTo('910111222');
      secondFactor.mockResolvedValue(false);
      codes.push(...answers);
      await save();
      expect([alerts, on()]).toEqual([[], ['Todas']]);
      posts.length = 0;
      await save();
      expect(posts).toEqual(rest);
    },
  );

  it('does not say that all is as before when the session ends between two changes', async () => {
    const { save, codes, secondFactor } = await forwardAllTo('910111222');
    secondFactor.mockReturnValue(new Promise(() => {}));
    codes.push(0, 501);
    await save();
    TestBed.inject(EventBus).publish(AppEvents.loginCredentialsExpired, true);
    expect(TestBed.inject(ChangesUnderWay).takeCutOff()?.message).toContain('Comprueba cuáles se han guardado');
  });

  it('sends nothing more once the session has ended', async () => {
    const { tap, answer } = await forwardAllTo('910111222');
    const sent: string[] = [];
    await tap('Guardar');
    await answer((open) => {
      sent.push(open.request.method);
      TestBed.inject(HttpPendingRequestProvider).allCancelled.next();
      open.flush({ error: { code: 9 } });
    });
    expect(sent.filter((method) => method === 'POST')).toHaveLength(1);
  });

  it('keeps what was typed when one change gets no answer, and no code is given for the next', async () => {
    const { tap, answer, alerts, on, secondFactor } = await forwardAllTo('910111222');
    secondFactor.mockResolvedValue(false);
    const replies = [() => ({ status: 504, statusText: '-' }), () => ({})];
    await tap('Guardar');
    await answer((open) => {
      if (open.request.method === 'GET') return open.flush({ services: [{ name: 'desvio_busy', state: '600333444' }] });
      open.flush({ error: { code: 501 } }, replies.shift()?.());
    });
    expect([alerts, on()]).toEqual([[], ['Todas']]);
  });

  it('shows what the line has beneath the notice that no answer has come', async () => {
    const { tap, answer, on } = await forwardAllTo('910111222');
    const tell = vi.spyOn(TestBed.inject(AlertProvider), 'tell').mockReturnValue(new Promise(() => {}));
    await tap('Guardar');
    await answer((open) => {
      if (open.request.method === 'POST') return open.error(new ProgressEvent('error'));
      open.flush({ services: [{ name: 'desvio_busy', state: '600333444' }] });
    });
    expect(tell).toHaveBeenCalledOnce();
    expect(on()).toEqual(['Ocupado']);
  });
});
