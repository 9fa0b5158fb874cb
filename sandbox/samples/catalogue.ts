import * as id from '../../src/app/shell/http/resource-paths';
import { deviceEntry, plainAnswers } from '../resources/catalogue';
import { Samples, customer, landline, lineOf, mobile } from '../sample-ground';
import { lightOfferings, lightSpecifications, planSheet } from '../world/catalogue';
import { provisionRecords } from '../world/inventory';

/** The landline's tariff, package and promotion have one and the same id. */
const tvPacks = id.PRODUCT_SPECIFICATION_V2_SERVICE_ID + lineOf('landline').plan.id.repeat(3);

export const samples: Samples = {
  // Outside sample mode too: the app falls back on it when the catalogue doesn't answer.
  [id.PRODUCT_SPECIFICATION_SERVICE_ID]: lightSpecifications(),
  [id.PRODUCT_OFFERING_SERVICE_ID]: lightOfferings(),
  [id.PLAN_DETAIL_API_SERVICE_ID]: planSheet(`C_${lineOf('mobile').plan.id}`) ?? {},
  [`${id.PRODUCT_OFFERING_RATES_SERVICE_ID}Get`]: plainAnswers.rates(customer, { msisdn: mobile }),
  [`${tvPacks}BTV`]: plainAnswers.tvSpecifications(customer, { tvType: 'BTV' }),
  [`${tvPacks}QTV`]: plainAnswers.tvSpecifications(customer, { tvType: 'QTV' }),
  [id.PRODUCT_INVENTORY_MNG_PROVISIOM_ID]: provisionRecords(customer, landline),
  [id.DEVICE_CATALOG_ID]: [deviceEntry('3001')],
};
