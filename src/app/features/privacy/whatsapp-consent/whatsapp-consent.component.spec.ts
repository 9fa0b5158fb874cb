/*
 * Tries the WhatsApp consent against a simulated backend: what the screen goes back to when saving
 * is refused, and what is sent and remembered when it succeeds.
 */
import { TestBed } from '@angular/core/testing';
import { consent, consentsAnswer } from '@testing/consents';
import { pick } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { WhatsappConsentComponent } from './whatsapp-consent.component';
import { WhatsappConsentProvider } from './whatsapp-consent.provider';

const module = { literalYes: 'Sí', literalNo: 'No', btnSave: 'Guardar' };
const render = () => renderBlock(WhatsappConsentComponent, { module, customer: {} });

describe('WhatsappConsentComponent', () => {
  // The columns are the backend's status, the labels tapped and the inputs still checked after the
  // failure. A pending consent goes back to no answer, so 0, and an accepted one to its switch
  // being on, so 1. Two taps end at the value it had, yet that counts as a choice and is sent.
  it.each([
    ['pending', ['Sí'], 0],
    ['accepted', ['Permiso'], 1],
    ['accepted', ['Permiso', 'Permiso'], 1],
  ] as const)('goes back to "%s" when saving %j fails', async (status, taps, checked) => {
    const block = await render();
    await block.answer(consentsAnswer(consent('19', { status })));
    await pick(block, ...taps);
    await block.tap('Guardar');
    await block.answer(500);
    expect(block.element.querySelectorAll('input:checked').length).toBe(checked);
    // The refused choice has been dropped, so nothing is left to save.
    expect(block.element.querySelector<HTMLButtonElement>('.button')?.disabled).toBe(true);
  });

  it('sends the answer under its segment, and believes it while the backend still says pending', async () => {
    const block = await render();
    await block.answer(consentsAnswer(consent('19')));
    await pick(block, 'No');
    await block.tap('Guardar');
    const put = block.server.expectOne({ method: 'PUT' });
    expect(put.request.body).toMatchObject({ consents: [{ name: '19', value: 'false' }], segment: 'WHATSAPP' });
    put.flush({ error: { code: 0 } });
    await block.answer({});

    // Asks the same provider again within the session. The backend repeats "pending", and the
    // saved false has to win over it.
    const nextVisit = TestBed.inject(WhatsappConsentProvider).getConsent();
    await block.answer(consentsAnswer(consent('19')));
    expect((await nextVisit).isGiven).toBe(false);
  });
});
