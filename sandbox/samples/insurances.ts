/*
 * Samples of device insurance in three stages: the offer, the covers that can be taken out for
 * each device, and the devices already insured. The customer's phone appears both as insurable and
 * as insured, with the same IMEI from its instalments. The insured devices are stored twice, with
 * and without states, under names used only for copying.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, daysAgo, fullName, lineOf } from '../sample-ground';
import { characteristicsOf } from '../world/answers';
import { dashedDay } from '../world/dates';

const success = { code: 0, message: 'OK', description: 'Finalización con éxito' };
/**
 * The mobile line must have an instalment. With none, phone is undefined, and reading its IMEI
 * below throws while the module loads.
 */
const [phone] = lineOf('mobile').instalments ?? [];

/**
 * Turns the terms into named characteristics. They are amounts and days as text; the joining fee,
 * the penalty and the minimum stay are the same for every cover.
 */
const cover = (
  type: string,
  coverId: string,
  terms: Record<'replacement' | 'repair' | 'fee' | 'daysLeft', string>,
) => ({
  type,
  id: coverId,
  product: {
    productCharacteristic: characteristicsOf({
      importeReemplazo: terms.replacement,
      importeReparacion: terms.repair,
      importeCuotaAlta: '0.00',
      importePrima: terms.fee,
      'Importe de penalización': '11.00',
      duracionPermanencia: '6',
      diasRestantes: terms.daysLeft,
    }),
  },
});

const insurable = (deviceId: string, orderItem: object[]) => ({
  id: deviceId,
  orderItem,
  geographicAddress: { wzqAddressExternalId: [], geographicSubAddress: [] },
});

/**
 * What the two covers of the phone have in common. The fee is left out because it is the one term
 * that differs: 3.00 for the screen, 4.00 for the global cover.
 */
const phoneTerms = { replacement: '40.00', repair: '20.00', daysLeft: '90' };
const insurableDevices = [
  insurable(phone.imei, [
    cover('Pantalla', '15', { ...phoneTerms, fee: '3.00' }),
    cover('Global', '10', { ...phoneTerms, fee: '4.00' }),
  ]),
  insurable('7C41E09A5B3D268', [
    cover('Multimedia Global', '22', { replacement: '0.00', repair: '0.00', fee: '6.00', daysLeft: '30' }),
  ]),
];

/**
 * Serves as activation date, status date and start of the promotion, so the three agree.
 */
const since = dashedDay(daysAgo(10));

/**
 * The device is described by characteristics, as in a cover, but under other names and with
 * amounts of one decimal. An empty list of alterations means no promotion.
 */
const insured = (imei: string, device: string, replacement: string, orderItemPriceAlteration: object[]) => ({
  id: imei,
  product: {
    id: '9',
    '@type': 'Cobertura Total',
    productCharacteristic: characteristicsOf({
      marcaModeloColor: device,
      titular: fullName,
      cuotaMensual: '15.5',
      fechaActivacion: since,
      fechaEstado: since,
      importeFranquiciaReemplazo: replacement,
      importeFranquiciaReparacion: '60.0',
      importePenalizacion: '0.0',
    }),
  },
  orderItemPrice: { orderItemPriceAlteration },
});

/**
 * The period sits in fields with other names: unitOfMeasure holds the start and
 * recurringChargePeriod the end. From 10 days back to 21 days ahead makes 31 days.
 */
const firstMonthFree = {
  name: 'Descuento promocional 100% primer mes',
  description: '12571',
  unitOfMeasure: since,
  recurringChargePeriod: dashedDay(daysAgo(-21)),
  applicationDuration: 1,
  priority: 100,
};

const insuredDevices = [
  insured(phone.imei, phone.device, '120.0', [firstMonthFree]),
  insured('356789012345686', 'Nébula A2 64 GB', '60.0', []),
];
/**
 * Matched to the insured devices by position, the phone being "ACEPTADO". A third device would
 * need a third state here, or its state would be undefined and drop out of the JSON.
 */
const states = ['ACEPTADO', 'PENDIENTE'];
const withStates = insuredDevices.map((item, index) => ({ ...item, state: states[index], action: '' }));

/**
 * Each key becomes the name of a price in the offer, so renaming one changes the sample. The
 * amounts are numbers here, unlike the text in the covers.
 */
const prices = {
  cuotaAlta: 0,
  importePrima: 6,
  importeFranquiciaReemplazo: 0,
  importeFranquiciaReparacion: 0,
  penalizacion: 11,
};

/**
 * The five prices become five entries, each with the same amount with and without tax.
 */
const offer = {
  productSpecification: { wzqProductNumber: '8', id: 'idCluster' },
  productOfferingPrice: [
    {
      name: 'Global',
      description: 'Multimedia Global',
      recurringChargePeriod: '6',
      price: Object.entries(prices).map(([wzqTaxRateName, euros]) => ({
        taxIncludedAmount: euros,
        dutyFreeAmount: euros,
        wzqTaxRateName,
      })),
      productOfferingPriceAlteration: [
        {
          name: 'Primer mes gratis Seguro Multimedia Global',
          validFor: { startDateTime: '26/03/2022 00:01', endDateTime: null },
          priceType: 'Descuento seguro',
          recurringChargePeriod: '1',
          price: { percentage: 100 },
        },
      ],
    },
  ],
};

/**
 * Insurable devices are listed directly as product orders, whereas insured ones are the items of a
 * single order.
 */
export const samples: Samples = {
  [`${id.PRODUCT_OFFERING_SERVICE_ID}Get`]: { productOffering: [offer], error: null },
  [`${id.PRODUCT_ORDERING_SERVICE_ID}getContract`]: { productOrder: insurableDevices, error: success },
  // No request has these two names: copy one over "getContract" to see devices that are insured.
  [`${id.PRODUCT_ORDERING_SERVICE_ID}getInsured`]: { productOrder: [{ orderItem: withStates }], error: success },
  [`${id.PRODUCT_ORDERING_SERVICE_ID}getInsuredWithoutStates`]: {
    productOrder: [{ orderItem: insuredDevices }],
    error: success,
  },
};
