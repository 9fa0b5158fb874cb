import { characteristicsOf } from './answers';
import { Account, Address, Customer, dashedDocument, isInArrears, Line, LineKind } from './customer';
import { isoDay, isoTime } from './dates';
import { dwellingOf } from './dwellings';
import { saleIdOf } from './instalments';
import { simOf } from './sim';
import { findBuilding } from './streets';

interface Product {
  id: string;
  wzqProductType: string;
  name: string;
  [key: string]: unknown;
}

const services: Record<LineKind, { offering: string; name: string; number: string }> = {
  mobile: { offering: 'S_422', name: 'Línea móvil', number: 'TELEFONO_MOVIL' },
  landline: { offering: 'S_1437', name: 'Línea fija', number: 'TELEFONO_FIJO' },
  broadband: { offering: 'S_3348', name: 'Fibra', number: 'TELEFONO_FIJO' },
  tv: { offering: 'S_1922', name: 'Servicio Tamsel TV', number: 'TELEFONO_FIJO' },
  tvBriv: { offering: 'S_3272', name: 'Servicio Brivona TV', number: 'TELEFONO_FIJO' },
};

const price = (amount: number) => ({
  name: 'Cuota mensual',
  priceType: 'recurring',
  recurringChargePeriod: 'mes',
  price: { taxIncludedAmount: amount, currencyCode: 'EUR', dutyFreeAmount: +(amount / 1.21).toFixed(2), taxRate: 21 },
});

const containedIn = (id: string) => ({ type: 'isContainedIn', product: { id } });

/** What the ids of a line's products end in. */
export const productKeyOf = (line: Line, index: number): string =>
  `${String(index + 1).padStart(3, '0')}${line.kind.toUpperCase()}`;

function oneLine({ streetType, streetName, streetNr, floorNumber, apartmentNumber = '', postCode, city }: Address) {
  const flat = floorNumber && `PLANTA ${floorNumber} ${apartmentNumber}`.trim();
  return [`${streetType} ${streetName} Nº ${streetNr}`, flat, `${postCode} ${city}`].filter(Boolean).join(', ');
}

/** An address with the code of its dwelling, where the street register knows the building. */
function placeOf(address: Address) {
  const building = findBuilding(address);
  const gescal = building && dwellingOf(building, { planta: address.floorNumber?.padStart(3, '0') ?? '' }).gescal37;
  return { ...address, ...(gescal && { externalIdentifier: [{ name: 'GESCAL37', value: gescal }] }) };
}

/** A line as the products that make it: contract, offer, package, tariff, service, and the extras on it. */
function productsOf(line: Line, index: number, address: Address): Product[] {
  const key = productKeyOf(line, index);
  const service = services[line.kind];
  const isInstalled = line.kind === 'landline' || line.kind === 'broadband';
  const ids = { contract: `CON_${key}`, offer: `O_${key}`, packet: `P_${key}`, plan: `T_${key}`, service: `S_${key}` };
  const startDate = isoDay(line.since);
  const common = { status: 'Activo', isCustomerVisible: true, startDate };
  const component = (offering: string, name: string, more: object = {}): Product => ({
    ...common,
    id: `C_${key}_${offering.slice(2)}`,
    wzqProductType: 'Componente',
    name,
    productOffering: { id: offering, name },
    productRelationship: [containedIn(ids.service)],
    ...more,
  });
  const sim = simOf(line);
  return [
    {
      ...common,
      id: ids.contract,
      wzqProductType: 'Contrato',
      name: `Contrato ${line.plan.name}`,
      agreement: [{ id: `AG_${key}`, description: 'Permanencia de instalación', wzqDuration: 12, type: 'Permanencia' }],
    },
    {
      ...common,
      id: ids.offer,
      wzqProductType: 'Oferta',
      name: line.plan.name,
      productOffering: { id: `O_${line.plan.id}`, name: line.plan.name },
      productRelationship: [containedIn(ids.contract)],
    },
    {
      ...common,
      id: ids.packet,
      wzqProductType: 'Paquete',
      name: `Paquete ${line.plan.name}`,
      billingAccount: { id: line.account, idKenan: line.account },
      productOffering: { id: `P_${line.plan.id}`, name: line.plan.name },
      productCharacteristic: line.technology
        ? [
            { name: 'TECNOLOGIA', value: line.technology },
            { name: 'TIPOLOGIA_PAQUETE', value: `PAQ_${line.technology}` },
          ]
        : [],
      productRelationship: [containedIn(ids.contract), { type: 'ReliesOn', product: { id: ids.offer } }],
    },
    {
      ...common,
      id: ids.plan,
      wzqProductType: 'Tarifa',
      name: line.plan.name,
      productOffering: { id: `T_${line.plan.id}`, name: line.plan.name },
      productPrice: price(line.plan.price),
      productRelationship: [containedIn(ids.packet)],
    },
    {
      ...common,
      id: ids.service,
      wzqProductType: 'Servicio',
      name: service.name,
      productOffering: { id: service.offering, name: service.name },
      productCharacteristic: [
        { name: service.number, value: line.number },
        ...(isInstalled ? [{ name: 'DIR_INSTALACION', value: oneLine(address) }] : []),
      ],
      ...(isInstalled && { place: [placeOf(address)] }),
      productRelationship: [containedIn(ids.packet)],
    },
    component(`C_${line.plan.id}`, line.plan.name),
    ...(line.kind === 'mobile'
      ? [
          component('C_1001', 'Tarjeta SIM', {
            productCharacteristic: [
              { name: 'ICCID', value: sim.iccid },
              { name: 'PIN', value: sim.pin },
              { name: 'PUK', value: sim.puk },
            ],
          }),
        ]
      : []),
    ...(line.technology
      ? [
          component('C_1002', 'Router', {
            productCharacteristic: [{ name: 'MODELO_EQUIPO', value: line.router?.model ?? 'Nodrevo Fibra' }],
          }),
        ]
      : []),
    ...line.extras.map((extra) =>
      component(extra.offering, extra.name, {
        startDate: isoDay(extra.since ?? line.since),
        ...(extra.price !== undefined && { productPrice: price(extra.price) }),
      }),
    ),
    ...(line.instalments ?? []).map((sale) => ({
      ...common,
      id: `S_${saleIdOf(sale)}`,
      wzqProductType: 'Venta a plazos',
      name: sale.device,
      productCharacteristic: [
        { name: line.kind === 'landline' ? 'NUM_SERIE_EQUIPO' : 'IMEI', value: sale.imei },
        { name: 'MARCA_MODELO_COLOR_EQUIPO', value: sale.device },
        { name: 'TELEFONO', value: line.number },
      ],
    })),
  ];
}

export function postalContact(address: Address) {
  return { type: 'Domicilio', wzqIDsource: address.id, ...address };
}

function billingAccount(account: Account, customer: Customer) {
  return {
    id: account.id,
    name: account.name,
    status: account.status ?? 'ACEPTADA',
    ratingType: 'Postpago',
    wzqAccountUnpaidBill: account.unpaid !== undefined,
    unpaidBillDescription: account.unpaid ?? '',
    customerBillingCycleSpecification: { frequency: 'mensual', name: `CICLO_${account.cycle}` },
    customerBillFormat:
      account.paper && !account.summary ? { id: '301', name: 'Detallada' } : { id: '300', name: 'Resumida' },
    customerBillPresentationMedia: { name: account.paper ? 'PAPEL' : 'ELECTRONICA' },
    currency: { currencyCode: 'EUR' },
    billingAccountBalance: [],
    billingAddress: [postalContact(account.address)],
    paymentMean: [
      account.iban
        ? {
            id: `PM-${account.id}`,
            type: 'DOMICILIACION_BANCARIA',
            preferred: true,
            status: 'Activo',
            details: {
              accountNumber: account.iban,
              accountNumberType: 'IBAN',
              owner: account.name,
              bIC: 'CAIXESBBXXX',
            },
          }
        : { id: `PM-${account.id}`, type: 'PAGO_MANUAL', preferred: true, status: 'Activo' },
    ],
    authorizedDocument: dashedDocument(customer),
    publicKey: { id: account.id, name: 'CUENTA' },
  };
}

/** Everything the backend knows of a customer, in one answer. */
export function customerView(customer: Customer, now: Date) {
  const document = dashedDocument(customer);
  const holder = customer.company
    ? {
        organization: {
          id: document,
          wzqIDtype: 'CIF',
          tradingName: customer.company,
          isLegalEntity: true,
          legalStatusCode: 'SL',
        },
      }
    : {
        individual: {
          id: document,
          wzqIDtype: customer.documentType,
          firstName: customer.firstName,
          lastName: customer.lastName,
          formattedName: `${customer.firstName} ${customer.lastName}`,
          birthDate: customer.birthDate,
          telephoneNumber: customer.phone?.value,
          postalContact: postalContact(customer.address),
          nationality: 'ESPAÑOLA',
        },
      };
  return {
    customer: {
      id: customer.id,
      status: customer.status,
      wzqTotalPoints: 0,
      wzqConvergentType: isConvergent(customer) ? 'CONVERGENTE' : 'NO CONVERGENTE',
      wzqMobileCustomerSegment: customer.company ? 'EMPRESA' : 'RESIDENCIAL',
      ...holder,
      product: customer.lines.flatMap((line, index) =>
        productsOf(line, index, (customer.accounts.find(({ id }) => id === line.account) ?? customer).address),
      ),
      billingAccount: customer.accounts.map((account) => billingAccount(account, customer)),
      customerCharacteristic: characteristicsOf({
        ESTADO_COBRO: isInArrears(customer) ? 'IMPAGO' : 'AL_CORRIENTE',
        ...customer.characteristics,
      }),
      customerBill: [],
      telephoneNumber: customer.phone
        ? [{ id: 'TEL-1', type: phoneType(customer.phone.value), number: customer.phone.value }]
        : [],
      emailContact: customer.email
        ? [{ id: 'EML-1', type: 'Personal', eMailAddress: customer.email.value, preferred: true }]
        : [],
      postalContact: [postalContact(customer.address)],
      relatedParty: [{ id: customer.id, role: 'PRINCIPAL', name: customer.company ?? customer.firstName }],
    },
    error: { code: 200, message: 'OK', description: `Consulta de ${isoTime(now)}` },
  };
}

/** Mobile and fixed lines in one contract. */
const isConvergent = ({ lines }: Customer) =>
  lines.some(({ kind }) => kind === 'mobile') && lines.some(({ kind }) => kind !== 'mobile');

export const phoneType = (number: string) => (/^[89]/.test(number) ? 'FIJO' : 'MOVIL');
