/** What the app may ask of the phone's owner; each text is the permission plugin's action. */
export enum DevicePermission {
  CALL_PHONE = 'call_phone',
  COARSE_LOCATION = 'coarse_location',
  CAMERA = 'camera',
  WRITE_EXTERNAL = 'write_external',
  /** Asks nothing: answers the status of every permission by name, 0 for granted and -1 for denied. */
  ALL = 'all',
  /** Answers true when the location is granted. */
  LOCATION = 'location',
  /** Asks nothing: answers the text to show before the location in the background is asked for, as `confirm_text`. */
  BACKGROUND_TEXT = 'get_background_location_confirm',
  BACKGROUND_REQUEST = 'background_location',
  NOTIFICATION = 'notification',
  CONTACTS = 'contacts',
}

/** The answer to `DevicePermission.ALL`. */
export type PermissionStatuses = Partial<Record<string, number>>;

export const GRANTED = 0;
export const DENIED = -1;

/** The rough location counts as much as the exact one. */
export const isLocationGranted = (statuses: PermissionStatuses | null): boolean =>
  [statuses?.['coarse_location'], statuses?.['fine_location']].includes(GRANTED);
