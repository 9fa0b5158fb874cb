import { Type, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { ResourceClient } from '@app/shell/http/resource-client';
import { fill, pick, type } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { FriendPlanAccessComponent } from './friend-plan-access/friend-plan-access.component';
import { FriendPlanActiveComponent } from './friend-plan-activate/friend-plan-activate.component';
import { FriendPlanEmailComponent } from './friend-plan-email/friend-plan-email.component';
import { FriendPlanGuestDiscountComponent } from './friend-plan-guest-discount/friend-plan-guest-discount.component';
import { FriendPlanShareComponent } from './friend-plan-share/friend-plan-share.component';
import { FriendPlanComponent } from './friend-plan/friend-plan.component';

const render = (component: Type<unknown>, module: object) =>
  renderBlock(component, {
    module,
    customer: {
      lines: [
        { kind: 'mobile', number: '600000001' },
        { kind: 'landline', number: '910000002' },
      ],
    },
    before: () =>
      Object.assign(inject(CustomerViewProvider), { getData: async () => undefined, getDocId: () => 'A&1' }),
  });

const entries = {
  individual: { status: 'EN_CURSO', amountDiscount: '10.00' },
  ListIndividuals: [
    {
      promocionalPeriod: 'Propio',
      individuals: [{ status: 'Activo', amountPending: '<i>2.50' }, { status: 'Activo' }],
    },
    {
      promocionalPeriod: '2025',
      individuals: [
        { name: '<b>Ana', status: 'Activo', amountDiscount: '1234.5', amountPending: 'x' },
        { name: 'Luis', status: 'Finalizado', amountDiscount: '25', amountPending: '9' },
      ],
    },
  ],
};

describe("the inviter's view", () => {
  const module = { promocionalPeriodInvitado: 'Propio', finishedDiscount: 'Agotado', noDiscount: 'Nadie' };

  it('shows friends as written, and not what the customer gets as a guest', async () => {
    const { answer, text } = await render(FriendPlanComponent, module);
    await answer(entries);
    expect(text()).toMatch(/^2025 1\.234,50€ <b>Ana ?Activo 25,00€ Luis ?Agotado ?Finalizado$/);
  });

  it('takes an error code for no friends', async () => {
    const { answer, text } = await render(FriendPlanComponent, module);
    await answer({ ...entries, error: { code: 5 } });
    expect(text()).toBe('Nadie');
  });
});

it.each([
  [{ callCRM: 'true', listStatus: 'EN_CURSO' }, '<i>2,50 € Quedan <i>2,50 Activo Activo 10,00 € En trámite'],
  [{ callCRM: 'true', listStatus: 'OTRO' }, '<i>2,50 € Quedan <i>2,50 Activo Activo'],
  [{ listDNI: 'otro' }, ''],
])("the guest's discounts under %o", async (keys, expected) => {
  const texts = { currentDiscountI: '$1 €', restDiscountActivo: 'Quedan $2', statusEN_CURSO: 'En trámite' };
  const module = { promocionalGuests: 'Propio', ...texts, ...keys };
  const { answer, text } = await render(FriendPlanGuestDiscountComponent, module);
  await answer(entries);
  expect(text()).toBe(expected);
});

it("shows the guest's discount once an activation has lost its answer", async () => {
  const module = { callCRM: 'true', currentDiscountI: '$1 €' };
  const { answer, text } = await render(FriendPlanGuestDiscountComponent, module);
  await answer({ individual: { status: 'PDTE_CONTRATACION' } });
  expect(text()).toBe('');
  const changes = TestBed.inject(ChangesUnderWay);
  TestBed.inject(ResourceClient).forgetAnswers();
  changes.lost++;
  changes.answerLost.next();
  await answer(entries);
  expect(text()).toContain('10,00 €');
});

it.each([
  [{}, 'Activa'],
  [{ hideAccess: 'true' }, ''],
  [{ literalPendingHiring: 'en_curso' }, ''],
])('the entry box under %o', async (keys, expected) => {
  const module = { literalPendingHiring: 'EN_CURSO', literalBoton: 'Activa', ...keys };
  const { answer, text } = await render(FriendPlanAccessComponent, module);
  await answer(entries);
  expect(text()).toBe(expected);
});

it('an activation needs a landline, goes once, and explains its refusal', async () => {
  const labels = { literalNumberFriend: 'Fijo', literalTexDocumentDni: 'NIF', literalText: 'Acepto' };
  const module = { ...labels, literalBoton: 'Activar', codeError23: 'Tarde', literalMesageKo: 'Repite' };
  const form = await render(FriendPlanActiveComponent, module);
  await fill(form, { Fijo: '600000009', NIF: '1R' });
  await pick(form, 'Acepto');
  await form.tap('Activar');
  form.server.verify();

  await fill(form, { Fijo: '+34 910 000 009' });
  await form.tap('Activar');
  await fill(form, { NIF: '2W ' });
  await form.tap('Activar');
  const request = form.server.expectOne(() => true);
  expect(request.request.body).toEqual({
    relatedParty: [
      { role: 'INVITADO', name: 'A&1' },
      { id: '910000009', role: 'INVITANTE', name: '1R' },
    ],
  });
  request.flush({ error: { code: 23 } });
  await form.answer({});
  await form.tap('Activar');
  await form.answer({ error: { code: 99 } });
  expect(form.alerts).toEqual(['Tarde', 'Repite']);
  expect(form.page.leave).not.toHaveBeenCalled();
});

it('the link to share carries the landline and the encoded document', async () => {
  const Enlaces = [{ cid: '1', tipo: 'Externo', url: 'https://chat.test/?t=#NUMPHONE#+#NUMDOCUMENT#' }];
  const box = await render(FriendPlanShareComponent, { Enlaces, cidLinkWhatsApp: '1', literalButtonWhatsApp: 'Chat' });
  await box.answer({});
  await box.tap('Chat');
  expect(box.page.followLink.mock.calls[0][0].url).toBe('https://chat.test/?t=910000002+A%261');
});

it('an invitation by e-mail counts as sent only when the backend took it', async () => {
  const module = { literalButtonSend: 'Enviar', emailError: 'Revisa', literalError: 'Falló', literalSuccess: 'Hecho' };
  const form = await render(FriendPlanEmailComponent, module);
  await type(form, 'ana@');
  expect(form.text()).not.toContain('Revisa');
  await form.tap('Enviar');
  expect(form.text()).toContain('Revisa');
  form.server.verify();

  await type(form, 'ana@correo.test');
  await form.tap('Enviar');
  await form.answer({ error: { code: 12 } });
  expect(form.text()).toContain('Falló');
  await form.tap('Enviar');
  await form.answer({});
  expect(form.text()).toContain('Hecho');
});
