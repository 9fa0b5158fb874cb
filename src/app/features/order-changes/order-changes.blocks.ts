/*
 * Lists the functions that load the components of this feature, under the block names of the
 * section Funcional. Each import() sits inside an arrow function, so reading this table loads none
 * of the components: the code of one is fetched when its function is called. A static import of a
 * component here would undo that, as its code would then load with the table.
 */
import { BlockTable } from '@app/cms/block/block-table';

export const orderChangesBlocks: BlockTable = {
  Funcional: {
    cancelPortability: () =>
      import('./cancel-portability/cancel-portability.component').then((m) => m.CancelPortabilityComponent),
    deviceComplaint: () =>
      import('./device-complaint/device-complaint.component').then((m) => m.DeviceComplaintComponent),
    modifyDate: () => import('./modify-date/modify-date.component').then((m) => m.ModifyDateComponent),
    modifyDeviceContactData: () =>
      import('./modify-device-contact-data/modify-device-contact-data.component').then(
        (m) => m.ModifyDeviceContactDataComponent,
      ),
    modifyOrderAddress: () =>
      import('./modify-order-address/modify-order-address.component').then((m) => m.ModifyOrderAddressComponent),
    modifyOrderContactData: () =>
      import('./modify-order-contact-data/modify-order-contact-data.component').then(
        (m) => m.ModifyOrderContactDataComponent,
      ),
    modifySchedule: () => import('./modify-schedule/modify-schedule.component').then((m) => m.ModifyScheduleComponent),
    modifyTrackingAddress: () =>
      import('./modify-tracking-address/modify-tracking-address.component').then(
        (m) => m.ModifyTrackingAddressComponent,
      ),
  },
};
