import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { ProductSpecificationModel } from '@app/domain/products/catalogue/product-specification.model';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { give } from '@app/shell/navigation/nav-param';
import { productJson, useCatalogue } from '@testing/catalogue';
import { SampleCustomer, serviceIdOf, useCustomerView } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { ListContractServicesAgrupations } from '../list-contract-services-agrupations/list-contract-services-agrupations.component';
import { ListProductContractComponent } from '../list-contract-services/list-contract-services.component';
import { offeredAddOnsParam } from './offered-add-ons';

const addOn = (id: string, name: string, AGRUPACION?: string) => ({
  ...productJson(id, name, AGRUPACION ? { AGRUPACION } : {}),
  wzqContractible: 'SI',
  wzqTypeService: 'móvil',
});

const catalogue = [
  addOn('C_1', 'Suelto'),
  addOn('C_2', 'Diario'),
  addOn('C_3', 'Semanal'),
  addOn('C_4', 'Cinco', 'Bonos Datos'),
  addOn('C_5', 'Diez', 'Bonos Datos'),
  addOn('C_6', 'Huérfano', 'Otro'),
  addOn('C_70', 'Identifica'),
  addOn('C_7', 'Parecido'),
  addOn('C_8', 'Incompatible'),
];

const module = {
  literalMicroError: 'Ha fallado',
  idProductosMovil: 'C_1,C_2,C_3,C_4,C_6,C_70,C_7,C_8,C_404',
  idAgrupacionMovil: 'Bonos Datos',
  bonos_datos_titulo: 'Datos',
  idBrivonaPorUKDiario: 'C_2',
  idBrivonaPorUKSemanal: 'C_3',
  idIdentificacionLlamadas: 'C_71,C_70',
  idIdentificacionLlamadas1: 'C_70',
};

const having = (...components: string[]): SampleCustomer => ({
  lines: [{ kind: 'mobile', number: '600000001', components }],
});
const before = () => useCatalogue(catalogue);
const productOrder = [...'1234567'].map((id) => ({ id }));

describe('the list of add-ons', () => {
  it.each([
    [[], 'Diario Semanal Suelto Datos Huérfano Identifica Parecido'],
    [['C_1', 'C_3', 'C_4', 'C_71'], 'Huérfano Parecido Datos'],
    [['C_2', 'C_4', 'C_5', 'C_70'], 'Suelto Huérfano Parecido'],
  ])('for a line with %j offers %s', async (components, expected) => {
    const customer = having(...components);
    const { answer, text } = await renderBlock(ListProductContractComponent, { module, customer, before });
    await answer({ productOrder, error: { code: 0 } });
    expect(text()).toBe(expected);
  });

  it.each([
    [{ productOrder: [{}, ...productOrder] }, 'Diario Semanal Suelto'],
    [{ productOrder, error: { code: 303 } }, 'Diario Semanal Suelto'],
    [{ error: { code: 303 } }, 'Identifica'],
    [{ productOrder, error: { code: 500 } }, 'Ha fallado'],
  ])('answered with %j shows %s', async (compatible, expected) => {
    const { answer, text } = await renderBlock(ListProductContractComponent, { module, customer: having(), before });
    await answer(compatible);
    expect(text()).toMatch(new RegExp(`^${expected}`));
  });
});

describe('the groups of add-ons', () => {
  async function show(serviceId: string) {
    const lista = [
      addOn('C_11', 'Uno', 'Bonos Datos'),
      addOn('C_12', 'Otro', 'Bonos Datos'),
      catalogue[3],
      addOn('C_13', 'Sin título', 'De la lista'),
      addOn('C_14', 'Sin grupo'),
    ].map((json) => new ProductSpecificationModel(json));
    const offered = { serviceId, lista, alternatives: [['C_11', 'C_12']], select: 'bonos_datos' };
    const params = [give(offeredAddOnsParam, offered)];
    const block = await renderBlock(ListContractServicesAgrupations, {
      module,
      customer: having('C_5'),
      before,
      params,
    });
    await block.answer({});
    return block;
  }

  it('drop what was contracted meanwhile, with its alternatives', async () => {
    const { text, page, answer } = await show(serviceIdOf(0));
    expect(text()).toBe('Datos Uno Otro Cinco De la lista Sin título');
    useCustomerView(having('C_11'));
    page.enter();
    await answer({});
    expect(text()).toBe('Datos Cinco De la lista Sin título');
  });

  it('stay as they were folded, but after an order only the one of the tapped add-on is open', async () => {
    const { element, page, answer, tap } = await show(serviceIdOf(0));
    const groups = () => [...element.querySelectorAll('details')];
    const areOpen = () => groups().map(({ open }) => open);
    groups()[1].open = true;
    await tap('Sin título');
    page.enter();
    await answer({});
    expect(areOpen()).toEqual([true, true]);
    TestBed.inject(ChangesUnderWay).made++;
    page.enter();
    await answer({});
    expect(areOpen()).toEqual([false, true]);
  });

  it('ignore a list that was made for another line', async () => {
    expect((await show('S_otra')).text()).toBe('Datos Cinco');
  });
});
