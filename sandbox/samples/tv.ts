import * as id from '../../src/app/shell/http/resource-paths';
import { Samples, customer, daysAgo, email, landline } from '../sample-ground';
import { characteristicsOf } from '../world/answers';

const characteristics = (values: Record<string, string | null>) =>
  characteristicsOf(values).map((pair) => ({ ...pair, isInstalledPublicKey: null, publicKey: [] }));

const staying = { enBaja: 'false', fechaBajaPlanificada: null };

const service = {
  id: '3272',
  status: 'CONTRATADO',
  wzqProductType: 'ServicioBTV',
  productCharacteristic: characteristics({ puedeDarDeBaja: 'true', ...staying, importePenalizacionTotal: '0.0' }),
};

const channel = (channelId: string, name: string, about: string, price: string, isBasic: boolean) => ({
  id: channelId,
  name,
  description: `<p>${about}</p>`,
  status: 'Contratado',
  wzqProductType: 'Canal',
  productCharacteristic: characteristics({
    isBajaInmediata: 'false',
    isBasico: String(isBasic),
    precioBaseCanal: price,
    precioConDescuento: price,
    ...staying,
    idSubvencion: `SUB${channelId}`,
  }),
});

const SUBSCRIPTION_ID = '2026012800000035000401';
const subscribed = daysAgo(3).toISOString();

const parties = [
  { id: 'RESIDENCIAL', name: 'Marca' },
  { id: email, name: 'EMAIL' },
  { id: customer.document, name: 'NIF' },
  { id: 'Brivona', name: 'Tipo_Cliente' },
  { id: landline, name: 'MSISDN_PRINCIPAL', validFor: { startDateTime: subscribed } },
];

const subscription = (offeringId: string, name: string, categoryId: string, address: string) => ({
  id: SUBSCRIPTION_ID,
  href: `/productInventory/v1/product/${SUBSCRIPTION_ID}`,
  description: `Oferta de ${name}`,
  isBundle: true,
  isCustomerVisible: true,
  name,
  startDate: subscribed,
  status: 'pendingActive',
  productOffering: { id: offeringId, href: `/productCatalogManagement/v1/productOffering/${offeringId}`, name },
  characteristic: characteristicsOf({ 'category.id': categoryId, 'category.name': 'DAZN', redirection_url: address }),
  relatedParty: parties.map((party) => ({ ...party, role: 'customer' })),
  productPrice: [
    {
      id: offeringId,
      name,
      description: `Cuota mensual de ${name}`,
      priceType: 'recurring',
      recurringChargePeriod: 'monthly',
      unitOfMeasure: 'EUR',
      price: { taxIncludedAmount: { value: '0.0', unit: 'EUR' } },
    },
  ],
  productOrder: [],
});

export const samples: Samples = {
  [id.PRODUCT_INVENTORY_SERVICE_ID]: {
    product: [
      service,
      channel('4402', 'Brivona TV Esencial', 'Los canales de siempre, para toda la casa.', '4.95', true),
      channel('5102', 'Pack Documentales', 'Naturaleza, historia y ciencia.', '5.0', false),
    ],
    error: { code: 0, message: 'OK', description: 'Finalizacion con exito.' },
  },
  [id.TESSARON_PRODUCT_INVENTORY_ID]: [
    subscription('1.2.3.1', 'DAZN Básico', '1.2.3', 'https://deportes.plataforma.test/activar'),
    subscription('1.2.1.2', 'Netflix Estándar', '1.2.1', 'https://series.plataforma.test/activar'),
  ],
};
