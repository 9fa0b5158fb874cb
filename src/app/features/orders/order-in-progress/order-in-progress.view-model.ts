import dayjs from 'dayjs';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ProductOrderPlaceModel } from '@app/domain/orders/product-order/product-order-item.model';
import { ProductOrderModel } from '@app/domain/orders/product-order/product-order.model';
import { formatDate } from '@app/shell/format/dates';
import { withoutCapitals } from '@app/shell/format/texts';
import { readDayFirstDate } from '@app/shell/json/read-date';
import { OrderDeviceStatusViewModel, deviceStatusOf, isOrderEditable } from './device-status';
import { OrderInProgressCmsModel, membersOf, tableOf } from './order-in-progress.cms-model';

export interface OrderInProgressItemViewModel {
  orderId: string;
  inputTitle: string;
  inputData: string;
  /** Its value may take several lines. */
  isTextArea: boolean;
  editLink?: CmsLinkModel;
  cancelLink?: CmsLinkModel;
}

interface OrderInProgressOrderViewModel {
  id: string;
  msisdn: string;
  plan: string;
  orderInProgressItems: OrderInProgressItemViewModel[];
  trackingIcpNumber: string;
  devices: OrderDeviceStatusViewModel[];
}

const DAYS_SHOWN_WHEN_COMPLETED = 30;

const isNumeric = (text: string): boolean => text !== '' && !Number.isNaN(Number(text));

function isRecent({ completionDate }: ProductOrderModel): boolean {
  const completed = readDayFirstDate(completionDate);
  return !completed || dayjs().diff(dayjs(completed).startOf('day'), 'day') < DAYS_SHOWN_WHEN_COMPLETED;
}

function fullAddress(place: ProductOrderPlaceModel, cms: OrderInProgressCmsModel): string {
  const { streetType, streetName, streetNr, floorNumber, postCode, city, stateOrProvince, type } = place;
  const number = isNumeric(streetNr) ? ` Nº ${streetNr} ${floorNumber}`.trimEnd() : '';
  const address =
    streetName && city ? `${streetType} ${streetName}${number}, ${postCode} ${city} (${stateOrProvince})` : '_';
  const label = isNumeric(type) && tableOf(cms.orderDeliveryTypology).get(type);
  return label ? `${label}\n${address}` : address;
}

/** A copy for each order, since its subtitle holds the deadline. */
function cancelLinkOf(order: ProductOrderModel, cms: OrderInProgressCmsModel): CmsLinkModel | undefined {
  if (!order.hasPortability || membersOf(cms.portabilityStatus).includes(order.state.toUpperCase())) return undefined;
  const deadline = formatDate(order.deadlineDate, 'DD/MM/YYYY HH:mm') || order.deadline.date || 'Sin Confirmar';
  return cms.cmsLinkCancel.with({ subtitle: `${cms.literalLinkSubtitle} (${deadline})` });
}

/** The editors steer the rows by the words of their titles. */
function rowsOf(order: ProductOrderModel, cms: OrderInProgressCmsModel): OrderInProgressItemViewModel[] {
  const isEditable = isOrderEditable(order, cms);
  const rows = [
    [cms.literalDate, formatDate(order.orderDate)],
    [cms.literalService, withoutCapitals(order.state)],
    [cms.literalPortability, order.expectedCompletionDate],
    [cms.literalActivation, order.completionDate],
    [cms.literalAddress, fullAddress(order.address, cms)],
    [cms.literalContact, `${order.contactName} ${order.notificationContact}`],
  ];
  return rows.map(([inputTitle, value]) => {
    const isTextArea = /envío|contacto|servicio/.test(inputTitle);
    const editLink = inputTitle.includes('envío') ? cms.urlChangeAddress : cms.urlChangeContactData;
    return {
      orderId: order.id,
      inputTitle,
      inputData: value.trim() || '-',
      isTextArea,
      editLink: isEditable && isTextArea && !inputTitle.includes('servicio') ? editLink : undefined,
      cancelLink: inputTitle.includes('portabilidad') ? cancelLinkOf(order, cms) : undefined,
    };
  });
}

/** A card for each order that is open or was completed lately. */
export const orderCardsOf = (
  orders: readonly ProductOrderModel[],
  cms: OrderInProgressCmsModel,
): OrderInProgressOrderViewModel[] =>
  orders.filter(isRecent).map((order) => ({
    id: order.id,
    msisdn: order.phoneNumber,
    plan: order.plan,
    orderInProgressItems: rowsOf(order, cms),
    trackingIcpNumber: order.trackingNumber,
    devices: order.devices.map((device) => deviceStatusOf(device, order, cms)),
  }));
