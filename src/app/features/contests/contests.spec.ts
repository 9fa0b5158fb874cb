import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { expect, it } from 'vitest';
import { environment } from '@env';
import { fill } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { contestApp } from './contest-app/contest-app.component';
import { ContestRSSImagesRSSComponent } from './contest-rss-images-rss/contest-rss-images-rss.component';
import { ContestRSSComponent } from './contest-rss/contest-rss.component';
import { ParticipateContestComponent } from './participate-contest/participate-contest.component';

const module = {
  phoneNumber: 'Tu teléfono',
  email: 'Tu correo',
  answer: 'Tu respuesta',
  buttonTitle: 'Enviar',
  literalButtonSend: 'Enviar',
  alertMessageKO: 'Repite',
};
const entry = { 'Tu teléfono': '910000001', 'Tu respuesta': 'Sí' };
const withEmail = { ...entry, 'Tu correo': 'ana@correo.test' };
const telephoneNumber = [{ number: '910000001' }];
const answerFrom = (eMailAdress: string) => ({
  name: 'CONTEST_ANSWER',
  telephoneNumber,
  emailContact: [{ eMailAdress }],
  wzqConclusion: 'Sí',
});

async function send(component: Type<unknown>, fields: Record<string, string>) {
  const form = await renderBlock(component, { module });
  await fill(form, fields);
  await form.tap('Enviar');
  return form;
}

it.each([
  ['the e-mail form', contestApp, withEmail, 'fixed', answerFrom('ana@correo.test')],
  ['the social form', ContestRSSComponent, entry, 'fixed', answerFrom(environment.contestPlaceholderEmail)],
  [
    "the box's form",
    ParticipateContestComponent,
    entry,
    'mobile',
    { name: 'CUSTOMER_CONTACT', telephoneNumber, reason: 'Sí', reasonDetail: '-' },
  ],
])('%s posts a landline once while a mobile is active', async (_, component, fields, type, body) => {
  const form = await send(component, fields);
  const request = form.server.expectOne(({ url }) => url.includes(`/interaction/${type}`));
  expect(request.request.body).toEqual(body);
  request.flush({ result: 'OK' });
  await form.answer({});
  await form.tap('Enviar');
  form.server.verify();
});

it.each([{ 'Tu teléfono': '510000001' }, { 'Tu correo': 'ana@' }, { 'Tu respuesta': '' }])(
  'nothing is sent with %o',
  async (wrong) => (await send(contestApp, { ...withEmail, ...wrong })).server.verify(),
);

it('a refused answer does not lead to the page that thanks for it', async () => {
  const form = await send(ContestRSSComponent, entry);
  await form.answer({ result: 'KO' });
  expect(form.alerts).toEqual(['Repite']);
  expect(form.page.followLink).not.toHaveBeenCalled();
});

it('an answer that has arrived is said to have, though the page that thanks for it is not to be had', async () => {
  const form = await send(ContestRSSComponent, entry);
  form.page.followLink.mockRejectedValue(new Error('no page'));
  await form.answer({ result: 'OK' });
  await vi.waitFor(() => expect(form.alerts).toEqual(['Ya participas Hemos recibido tu respuesta.']));
});

it('the page that thanks for an answer takes the form away, once it stands', async () => {
  const { page, element, answer } = await send(ContestRSSComponent, entry);
  await answer({ result: 'OK' });
  TestBed.createComponent(ContestRSSImagesRSSComponent);
  expect(page.leave).not.toHaveBeenCalled();
  page.enter();
  page.enter();
  expect(page.leave.mock.calls.map(([first]) => first.element)).toEqual([element]);
});

it.each<[form: Type<unknown>, keys: object, shown: string]>([
  [ParticipateContestComponent, { literalLegalConditions: 'Un premio por persona.' }, 'Un premio por persona.'],
  [ContestRSSComponent, {}, ''],
])('without a link to them, the legal conditions are what the editors wrote: %o', async (component, keys, shown) => {
  const { element } = await renderBlock(component, { module: keys });
  expect(element.querySelector('form > button ~ *')?.textContent ?? '').toBe(shown);
});
