/*
 * Runs each block of the order changes through a trial: open it for a device, fill in what it
 * needs and tap its button. The function about looks up the customer's first order in progress and
 * gives the params for the order and the device chosen by index. The trials differ in that device,
 * in their taps and in whether they may be repeated.
 */
import { inject } from '@angular/core';
import { cancelPortabilityParam, deviceParam, orderParam } from '@app/domain/orders/product-order/order-params';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { give } from '@app/shell/navigation/nav-param';
import { fillAddress } from '@testing/trials/trial-steps';
import { Trial, tryBlocks } from '@testing/trials/try-blocks';
import { orderChangesBlocks } from './order-changes.blocks';

/** The pages of the new customer's order, and of one of its devices. */
const about = (deviceIndex: number): Trial => ({
  customer: '22222222J',
  params: async () => {
    // Relies on the customer having an order in progress with at least two devices, as indexes 0
    // and 1 are both used.
    const { id, devices } = (await inject(ProductOrderProvider).getOrdersInProgress()).orders[0];
    const device = devices[deviceIndex];
    return [
      give(cancelPortabilityParam, id),
      give(orderParam, { orderId: id, devicesIds: [], devicesProductIds: [] }),
      give(deviceParam, { orderId: id, devicesIds: [device.id], devicesProductIds: [device.product.id] }),
    ];
  },
});
const [ofPunctualDevice, ofOrder] = [about(0), about(1)];
const setting = { ...ofOrder, mayRepeat: true } as const;
// The register of streets tells whether there is such a number.
const address = { ...setting, taps: [...fillAddress(), 'Guardar'], isAbout: ['callejero/v1/address'] };

/**
 * Sends the event that selectDate listens for, with the first day of the range as its value. A
 * single string will do, since selectDate accepts one as well as a list.
 */
function pickFirstDay(screen: HTMLElement): void {
  const calendar = screen.querySelector('ion-datetime');
  calendar?.dispatchEvent(new CustomEvent('ionChange', { detail: { value: calendar.min } }));
}

// The date and the schedule are chosen before the tap on the button, which is disabled until then.
// The contact of the order needs all five details, type of document included, or it would end in
// the "required" fault.
tryBlocks(orderChangesBlocks, {
  cancelPortability: { ...ofOrder, taps: ['Cancelar la portabilidad'] },
  deviceComplaint: { ...ofOrder, taps: ['Reclamar el envío'] },
  modifyDate: { ...ofPunctualDevice, mayRepeat: true, taps: [pickFirstDay, 'Guardar el día'] },
  modifyDeviceContactData: { ...setting, taps: [{ Nombre: 'Ana Gil', Teléfono: '600100101' }, 'Guardar'] },
  modifyOrderAddress: address,
  modifyOrderContactData: {
    ...setting,
    taps: [{ Nombre: 'Ana', Apellidos: 'Gil', Teléfono: '600100101', documento: '12345678Z' }, 'DNI', 'Guardar'],
  },
  modifySchedule: { ...setting, taps: ['De 15:00', 'Guardar el horario'] },
  modifyTrackingAddress: address,
});
