/*
 * Turns the linked devices and the editors' settings into rows for display, and numbers the places
 * still free up to the maximum.
 */
import { LineServiceDevice } from '@app/customer/line-services/line-services.model';
import { fillPlainText } from '@app/shell/format/texts';
import { DevicesTamselTvManagementCmsModel as Cms } from './devices-tamsel-tv-management.cms-model';

export interface TvDeviceItemModel {
  readonly name: string;
  readonly status: string;
  /** Empty for a free place. */
  readonly serialNumber: string;
  /** Whether it can be unlinked. */
  readonly deactivate: boolean;
}

/**
 * Compares whole entries without regard to case: 'stb' matches 'STB' but not 'STB2'. Spaces around
 * a comma count as part of an entry. The test for an empty value is needed because splitting an
 * empty list yields one empty entry, which would match it.
 */
const isListed = (value: string, list: string) =>
  !!value && list.toUpperCase().split(',').includes(value.toUpperCase());

export const freePlace = (index: number, cms: Cms): TvDeviceItemModel => ({
  name: fillPlainText(cms.literalNameDispositivoSinActivar, { $num: index + 1 }),
  status: cms.literalSinActivar,
  serialNumber: '',
  deactivate: false,
});

/** First the devices that can't be unlinked, then the others, then the places that are left. */
export function deviceRows(devices: readonly LineServiceDevice[], cms: Cms): TvDeviceItemModel[] {
  const rows: TvDeviceItemModel[] = [];
  for (const { name, modelExternalId, serialNumber } of devices) {
    const isFixed =
      isListed(modelExternalId, cms.listModelDeviceNoDeactivate) || isListed(name, cms.listNameDeviceNoDeactivate);
    // Without a serial number a device can't be unlinked, as the request names it by that number.
    const row = { name, status: cms.literalActivado, serialNumber, deactivate: !isFixed && !!serialNumber };
    // `unshift` reverses the fixed devices among themselves: A and C come out as C, A.
    if (isFixed) rows.unshift(row);
    else rows.push(row);
  }
  // Devices beyond the maximum are kept. With 4 rows and a maximum of 5, one place is added,
  // numbered 5.
  while (rows.length < cms.numMaxDevice) rows.push(freePlace(rows.length, cms));
  return rows;
}
