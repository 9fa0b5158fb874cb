/*
 * Checks the permission provider against a fake phone, in two respects: which plugin actions the
 * walk at start performs, and what a caller gets when a single request fails. The recorded calls
 * serve as evidence for the first, the rejection values for the second.
 */
import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { CheckPermissionProvider } from './check-permission.provider';
import { DevicePermission } from './device-permission';

describe('CheckPermissionProvider', () => {
  const start = () => {
    const phone = usePhone();
    setEnvironment({ env: { browserMode: false } });
    TestBed.configureTestingModule({ providers: [providePublishedPlugins(phone)] });
    return { phone, permissions: TestBed.inject(CheckPermissionProvider) };
  };

  // Columns: Android version, decisions the phone remembers, expected actions. Each permission
  // costs an `all` for the statuses, then its own action unless granted. A denied one is asked for
  // again, and on 12 the notification is left out together with its `all`.
  it.each([
    ['13', {}, ['all', 'contacts', 'all', 'notification']],
    ['13', { contacts: true }, ['all', 'all', 'notification']],
    ['13', { contacts: false, notification: true }, ['all', 'contacts', 'all']],
    ['12', {}, ['all', 'contacts']],
  ])('walks the permissions at start on Android %s with %o', async (osVersion, decided, actions) => {
    const { phone, permissions } = start();
    phone.platform('android', osVersion);
    phone.remember({ permissions: decided });
    await permissions.requestPermissionsInitial([DevicePermission.CONTACTS, DevicePermission.NOTIFICATION]);
    const calls = phone.calls.filter(({ service }) => service === 'CheckPermissionPlugin');
    expect(calls.map(({ action }) => action)).toEqual(actions);
  });

  it('asks for the next permission when one cannot be asked for', async () => {
    const { phone, permissions } = start();
    // The failure stays within the turn of the contacts, so the notification is still asked for.
    phone.answer('CheckPermissionPlugin', 'contacts', new Error('broken'));
    await permissions.requestPermissionsInitial([DevicePermission.CONTACTS, DevicePermission.NOTIFICATION]);
    expect(phone.argsOf('CheckPermissionPlugin', 'notification')).toHaveLength(1);
  });

  it('rejects what the plugin does not know, what it fails without a reason, and everything in a browser', async () => {
    const { phone, permissions } = start();
    const request = (permission: string) => permissions.requestDevicePermissionPromise(permission);
    // A name found among the statuses but not among the actions, so it is turned down before the
    // phone is called.
    await expect(request('fine_location')).rejects.toBe('Error not action available');
    expect(phone.calls).toEqual([]);
    // An error without a message arrives as no reason at all and gets the default text; one with a
    // message arrives as that message.
    phone.answer('CheckPermissionPlugin', 'camera', new Error());
    await expect(request('camera')).rejects.toBe('Error not action available');
    phone.answer('CheckPermissionPlugin', 'camera', new Error('broken'));
    await expect(request('camera')).rejects.toBe('broken');
    // Takes the native side away, so that even a known permission is refused.
    delete window.brivonaNative;
    await expect(request('location')).rejects.toBe('Error not action available');
  });
});
