/*
 * Samples of the customer's orders and of the answers to placing one. An order is built from one
 * service item and the device items that hang from it, and is then adjusted by spreading other
 * fields over it. Dates count from the sample day, so open orders always have their delivery
 * ahead. Replies that several calls share are written once and stored under each name.
 */
import * as id from '../../src/app/shell/http/resource-paths';
import {
  Samples,
  accountId,
  customer,
  daysAgo,
  fullName,
  landline,
  lineOf,
  mobile,
  timeStamp,
  today,
} from '../sample-ground';
import { characteristicsOf, success } from '../world/answers';
import { Line } from '../world/customer';
import { spanishDay } from '../world/dates';

/**
 * Also compared when a service item is built: the delivery place has type "1" while the state is
 * this one and "2" otherwise.
 */
const OPEN = 'EN CURSO';
const FINISHED = 'FINALIZADO';
const finished = { code: 0, message: null, description: 'Finalización con éxito' };
const { streetType, streetName, streetNr, floorNumber, apartmentNumber, postCode, city, stateOrProvince } =
  customer.address;
/**
 * Picked field by field, so anything else the customer's address holds stays out of the orders.
 */
const street = { streetType, streetName, streetNr, floorNumber, apartmentNumber, postCode, city, stateOrProvince };

/**
 * Without a name the field is undefined and so missing from the JSON; only the fibre order passes
 * one. The item points to its package by the plan's name, with "P_" before it.
 */
function serviceItem({ number, plan }: Line, state: string, name?: string) {
  return {
    id: '1',
    state,
    billingAccount: [{ id: accountId }],
    productOffering: { name: plan.name },
    product: {
      id: plan.id,
      name,
      wzqProductType: 'SERVICIO',
      place: [{ name: 'DIRECCION ENVIO', type: state === OPEN ? '1' : '2', ...street }],
      productCharacteristic: characteristicsOf({ TELEFONO: number }),
      relatedParty: [{ name: fullName, role: 'CONTACTO' }],
      productRelationship: [{ type: 'ISCONTAINEDIN', id: `P_${plan.name}`, product: { name: plan.name } }],
    },
  };
}

/** `href` is the kind of device. */
function deviceItem(
  { plan }: Line,
  itemId: string,
  state: string,
  device: { href: string; '@type': string; name: string },
) {
  // The device belongs to the service through the plan's id with "S_" before it. The appointment
  // is empty by default, and items with a visit put theirs over it.
  return {
    id: itemId,
    state,
    appointment: '',
    product: {
      ...device,
      wzqProductType: 'COMPONENTE',
      productRelationship: [{ type: 'ISCONTAINEDIN', product: { id: `S_${plan.id}` } }],
    },
    expectedCompletionDate: spanishDay(daysAgo(-3)),
  };
}

/**
 * Describes an open order without number porting. Whoever needs another state or other dates
 * spreads them after the call, as the finished order does.
 */
const order = (orderId: string, age: number, orderItem: object[]) => ({
  id: orderId,
  externalId: `PED-${orderId}`,
  category: 'CONSULTA',
  state: OPEN,
  orderDate: timeStamp(daysAgo(age)),
  completionDate: 'No aplica',
  expectedCompletionDate: 'Sin portabilidad',
  notificationContact: mobile,
  type: '',
  billingAccount: { id: accountId },
  orderItem,
});

const [modem, fixed] = [lineOf('broadband'), lineOf('landline')];
/**
 * The same day as the expected completion of the devices, three days ahead, with an hour added.
 */
const appointment = `${spanishDay(daysAgo(-3))} 10:00:00`;

/**
 * The appointment must come after the spread, or the empty one from the builder would win. Only
 * the SIM card has an external id, and its "null" type is text, not a missing value.
 */
const modemOrder = order('350000101', 2, [
  serviceItem(modem, OPEN),
  {
    ...deviceItem(modem, '2', 'EQADMIOFI', { href: 'ROUTER BAM', '@type': 'ROUTER', name: 'Router 4G Nébula' }),
    appointment,
  },
  {
    ...deviceItem(modem, '3', 'EQADMIOFI', { href: 'SIM VOZ+DATOS', '@type': 'null', name: 'Tarjeta SIM' }),
    wzqExternalId: 'PQ35000010100028005001',
  },
]);

/**
 * Ordered 9 days ago and completed 5 days ago. State and completion date are replaced on the
 * order, while its item gets the finished state separately, so both have to be changed together.
 */
const finishedOrder = {
  ...order('350000102', 9, [serviceItem(lineOf('mobile'), FINISHED)]),
  state: FINISHED,
  completionDate: spanishDay(daysAgo(5)),
  expectedCompletionDate: 'Sin fecha confirmada',
};

/**
 * The installation case: a landline service with a router and a console, of which only the console
 * has an appointment. The first note gives that same day, and the second has no date.
 */
const fibreOrder = {
  ...order('350000103', 1, [
    serviceItem(fixed, OPEN, 'Servicio de Fibra'),
    deviceItem(fixed, '2', 'EQENV', { href: 'ROUTER FTTH', '@type': 'ROUTER', name: 'Router de fibra Wi-Fi 6' }),
    {
      ...deviceItem(fixed, '3', 'EQENV', { href: 'TERMINAL_MOVIL', '@type': 'CONSOLA', name: 'Consola Nébula Play' }),
      appointment,
    },
  ]),
  note: [
    { text: 'Acordamos día de instalación con el técnico de Brivona', date: spanishDay(daysAgo(-3)), author: 'Cita' },
    { text: 'Instalación y entrega de equipos. Activación de tu línea fija', author: 'Instalación' },
  ],
};

/**
 * One reply for three names: two kinds of order and an interaction. Code 0 means success here,
 * with no order returned, and the detail names the mobile line.
 */
const accepted = {
  productOrder: null,
  error: {
    code: 0,
    message: success.message,
    description: success.message,
    details: [
      {
        code: 0,
        message: 'Resultado de la comunicación en CRM:35000104',
        description: `Cliente activa un Bono sobre la línea ${mobile} desde su APC.`,
      },
    ],
  },
};

const actTime = `${spanishDay(today)} 20:00`;
/**
 * Created and updated at the same time. The sample of the update spreads this act, replaces status
 * and hash, and adds a process id, so a field changed here reaches both.
 */
const act = {
  processSystem: 'CRM',
  login: customer.document,
  status: 'Validated',
  id: 7210106,
  channel: 'MOVILIZADO',
  fx_created: actTime,
  fx_updated: actTime,
  external_system: 'Microservicios',
  duration: '0m0s',
  hash: 'hash del createPost',
};

/**
 * The two samples with orders are alternatives for the same call. The pending document is the one
 * refusal here, with state "KO" and a null document id.
 */
export const samples: Samples = {
  [`${id.PRODUCT_ORDERING_SERVICE_ID}Get`]: { productOrder: [modemOrder, finishedOrder], error: finished },
  // No request has this name: copy it over the one above to see an installation.
  [`${id.PRODUCT_ORDERING_SERVICE_ID}GetInstallation`]: { productOrder: [fibreOrder], error: finished },
  // No timelines, so that "Mis pedidos" goes on to the orders above.
  [`${id.PRODUCT_ORDERING_SERVICE_ID}getLines`]: { productOrder: [], error: { ...finished, details: [] } },
  [`${id.PRODUCT_ORDERING_SERVICE_ID}Post_`]: accepted,
  [`${id.PRODUCT_ORDERING_SERVICE_ID}Post_ALTA`]: accepted,
  [`${id.INTERACTION_SERVICE_ID}Post_`]: accepted,
  [id.PRODUCT_ORDERING_MNG_SERVICE_ID]: {},
  [`${id.MICREPOSITORYBV_ID}createPost`]: { commercialAct: act, error: null },
  [`${id.MICREPOSITORYBV_ID}updatePut`]: {
    commercialAct: { ...act, status: 'Pending Documentation', hash: 'hash del updatePut', crmProcessId: '35000105' },
    error: null,
  },
  [id.NOTIFYPENDINGDOCUMENT_ID]: {
    state: 'KO',
    description: `Se ha producido un error no controlado en el proceso: la línea ${landline} tiene pedidos en curso.`,
    gedDocumentId: null,
    HASH2: null,
    communicationId: '',
  },
};
