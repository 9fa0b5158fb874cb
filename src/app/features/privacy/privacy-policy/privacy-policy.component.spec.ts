import { TestBed } from '@angular/core/testing';
import { PageBackNavigationDisablerProvider } from '@app/cms/navigation/page-back-navigation-disabler.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { LeaveQuestion } from '@app/shell/overlays/leave-question';
import { consent, consentsAnswer } from '@testing/consents';
import { pick } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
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
    await block.tap('Guardar');
    await block.answer({});
    expect([mayLeave(), block.alerts]).toEqual([false, ['¿Salir?', 'No guardado']]);

    await block.tap('Guardar');
    const put = block.server.expectOne({ method: 'PUT' });
    expect(put.request.body.consents).toEqual([{ name: '16', value: 'true' }]);
    expect(put.request.body).not.toHaveProperty('marcaConsentimiento');
    put.flush({ error: { code: 0 } });
    await block.answer({});
    expect([mayLeave(), block.alerts.at(-1)]).toEqual([true, 'Guardado']);

    await pick(block, 'Permiso 16');
    await block.tap('Guardar');
    await block.answer(504);
    expect(mayLeave()).toBe(true);

    await pick(block, 'Permiso 16');
    block.fixture.destroy();
    expect(mayLeave()).toBe(true);
  });
});
