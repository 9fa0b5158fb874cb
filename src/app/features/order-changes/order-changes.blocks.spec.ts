import { inject } from '@angular/core';
import { cancelPortabilityParam, deviceParam, orderParam } from '@app/domain/orders/product-order/order-params';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { give } from '@app/shell/navigation/nav-param';
import { Trial, tryBlocks } from '@testing/trials/try-blocks';
import { orderChangesBlocks } from './order-changes.blocks';

/** The pages of the new customer's order, and of the device that is late. */
const ofOrder: Trial = {
  customer: '22222222J',
  params: async () => {
    const { id, devices } = (await inject(ProductOrderProvider).getOrdersInProgress())[0];
    const device = devices[1];
    return [
      give(cancelPortabilityParam, id),
      give(orderParam, { orderId: id, devicesIds: [], devicesProductIds: [] }),
      give(deviceParam, { orderId: id, devicesIds: [device.id], devicesProductIds: [device.product.id] }),
    ];
  },
};

tryBlocks(orderChangesBlocks, {
  cancelPortability: { ...ofOrder, taps: ['Cancelar la portabilidad'] },
  deviceComplaint: { ...ofOrder, taps: ['Reclamar el envío'] },
  modifyDate: ofOrder,
  modifyDeviceContactData: { ...ofOrder, taps: [{ Nombre: 'Ana Gil', Teléfono: '600100101' }, 'Guardar'] },
  modifyOrderAddress: ofOrder,
  modifyOrderContactData: {
    ...ofOrder,
    taps: [{ Nombre: 'Ana', Apellidos: 'Gil', Teléfono: '600100101', documento: '12345678Z' }, 'DNI', 'Guardar'],
  },
  modifySchedule: { ...ofOrder, taps: ['Por la tarde', 'Guardar el horario'] },
  modifyTrackingAddress: ofOrder,
});
