import { Type, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertContent, AlertHandle } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { OverlayHandle } from '@app/shell/overlays/overlay-handle';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { renderBlock } from '@testing/render-block';
import { ModuleNbaCampaignComponent } from './module-nba-campaign/module-nba-campaign.component';
import { myCustomOffersPopUp } from './my-custom-offers-popUp/my-custom-offers-popUp.component';
import { NbaModalComponent } from './nba-modal/nba-modal.component';

/** Lists what opens, of whichever make. */
async function render(component: Type<unknown>, module: object, before?: () => unknown) {
  const opened = vi.fn();
  const block = await renderBlock(component, {
    module,
    before: () => {
      Object.assign(inject(AlertProvider), { presentAlert: opened, presentNBAInfo: opened });
      inject(ModalProvider).createAndPresentModalWithOptions = opened;
      before?.();
    },
  });
  const showAgain = async (reply = {}) => {
    TestBed.createComponent(component);
    await block.answer(reply);
  };
  return { ...block, opened, showAgain };
}

describe('the advice of an offer', () => {
  const module = { popUpTitle: 'Aviso', priorityCampaignCode: '1', literalKoAlert: 'Luego', literalOkAlert: 'Sí' };
  const offers = (idUser: string, ...rows: string[][]) => ({
    result: [
      {
        idUser,
        campaignNum: rows.map(([codCampaign, idProducto, codSAP]) => ({
          codCampaign,
          detalleProductos: [{ idProducto, codSAP }],
        })),
      },
    ],
  });
  const ordinary = offers('600111222', ['A', '1', 'ACEPTADO'], ['B', '2', 'INFORMADO']);

  it('leads to the last offer with priority', async () => {
    const { answer, opened } = await render(myCustomOffersPopUp, module);
    await answer(offers('600111222', ['A', '1', 'INFORMADO'], ['B', '1', 'PENDIENTE'], ['C', '1', '']));
    await (opened.mock.calls[0][0] as AlertContent).buttons.find(({ text }) => text === 'Sí')?.handler?.();
    expect(TestBed.inject(NavigationProvider).readSharedNavParams(SharedNavParamKey.idProductMoreInfo)).toBe('B');
  });

  it('comes once in a run', async () => {
    const { answer, opened, showAgain } = await render(myCustomOffersPopUp, module);
    await answer(ordinary);
    await showAgain(ordinary);
    expect(opened.mock.calls.map(([title]) => title)).toEqual(['Aviso']);
  });

  it('is not about another line', async () => {
    const { answer, opened } = await render(myCustomOffersPopUp, module);
    await answer(offers('600999999', ['A', '1', 'INFORMADO']));
    expect(opened).not.toHaveBeenCalled();
  });

  it('is not used up by a block that is gone', async () => {
    const { answer, opened, fixture, showAgain, server } = await render(myCustomOffersPopUp, module);
    fixture.destroy();
    server.expectOne(() => true).flush(ordinary);
    await answer(ordinary);
    expect(opened).not.toHaveBeenCalled();
    await showAgain(ordinary);
    expect(opened).toHaveBeenCalledOnce();
  });
});

describe.each([
  ['pop-up', ModuleNbaCampaignComponent],
  ['modal', NbaModalComponent],
])('a campaign as a %s', (_, component) => {
  const module = { cid: '1', Titulo: 'Hola', maxViews: '2' };

  it('keeps its limit', async () => {
    const { answer, opened, showAgain } = await render(component, module);
    await answer({});
    await showAgain();
    await showAgain();
    expect(opened).toHaveBeenCalledTimes(2);
  });

  it('waits for the alert on screen', async () => {
    const alert: AlertHandle = new OverlayHandle(() => new Promise(() => undefined));
    const { answer, opened } = await render(component, module, () =>
      inject(AlertProvider).setCurrentAlertOverlay(alert),
    );
    await answer({});
    expect(opened).not.toHaveBeenCalled();
    await alert.dismiss();
    await answer({});
    expect(opened).toHaveBeenCalledOnce();
  });

  it('stays closed when its views cannot be read', async () => {
    const failStore = () => (inject(LocalStoreUtilsProvider).get = () => Promise.reject(new Error('closed')));
    const { answer, opened } = await render(component, module, failStore);
    await answer({});
    expect(opened).not.toHaveBeenCalled();
  });
});

it("the button of a modal leads where its module's link does", async () => {
  const module = {
    textButton: 'Ver ofertas',
    Enlaces: [{ cid: '1', tipo: 'Interno', url: '/ruRavorav/myOffers.json' }],
  };
  const { answer, opened, page } = await render(NbaModalComponent, module);
  await answer({});
  const [card, params] = opened.mock.calls[0];
  const shown = TestBed.createComponent(card as Type<unknown>);
  for (const [name, value] of Object.entries(params as object)) shown.componentRef.setInput(name, value);
  await shown.whenStable();
  const buttons = [...(shown.nativeElement as HTMLElement).querySelectorAll('button')];
  buttons.find(({ textContent }) => textContent === 'Ver ofertas')?.click();
  expect(page.followLink.mock.calls.map(([{ url }]) => url)).toEqual([expect.stringContaining('myOffers')]);
});

it('two modals of one page open in turn, and both count', async () => {
  const first: AlertHandle = new OverlayHandle(() => new Promise(() => undefined));
  const opened = vi.fn().mockImplementationOnce(() => TestBed.inject(AlertProvider).setCurrentAlertOverlay(first));
  const alert: AlertHandle = new OverlayHandle(() => new Promise(() => undefined));
  const { answer, showAgain } = await render(NbaModalComponent, { maxViews: '2' }, () => {
    inject(ModalProvider).createAndPresentModalWithOptions = opened;
    inject(AlertProvider).setCurrentAlertOverlay(alert);
  });
  await showAgain();
  await alert.dismiss();
  await answer({});
  expect(opened).toHaveBeenCalledOnce();
  await first.dismiss();
  await answer({});
  await showAgain();
  expect(opened).toHaveBeenCalledTimes(2);
});
