import { TestBed } from '@angular/core/testing';
import { PageBackNavigationDisablerProvider } from '@app/cms/navigation/page-back-navigation-disabler.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { consent, consentsAnswer } from '@testing/consents';
import { pick } from '@testing/form-input';
import { RenderedBlock, Reply, renderBlock } from '@testing/render-block';
import { PrivacyPolicyComponent } from './privacy-policy.component';

const module = {
  buttonTitle: 'Guardar',
  literalMicroError: 'Sin permisos',
  literalAlertTitle: 'Guardado',
  literalModifyErrorTitle: 'No guardado',
  literalErrorTitleSave: '¿Salir?',
};
const render = () => renderBlock(PrivacyPolicyComponent, { module, customer: {}, says: 'no' });
const mayLeave = () => TestBed.inject(PageBackNavigationDisablerProvider).isEnabledBackNavigation('privacyPolicy');

/** Saves while the backend tells of these consents, and answers the save so. Gives what was sent. */
async function save(block: RenderedBlock<unknown>, now: Reply, saved: Reply = { error: { code: 0 } }) {
  const sent: unknown[] = [];
  await block.tap('Guardar');
  await block.answer((request) => {
    const reply = request.request.method === 'PUT' ? saved : now;
    if (reply === saved) sent.push(request.request.body);
    if (typeof reply === 'number') request.flush(null, { status: reply, statusText: 'KO' });
    else request.flush(reply);
  });
  return sent;
}

describe('PrivacyPolicyComponent', () => {
  it('asks before a message or a link leads away from what is unsaved, and holds up nothing above it', async () => {
    const block = await render();
    await block.answer(consentsAnswer(consent('16')));
    const question = TestBed.inject(LeaveQuestion);
    await pick(block, 'Permiso 16');
    expect(question.isOpen).toBe(true);
    block.page.goOffScreen();
    TestBed.inject(EventBus).publish(AppEvents.pageBack, true);
    await block.fixture.whenStable();
    expect([question.isOpen, mayLeave(), block.page.leave.mock.calls.length]).toEqual([false, true, 0]);
    question.drop();
    block.page.enter();
    expect([question.isOpen, mayLeave()]).toEqual([true, false]);
  });

  it('offers no save when the answer is only an error', async () => {
    const { answer, text } = await render();
    await answer({ error: { code: 104 } });
    expect(text()).toBe('Sin permisos Reintentar');
  });

  it('holds the way back exactly while something is unsaved', async () => {
    const block = await render();
    await block.answer(consentsAnswer(consent('16')));
    expect(mayLeave()).toBe(true);
    await pick(block, 'Permiso 16');

    for (const wasHeld of [false, true]) TestBed.inject(EventBus).publish(AppEvents.pageBack, wasHeld);
    const now = consentsAnswer(consent('16'));
    await save(block, now, {});
    expect([mayLeave(), block.alerts]).toEqual([false, ['¿Salir?', 'No guardado']]);

    const [body] = await save(block, now);
    expect(body).toMatchObject({ consents: [{ name: '16', value: 'true' }] });
    expect(body).not.toHaveProperty('marcaConsentimiento');
    expect([mayLeave(), block.alerts.at(-1)]).toEqual([true, 'Guardado']);

    await pick(block, 'Permiso 16');
    await save(block, now, 504);
    expect(mayLeave()).toBe(true);

    await pick(block, 'Permiso 16');
    block.fixture.destroy();
    expect(mayLeave()).toBe(true);
  });

  it('sends what was chosen, and all else as it is now or not at all', async () => {
    const block = await render();
    await block.answer(consentsAnswer(consent('16', { status: 'accepted' }), consent('17')));
    await pick(block, 'Permiso 17');
    expect(await save(block, 503)).toEqual([]);
    expect(block.alerts).toEqual(['No guardado']);

    const withdrawn = consentsAnswer(consent('16', { status: 'non accepted' }), consent('17'));
    const consents = [
      { name: '16', value: 'false' },
      { name: '17', value: 'true' },
    ];
    expect(await save(block, withdrawn)).toEqual([expect.objectContaining({ consents })]);
    const switches = [...block.element.querySelectorAll<HTMLInputElement>('input')];
    expect(switches.map(({ checked }) => checked)).toEqual([false, true]);
  });
});
