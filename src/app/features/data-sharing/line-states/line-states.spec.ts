import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { ChangeDoubts } from '@app/shell/change/change-doubts';
import { type } from '@testing/form-input';
import { Reply, renderBlock } from '@testing/render-block';
import { LinesManagementComponent } from '../lines-management/lines-management.component';
import { LinkShareGigasComponent } from '../link-share-gigas/link-share-gigas.component';
import { ShareGigasDashboardComponent } from '../share-gigas-dashboard/share-gigas-dashboard.component';
import { ShareGigasPeriodicalStep1Component } from '../share-gigas-periodical-step-1/share-gigas-periodical-step-1.component';
import { ShareGigasStep1Component } from '../share-gigas-step-1/share-gigas-step-1.component';
import { shareDoubtsParam } from '../transfers/data-transfer.model';

const numberOf = (place: number) => `60000000${place + 1}`;
const lines = [0, 1, 2, 3].map((place) => ({ kind: 'mobile' as const, number: numberOf(place) }));

/** The codes of each line, from the active one on. */
const states = (codes: number[][], code = 0) => ({
  error: { code, details: codes.flatMap((own, place) => own.map((code) => ({ code, infoURL: numberOf(place) }))) },
});

const module = {
  Enlaces: [{ cid: '1', tipo: 'Interno', Titulo: 'Enlace', url: '/next.json' }],
  linkCid: '1',
  cidLinkShareGigas: '1',
  activated: 'Sí',
  desactivated: 'No',
  microError: 'Fallo',
  literalMicroError: 'Fallo',
  buttonTitle: 'Seguir',
  alertErrorTitle: 'Número',
  statusPending: 'Pendiente',
  incompatiblePlan: 'Tarifa',
  suspendedLine: 'Suspendida',
  errorLine: 'Desconocida',
  confirmDesactivateLineTitle: '¿Seguro?',
  alertMultipleLinesOkTitle: 'Todas',
  alertMultipleLinesKOTitle: 'Ninguna',
  literalKoOrderInProgress: 'Ocupada $1',
  alertErrorMicroTitle: 'Sin estados',
  literalGB: 'GB',
  literalCancelShareButton: 'Quitar',
  literalCancelShareMessageI: 'Quitas',
  literalCancelShareMessageII: 'GB al',
  literalConfirmTitleOK: 'Quitada',
  literalConfirmTitleKO: 'Sigue',
};

async function render(component: Type<unknown>, reply: Reply, says: 'yes' | 'no' = 'yes') {
  const block = await renderBlock(component, { module, says, customer: { lines } });
  await block.answer(reply);
  /** Answers what was sent with that code, and tells the bodies. */
  async function settle(code: number) {
    const bodies: object[] = [];
    await block.answer((request) => {
      bodies.push(request.request.body);
      request.flush({ error: { code } });
    });
    return bodies;
  }
  return { ...block, settle };
}

describe('the ways into data sharing', () => {
  it.each([
    [ShareGigasDashboardComponent, states([[1, 0, 1038]]), 'Sí'],
    [ShareGigasDashboardComponent, states([[2]]), 'No'],
    [ShareGigasDashboardComponent, states([], 9), 'Fallo'],
    [LinkShareGigasComponent, states([[0]]), 'Enlace'],
    [LinkShareGigasComponent, states([[5]]), ''],
    [LinkShareGigasComponent, 404, 'Enlace'],
  ])("go by the line's state (%#)", async (component, reply, shown) => {
    expect((await render(component, reply)).text()).toBe(shown);
  });
});

describe('the first step of a share', () => {
  it('offers the other lines that are on, and any valid number', async () => {
    const block = await render(ShareGigasStep1Component, states([[1], [0], [1], [1038]]));
    expect(block.text().match(/600 000 00\d/g)).toEqual(['600 000 003']);
    for (const typed of ['61122', '910 000 000']) {
      await type(block, typed);
      block.element.querySelector('form')!.dispatchEvent(new Event('submit'));
    }
    expect(block.alerts).toEqual(['Número']);
    expect(block.page.followLink).toHaveBeenCalledOnce();
  });

  it('remembers a share without an answer for its receiver alone, until one has been made', async () => {
    const block = await render(ShareGigasStep1Component, states([[1], [1], [1]]));
    const doubtsAbout = async (line: string) => {
      await block.tap(line);
      return TestBed.inject(NavigationProvider).readSharedNavParams(shareDoubtsParam)!;
    };
    (await doubtsAbout('600 000 002')).add('amount-step');
    expect((await doubtsAbout('600 000 003')).has('amount-step')).toBe(false);
    const again = await doubtsAbout('600 000 002');
    expect(again.has('amount-step')).toBe(true);
    const nextPage = new ChangeDoubts();
    nextPage.shareWith(again);
    nextPage.settle('amount-step');
    expect(again.has('amount-step')).toBe(false);
  });

  it.each([
    [0, 'Quitada', numberOf(1)],
    [0, 'Quitada', undefined],
    [9, 'Sigue', numberOf(1)],
  ])('lists a periodic share though the states failed, and cancels it (%#)', async (code, notice, calledNumber) => {
    const share = { callerNumber: numberOf(0), calledNumber, origin: 'S1', traffic: 1536 };
    const { text, tap, settle, alerts } = await render(ShareGigasPeriodicalStep1Component, (request) =>
      request.flush(request.request.urlWithParams.includes('periodica') ? { data: [share] } : states([], 9)),
    );
    expect(text()).toMatch(/Fallo.*1\.5GB/);
    await tap('Quitar');
    expect(await settle(code)).toEqual([
      {
        id: numberOf(0),
        externalId: '1000-1',
        orderItem: [{ productOffering: { name: 'CESION_PERIODICA', id: 'S1' } }],
      },
    ]);
    expect(alerts).toEqual([`Quitas 1.5GB al${calledNumber ? ' 600 000 002' : ''}`, notice]);
    expect(text().includes('1.5GB')).toBe(code !== 0);
  });
});

describe('the lines that take part', () => {
  const switchesOf = (element: HTMLElement) => [...element.querySelectorAll<HTMLInputElement>('[role=switch]')];
  const positionsOf = (element: HTMLElement) => switchesOf(element).map(({ checked }) => checked);

  it('tell why they have no switch', async () => {
    const { text, element } = await render(LinesManagementComponent, states([[1, 0], [1, 1038], [4, 2], []]));
    expect(positionsOf(element)).toEqual([false]);
    expect(text()).toMatch(/002\s?Pendiente.*003\s?Tarifa\s?Suspendida.*004\s?Desconocida/);
  });

  it.each([
    ['no', ['¿Seguro?'], 0],
    ['yes', ['¿Seguro?', `Ocupada ${numberOf(0)}`], 1],
  ] as const)('stay on after a "%s" that changed nothing', async (says, read, orders) => {
    const { element, fixture, settle, alerts } = await render(LinesManagementComponent, states([[1]]), says);
    switchesOf(element)[0]!.click();
    fixture.detectChanges();
    expect(await settle(515)).toMatchObject(Array(orders).fill({ orderItem: [{ action: 'BAJA' }] }));
    expect(alerts).toEqual(read);
    expect(positionsOf(element)).toEqual([true]);
  });

  it.each([
    [0, 'Todas', [true]],
    [518, 'Ninguna Ya hay otro pedido en marcha. Cuando termine, podrás hacer este.', [true, false, false]],
  ])('go on in one order, and are pending only if it was taken (%i)', async (code, notice, positions) => {
    const { element, tap, settle, alerts } = await render(LinesManagementComponent, states([[1], [0], [2], [0]]));
    await tap('Seguir');
    await tap('Seguir');
    const productCharacteristic = [{ value: numberOf(1) }, { value: numberOf(3) }];
    expect(await settle(code)).toMatchObject([{ orderItem: [{ action: 'ALTA', product: { productCharacteristic } }] }]);
    expect(alerts).toEqual([notice]);
    expect(positionsOf(element)).toEqual(positions);
  });

  it('close their page when none has a state', async () => {
    const { alerts, page } = await render(LinesManagementComponent, states([]));
    expect(alerts).toEqual(['Sin estados']);
    expect(page.leave).toHaveBeenCalledOnce();
  });
});
