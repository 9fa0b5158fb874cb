import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { CmsProfile } from '@app/shell/session/line-profile';
import { environment } from '@env';
import { productJson, useCatalogue } from '@testing/catalogue';
import { ProductCatalogProvider } from './product-catalog.provider';
import { ProductSpecificationListModel } from './product-specification.model';

const idsOf = (products: readonly { id: string }[]) => products.map(({ id }) => id);
const textsOf = (descriptions: { planValue: string }[]) => descriptions.map(({ planValue }) => planValue);
const extra = (id: string, wzqTypeService: string, groups: string[], wzqContractible = 'SI') => ({
  ...productJson(id, '', { AGRUPACION: groups }),
  wzqTypeService,
  wzqContractible,
});

describe('questions to the catalogue', () => {
  let catalogue: ProductCatalogProvider;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideHttpClient()] });
    useCatalogue([
      productJson('C_mobile', '', { UMBRALLLAMADAS: '600 min', UMBRALDATOS: ['20 GB', '21 GB'] }),
      productJson('C_data', '', { UMBRALDATOS: '5 GB', VISIBLE: 'si' }),
      productJson('C_calls', '', { UMBRALLLAMADAS: 'A fijos', VISIBLE: 'NO', DESACTIVABLE: 'SI' }),
      productJson('P_fibre', '', { VELOCIDAD: '600 Mb' }),
      {
        ...productJson('C_7', 'Cine', { AGRUPACION: ['ocio', 'canales-tv'] }),
        attachment: [{ id: 'DISP_1', wzqDownloadUrl: 'cine.png' }],
      },
      extra('C_plain', 'movil', ['viajes', 'datos']),
      extra('C_accent', 'Móvil', ['VIAJES']),
      extra('C_withdrawn', 'móvil', [], 'si'),
      extra('C_home', 'fijo', []),
    ]);
    catalogue = TestBed.inject(ProductCatalogProvider);
  });

  it.each([
    [
      ['C_calls', 'C_mobile', 'C_data'],
      ['20 GB', '600 min'],
    ],
    [['C_data'], ['5 GB', '']],
    [['C_calls', 'C_unknown'], []],
  ])('describes the first mobile plan among %j, data before calls', (ids, texts) => {
    expect(textsOf(catalogue.getMobileLinePlanDescription(ids))).toEqual(texts);
  });

  it.each([
    ['P_fibre', ['C_mobile', 'C_calls'], ['600 Mb', 'A fijos']],
    ['P_unknown', ['C_calls'], ['A fijos']],
    ['P_fibre', ['C_mobile'], ['600 Mb']],
  ])('describes the landline of %s with %j', (packet, ids, texts) => {
    expect(textsOf(catalogue.getLandLinePlanDescription(packet, ids))).toEqual(texts);
  });

  it('knows packs of channels, and their logos by either form of their id', () => {
    expect(textsOf(catalogue.getTvPlanDescriptions(['C_plain', 'C_7', 'C_unknown']))).toEqual(['Cine']);
    const logo = `${environment.env.urlCmsZaru}cine.png`;
    expect(['7', 'C_7', 'C_data'].map((id) => catalogue.getChannelLogo(id))).toEqual([logo, logo, '']);
  });

  it('lists what a kind of line can contract, and each product of some groups once', () => {
    const forMobiles = catalogue.getContractibleProducts(CmsProfile.MOBILE);
    expect(idsOf(forMobiles)).toEqual(['C_accent', 'C_plain']);
    expect(idsOf(catalogue.getContractibleProducts(CmsProfile.BROADBAND))).toEqual(['C_home']);
    const inGroups = (...groups: string[]) =>
      idsOf(catalogue.getProductsContractiblesByCharacteristic(forMobiles, 'AGRUPACION', groups));
    expect(inGroups('viajes', 'datos')).toEqual(['C_accent', 'C_plain']);
    expect(inGroups('datos')).toEqual(['C_plain']);
  });

  it('tells what a customer sees and may switch off', () => {
    const ids = ['C_calls', 'C_data', 'C_unknown'];
    expect(catalogue.getIdProductVisibles(ids)).toEqual(['C_data']);
    expect(ids.filter((id) => catalogue.isDisableProduct(id))).toEqual(['C_calls']);
  });

  it('sorts a list by what its products are marked with', () => {
    const list = new ProductSpecificationListModel([
      productJson('seen', '', { VISIBLE: 'si', DESACTIVABLE: 'NO' }),
      productJson('hidden', '', { VISIBLE: 'NO', DESACTIVABLE: 'SI' }),
      productJson('plain', ''),
    ]);
    const some = ['seen', 'plain'].map((id) => list.getProductByProductSpecificationId(id));
    expect(idsOf(list.getProductsVisiblesByWzqTypeServices())).toEqual(['seen']);
    expect(idsOf(list.allDisableProducts())).toEqual(['hidden']);
    expect(list.getProductsDisablesP(some)).toEqual([]);
    expect(idsOf(list.filterProductsByCharacteristic('DESACTIVABLE', some))).toEqual(['seen']);
  });

  it('sorts the items of an order for television by their subcategory', () => {
    const item = (id: string, kind: string, type = 'SUBCATEGORIA') => ({
      id,
      productSpecificationRelationship: [{ type, id: kind }],
    });
    const list = new ProductSpecificationListModel([
      item('1', 'Canal Principal'),
      item('2', 'Canal Secundario'),
      item('3', 'Canal Secundario', 'EXCLUYE'),
      item('4', 'Descodificador'),
    ]);
    expect(idsOf(list.getAllBasicPacks())).toEqual(['1']);
    expect(idsOf(list.getAllExtraPacks())).toEqual(['2']);
    expect([list.getDecoderPack()?.id, list.getShippingCosts()]).toEqual(['4', undefined]);
  });
});
