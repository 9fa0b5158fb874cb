import { TestRequest } from '@angular/common/http/testing';
import { inject } from '@angular/core';
import dayjs from 'dayjs';
import { GoogleAnalyticsProvider } from '@app/device/analytics/google-analytics.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { createMemoryStore } from '@app/shell/store/key-value-store';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { consent, consentsAnswer } from '@testing/consents';
import { renderBlock } from '@testing/render-block';
import { PrivacyCampaignComponent } from './privacy-campaign.component';

const module = { times: '2', daysRemaining: '30', literalAlertTitle: 'Gracias' };
const never = consentsAnswer(consent('11', { status: 'accepted' }), consent('9'), consent('16'));
const answered = (status: 'non accepted' | 'pending', hoursAgo: number) =>
  consentsAnswer(consent('16', { status, completionDate: dayjs().subtract(hoursAgo, 'hour').toISOString() }));
const record = (daysAgo: number, value: boolean, currentViews: number) => ({
  PrivacyCampaignKey: { date: dayjs().subtract(daysAgo, 'day').format('DD/MM/YYYY'), value, currentViews },
});

async function start(stored: object = {}, isCompany = false) {
  const store = createMemoryStore();
  for (const [key, value] of Object.entries(stored)) await store.set(key, value);
  const open = vi.fn().mockResolvedValue(undefined);
  const block = await renderBlock(PrivacyCampaignComponent, {
    module,
    customer: {},
    providers: [
      { provide: LocalStoreUtilsProvider, useValue: store },
      { provide: GoogleAnalyticsProvider, useValue: { sendPageViewTrack: vi.fn() } },
    ],
    before: () => {
      inject(ModalProvider).createAndPresentModalWithOptions = open;
      if (isCompany) inject(LoginProvider).getLoginType = () => LoginIdType.CIF;
    },
  });
  return { ...block, store, card: () => open.mock.lastCall?.[1] };
}

describe('PrivacyCampaignComponent', () => {
  it.each([
    ['never answered', never, {}, false],
    ['refused 30 days ago', answered('non accepted', 720), {}, true],
    ['refused an hour less ago', answered('non accepted', 719), {}, undefined],
    ['left it pending', answered('pending', 720), {}, undefined],
    ["can't be looked up", { error: { code: 104 } }, {}, undefined],
    ['was asked often enough today', never, record(0, false, 2), undefined],
    ['answered today', never, record(0, true, 0), undefined],
    ['closed it yesterday', never, record(1, false, 2), false],
    ['was asked again on an earlier day', never, { privacityAlert: { date: '2020-01-01' } }, undefined],
  ])('chooses the form, or none, for a customer who %s', async (_who, reply, stored, asksAgain) => {
    const { answer, card } = await start(stored);
    await answer(reply);
    expect(card()?.asksAgain).toBe(asksAgain);
  });

  it('never asks a company', async () => {
    const { answer, card } = await start({}, true);
    await answer(never);
    expect(card()).toBeUndefined();
  });

  it('shows nothing once its block is gone', async () => {
    const { fixture, server, card } = await start();
    const request = await vi.waitFor(() => server.expectOne({ method: 'GET' }));
    fixture.destroy();
    request.flush(never);
    await new Promise((resolve) => setTimeout(resolve));
    expect(card()).toBeUndefined();
  });

  it.each([
    ['Accept', { 11: 'true', 9: 'false', 16: 'true' }, 'ACEPTA', ['Gracias']],
    ['Reject', { 16: 'false' }, 'RECHAZA', ['Gracias']],
    ['Close', { 16: 'false' }, 'RECHAZA', []],
  ])('sends "%s" once, and remembers it', async (action, values, mark, notices) => {
    const { answer, card, alerts, store } = await start();
    await answer(never);
    const bodies: { consents: { name: string; value: string }[] }[] = [];
    card().onAnswer(action);
    card().onAnswer(action);
    await answer((request: TestRequest) => {
      bodies.push(request.request.body);
      request.flush({ error: { code: 0 } });
    });
    expect(bodies).toEqual([expect.objectContaining({ marcaConsentimiento: mark, segment: 'DATE_CONSENT' })]);
    expect(bodies[0]).not.toHaveProperty('idAccount');
    expect(Object.fromEntries(bodies[0].consents.map(({ name, value }) => [name, value]))).toEqual(values);
    expect(alerts).toEqual(notices);
    expect(await store.get('PrivacyCampaignKey')).toMatchObject({ value: true });
  });
});
