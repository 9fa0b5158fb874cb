/*
 * Lists one row for each of six resources about products: its label, its service id, a call that
 * loads it, a function that reads one value and the value expected. The reader either takes what
 * the call resolved with, as for the rates, or asks the provider again, as for the price list,
 * whose `getData` resolves with nothing. `trySamples` gets the whole table.
 */
import * as id from '@app/shell/http/resource-paths';
import { get, row, trySamples } from '@testing/sample-mode';
import { ProductCatalogProvider } from './catalogue/product-catalog.provider';
import { DeviceCatalogProvider } from './devices/device-catalog.provider';
import { ProductInventoryMngProvider } from './inventory/product-inventory-mng.provider';
import { ProductOfferingProvider } from './offerings/product-offering.provider';
import { ProductOfferingRatesGetDataProvider } from './rates/product-offering-rates.provider';
import { ProductSpecificationProvider } from './specification-view/product-specification.provider';

/**
 * Ids such as `C_4101` and `3001` and the expected values belong to the stored samples, so a
 * changed sample may need its row changed with it. The calls are wrapped in functions, so building
 * the table injects nothing.
 */
const rows = [
  row(
    'the catalogue',
    id.PRODUCT_SPECIFICATION_SERVICE_ID,
    () => get(ProductCatalogProvider).getData(),
    () => get(ProductCatalogProvider).checkProductCatalogByCvProduct('C_4101'),
    true,
  ),
  row(
    'the price list',
    id.PRODUCT_OFFERING_SERVICE_ID,
    () => get(ProductOfferingProvider).getData(),
    () => get(ProductOfferingProvider).getPriceById('C_4101'),
    14.9,
  ),
  row(
    'the TV packs',
    id.PRODUCT_SPECIFICATION_V2_SERVICE_ID,
    () => get(ProductSpecificationProvider).getData('4201', '4201', '4201', 'BTV'),
    ({ productSpecification }) => productSpecification.getAllExtraPacks().length > 0,
    true,
  ),
  row(
    'the rates',
    id.PRODUCT_OFFERING_RATES_SERVICE_ID,
    () =>
      get(ProductOfferingRatesGetDataProvider).getData({
        individualPublicId: '12345678Z',
        category: '',
        commercialAction: 'cambioTarifa',
      }),
    ({ productRates }) => productRates.getAllProductOfferingRateModel().length > 0,
    true,
  ),
  row(
    'an installed line',
    id.PRODUCT_INVENTORY_MNG_PROVISIOM_ID,
    () => get(ProductInventoryMngProvider).getData('910100100', '1'),
    (records) => records.getAllActiveProductsInventories().length,
    1,
  ),
  row(
    'a device on sale',
    id.DEVICE_CATALOG_ID,
    () => get(DeviceCatalogProvider).getData('', '', '3001'),
    (devices) => devices?.getRootDevicesCatalog()?.deviceSpecification[0].id,
    '3001',
  ),
];

describe('the stored samples of the catalogue', () => trySamples(rows));
