import { TestBed } from '@angular/core/testing';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { setEnvironment } from '@testing/environment';
import { renderBlock } from '@testing/render-block';
import { customerWithTv } from '@testing/tv';
import { ThirdPartiesLandingTvComponent } from './third-parties-landing-tv.component';

const module = {
  arrayValuesServicesLanding: '12',
  noConditionsServicesIds: '12',
  literalBtnActivation: 'Activar',
  titleError: 'Fallo',
  cidLinkRecoveryAccount12: '1',
  literalLegalCardPart1: 'Aceptas todo',
  cidConsentPolicy: '2',
  Enlaces: [
    { cid: '1', tipo: 'Externo', Titulo: 'Recuperar', url: 'https://cine.example/ayuda' },
    { cid: '2', tipo: 'Interno', Titulo: 'Política', url: '*' },
  ],
  jsonField: { configThird: { idProductThirdBasic: ['12'], stateActive: 'active' } },
};
const link = 'https://cine.example/?tksso';
const orderAnswer = (state: string) => ({
  state,
  orderItem: [{ product: { characteristic: [{ name: 'redirection_url', value: link }] } }],
});

async function show(status: string, orderState = 'rejected') {
  setEnvironment({ env: { browserMode: true } });
  const tab = { location: { replace: vi.fn() }, close: vi.fn() };
  const open = vi.spyOn(window, 'open').mockReturnValue(tab as unknown as Window);
  const params = [give(SharedNavParamKey.valueIdService, '12')];
  const block = await renderBlock(ThirdPartiesLandingTvComponent, { module, params, customer: customerWithTv() });
  const inventory = status ? [{ status, productOffering: { id: '12' } }] : [];
  await block.answer((request) =>
    request.flush(request.request.method === 'GET' ? inventory : orderAnswer(orderState)),
  );
  return { ...block, tab, open };
}

describe('third-parties-landing-tv', () => {
  afterEach(() => vi.restoreAllMocks());

  it('closes the waiting tab after a refusal, and leads it to the platform after an activation', async () => {
    const { tap, answer, alerts, tab, page } = await show('pendingActive');
    await tap('Activar');
    await answer(orderAnswer('rejected'));
    expect(alerts).toEqual(['Fallo']);
    expect(tab.close).toHaveBeenCalled();
    expect(page.leave).not.toHaveBeenCalled();

    await tap('Activar');
    await answer(orderAnswer('completed'));
    expect(tab.location.replace).toHaveBeenCalledExactlyOnceWith(link);
    expect(page.leave).toHaveBeenCalledOnce();
  });

  it('leads the tab there at once: behind it no page closes', async () => {
    const { tap, answer, tab, page } = await show('pendingActive');
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(true);
    page.leave.mockReturnValue(new Promise(() => {}));
    await tap('Activar');
    await answer(orderAnswer('completed'));
    expect(tab.location.replace).toHaveBeenCalledExactlyOnceWith(link);
  });

  it('asks first after a lost answer, and opens a tab only for what is sent', async () => {
    const { tap, answer, alerts, open, tab } = await show('pendingActive');
    await tap('Activar');
    await answer((request) =>
      request.request.method === 'GET'
        ? request.flush([{ status: 'pendingActive', productOffering: { id: '12' } }])
        : request.flush(null, { status: 504, statusText: '-' }),
    );
    expect(tab.close).toHaveBeenCalled();
    const ask = vi.spyOn(TestBed.inject(AlertProvider), 'ask').mockResolvedValueOnce(false);
    await tap('Activar');
    expect([ask.mock.calls.length, open.mock.calls.length]).toEqual([1, 1]);
    await tap('Activar');
    expect(alerts.at(-1)).toContain('Puede que ya esté hecho');
    expect(open).toHaveBeenCalledTimes(2);
  });

  it('leaves out a consent policy whose address is "*", which the CMS host precedes', async () => {
    setEnvironment({ env: { hostCms: 'https://cms' } });
    expect((await show('pendingActive')).text()).toMatch(/Aceptas todo Activar$/);
  });

  it('shows a platform that the line has never had as not active, and orders nothing for it', async () => {
    const { tap, alerts, server } = await show('');
    await tap('Activar');
    server.verify();
    expect(alerts).toEqual(['Fallo']);
  });

  it.each([
    ['completed', [link], 0],
    ['rejected', [], 1],
  ])(
    "after a %s order the recovery opens the magic link as it is, or else the editors'",
    async (state, opened, followed) => {
      const { tap, open, page } = await show('active', state);
      await tap('Recuperar');
      expect(open.mock.calls.map(([address]) => address)).toEqual(opened);
      expect(page.followLink).toHaveBeenCalledTimes(followed);
    },
  );
});
