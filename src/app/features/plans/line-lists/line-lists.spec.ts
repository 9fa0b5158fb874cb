import { Type, inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { ProductCatalogProvider } from '@app/domain/products/catalogue/product-catalog.provider';
import { productJson, useCatalogue } from '@testing/catalogue';
import { SampleLine } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { MyBoardBandComponent } from './my-broad-band/my-broad-band.component';
import { MyLandLinesComponent } from './my-land-lines/my-land-lines.component';
import { MyMobileLinesComponent } from './my-mobile-lines/my-mobile-lines.component';
import { MyTvServicesComponent } from './my-tv-services/my-tv-services.component';

const link = (cid: string, Titulo = cid, more = {}) => ({ cid, Titulo, tipo: 'Interno', url: `/${cid}.json`, ...more });
const module = {
  Enlaces: [
    link('line', 'Mi línea', { Event: { category: 'c', action: 'a', label: '$1TV' } }),
    ...['Sola', 'Juntas', 'Velocidad', 'Marca'].map((cid) => link(cid)),
    link('group', '<i $class>Grupo</i>'),
  ],
  cidCmsLinkMyLine: 'line',
  literalSingleMobileLines: 'Tu móvil',
  literalMultipleMobileLines: 'Tus móviles',
  literalSingleLandLines: 'Tu fijo',
  literalEndDate: 'Baja',
  literalEndDate2: 'Se va',
  literalButtonEndDate: 'el',
  literalMoreInfo: 'Ver',
  arrayProductsToShowLinkMonolineAdditionalLine: 'C_10,C_20,C_unknown',
  arrayProductsToShowLinkMultiline: 'C_20',
  cidLinkMonolinea: 'Sola',
  cidLinkMultilinea: 'Juntas',
  arrayProdsToShowLinkLandLines: 'P_1,P_804',
  cidLinkLandLines: 'Velocidad',
  literalTitleTv: 'Tele',
  idServicioTamsetTv: 'Servicio Tamsel TV',
  cidLinkContrata: 'Marca',
  cidLinkContrataQTV: 'group',
};
const allLines: SampleLine[] = [
  { kind: 'mobile', number: '600000001', components: ['C_10'] },
  { kind: 'mobile', number: '600000002', components: ['C_20'] },
  { kind: 'mobile', number: '600000003', components: ['C_unknown'] },
  { kind: 'landline', number: '910000001' },
  { kind: 'tvBriv', number: '910000001' },
  { kind: 'tv', number: '910000001', components: ['C_tv'] },
];
const leaveOf = (number: string) => ({
  interactions: [{ id: 'B', endDate: '01-02-2031', telephoneNumber: [{ number }] }],
});

const products = [
  productJson('C_10', '', { UMBRALDATOS: '10 GB', UMBRALLLAMADAS: '100 min' }),
  productJson('C_20'),
  productJson('P_804', '', { VELOCIDAD: '600 Mb' }),
  productJson('C_tv', 'Cine', { AGRUPACION: 'canales-tv' }),
];

async function render<T>(component: Type<T>, own = {}, lines = allLines) {
  const block = await renderBlock(component, {
    module: { ...module, ...own },
    customer: { lines },
    before: () => useCatalogue(products),
  });
  await new Promise((resolve) => setTimeout(resolve));
  await block.fixture.whenStable();
  return block;
}

describe('the lists of lines', () => {
  it('wait some seconds for the catalogue; what comes later moves nothing', async () => {
    vi.useFakeTimers({ shouldAdvanceTime: true });
    onTestFinished(() => void vi.useRealTimers());
    let arrive = (): void => undefined;
    const catalogue = new Promise<void>((resolve) => (arrive = resolve));
    const { text, element, fixture, page } = await renderBlock(MyMobileLinesComponent, {
      module,
      customer: { lines: allLines },
      before: () => vi.spyOn(inject(ProductCatalogProvider), 'getData').mockReturnValue(catalogue),
    });
    expect(text()).toBe('');
    await vi.advanceTimersByTimeAsync(5000);
    await fixture.whenStable();
    expect(text()).toBe('Tus móviles 600 000 001 600 000 002 600 000 003');
    expect(element.querySelectorAll('.keeps-room')).toHaveLength(3);

    useCatalogue(products);
    arrive();
    await vi.advanceTimersByTimeAsync(10);
    expect(text()).toBe('Tus móviles 600 000 001 10 GB. 100 min. 600 000 002 600 000 003');
    page.enter();
    await vi.advanceTimersByTimeAsync(10);
    expect(text()).toContain('Sola 600 000 001. Ver');
  });

  it("keep the lines where the customer's data can't be read again, and their leaves", async () => {
    const { text, answer, page } = await render(MyMobileLinesComponent);
    await answer(leaveOf('600000002'));
    const before = text();
    vi.spyOn(TestBed.inject(CustomerViewProvider), 'getData').mockRejectedValue(undefined);
    page.enter();
    await answer(leaveOf('600000002'));
    expect(text()).toBe(before);
    expect(text()).toContain('01-02-2031');
  });

  it('shows the mobiles before their leave dates are known, and a date then takes the place of the offer', async () => {
    const { text, answer } = await render(MyMobileLinesComponent);
    expect(text()).toBe(
      'Tus móviles 600 000 001 10 GB. 100 min. Sola 600 000 001. Ver 600 000 002 Juntas 600 000 002. Ver 600 000 003',
    );
    await answer(leaveOf('600000002'));
    expect(text()).toContain('600 000 002 Baja el 01-02-2031 600 000 003');
  });

  it('offers no change when the editor wrote any text for its flag', async () => {
    const { text } = await render(MyMobileLinesComponent, { showChangeRate: 'true' });
    expect(text()).not.toContain('Ver');
  });

  it('makes the tapped line active before its page opens, and hands over its rate and no other', async () => {
    const { tap, page } = await render(MyMobileLinesComponent);
    const opened: string[] = [];
    page.followLink.mockImplementation(async ({ title }) =>
      opened.push(`${title} ${TestBed.inject(ActiveUserProvider).getPhoneNumber()}`),
    );
    const rateId = () => TestBed.inject(NavigationProvider).readSharedNavParams('rateId');
    await tap('Juntas');
    expect(rateId()).toBe('20');
    await tap('600 000 003');
    expect(rateId()).toBeFalsy();
    expect(opened).toEqual(['Juntas 600000002', 'Mi línea 600000003']);
  });

  it('keeps the line of the page that is opening when another row is tapped', async () => {
    const { tap, page } = await render(MyMobileLinesComponent);
    page.followLink.mockReturnValue(new Promise(() => undefined));
    await tap('600 000 002');
    await tap('600 000 003');
    expect(TestBed.inject(ActiveUserProvider).getPhoneNumber()).toBe('600000002');
  });

  it('shows exactly the lines that another block gives it', async () => {
    const { fixture, text } = await render(MyMobileLinesComponent);
    fixture.componentRef.setInput(
      'lineServices',
      TestBed.inject(CustomerViewProvider).getAppMobileLineServices().slice(2),
    );
    await fixture.whenStable();
    expect(text()).toBe('Tu móvil 600 000 003');
  });

  it('draws a long list to its end, the first rows first', async () => {
    const lines = Array.from({ length: 40 }, (_, index): SampleLine => ({
      kind: 'mobile',
      number: `6000001${index + 10}`,
    }));
    const { element, fixture } = await render(MyMobileLinesComponent, {}, lines);
    const showOnly = (services: unknown) => {
      fixture.componentRef.setInput('lineServices', services);
      fixture.detectChanges();
    };
    // Drawn anew and counted without a wait: on a busy machine, all portions may come during one.
    showOnly([]);
    showOnly(undefined);
    const count = () => element.querySelectorAll('li').length;
    expect(count()).toBeGreaterThan(0);
    expect(count()).toBeLessThan(40);
    await vi.waitFor(() => expect(count()).toBe(40), 15_000);
  });

  it('offers a landline the change of its package, unless it is leaving', async () => {
    const { text, answer } = await render(MyLandLinesComponent);
    expect(text()).toBe('Tu fijo 910 000 001 600 Mb. Velocidad 910 000 001. Ver');
    await answer(leaveOf('910000001'));
    expect(text()).toBe('Tu fijo 910 000 001 600 Mb. Se va Baja 01-02-2031');
  });

  it('gives each kind of television its own offer and its letter in the analytics', async () => {
    const { text, element, page } = await render(MyTvServicesComponent);
    expect(text()).toBe('Tele Cine. Grupo Ver Tele Marca Ver');
    for (const row of element.querySelectorAll<HTMLElement>('[line-row]')) {
      row.click();
      await new Promise((resolve) => setTimeout(resolve));
    }
    expect(page.followLink.mock.calls.map(([{ eventAnalytic }]) => eventAnalytic.label)).toEqual(['QTV', 'BTV']);
  });

  it('tells the televisions of two homes apart by their landlines', async () => {
    const { text } = await render(MyTvServicesComponent, {}, [
      { kind: 'tv', number: '910000001' },
      { kind: 'tv', number: '910000002' },
    ]);
    expect(text()).toBe('Tele910 000 001 Grupo 910 000 001. Ver Tele910 000 002 Grupo 910 000 002. Ver');
  });

  it('draws nothing without lines of its kind', async () => {
    const { element } = await render(MyBoardBandComponent, { Titulo: 'Tu fibra' });
    expect(element.children).toHaveLength(0);
  });
});
