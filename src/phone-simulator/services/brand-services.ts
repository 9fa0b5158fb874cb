import type { PhoneContact } from '../memory';
import { Action, LATER, Services } from '../phone';
import { askLocation, askPermission, hasPermission, permissionStatuses, permissionTexts } from './permissions';

const done: Action = () => null;

/** One action for each permission, by its name. */
const questions: Record<string, Action> = Object.fromEntries(
  Object.keys(permissionTexts).map((name) => [name, (phone) => askPermission(phone, name)]),
);

const picture = `data:image/svg+xml,${encodeURIComponent(
  '<svg xmlns="http://www.w3.org/2000/svg" width="320" height="240"><path fill="#cfe9e5" d="M0 0h320v240H0z"/>' +
    '<path fill="#027769" d="M0 240 110 90l70 90 40-50 100 110z"/><circle cx="250" cy="60" r="24" fill="#ffc845"/></svg>',
)}`;

const takePicture: Action = async (phone) => {
  if (!(await askPermission(phone, 'camera'))) throw new Error('camera denied');
  return phone.memory.platform === 'ios' ? [picture] : picture;
};

const requireContacts = (granted: boolean) => {
  if (!granted) throw new Error('contacts denied');
  return null;
};

/** The brand's own plugins. */
export const brandServices: Services = {
  DeepLinksPlugin: {
    getDeepLinkInfo(phone, _args, say) {
      phone.listen('DeepLinksPlugin.getDeepLinkInfo', say, true);
      const { launchLink } = phone.memory;
      phone.remember({ launchLink: '' });
      return launchLink || LATER;
    },
  },
  PushNotificationsPlugin: {
    initialize(phone, _args, say) {
      phone.listen('PushNotificationsPlugin.initialize', say, true);
      return LATER;
    },
    getToken: () => ({ value: 'push-7d1f0c52' }),
    sendToken: done,
    deleteToken: done,
  },
  CheckPermissionPlugin: {
    ...questions,
    all: permissionStatuses,
    location: askLocation,
    get_background_location_confirm: () => ({ confirm_text: 'Permitir todo el tiempo' }),
  },
  GetContactsPlugin: {
    hasPermission: (phone) => requireContacts(hasPermission(phone, 'contacts')),
    requestPermission: async (phone) => requireContacts(await askPermission(phone, 'contacts')),
    match(phone, numbers: PhoneContact[]) {
      requireContacts(hasPermission(phone, 'contacts'));
      return phone.memory.contacts.filter(({ msisdn }) => numbers.some((number) => number.msisdn === msisdn));
    },
  },
  PlatformClient: {
    start: done,
    reportFailure: done,
    cancel: done,
    getServerAddress: () => 'https://plataforma.brivona.example',
    obtainAccessToken: done,
    login: done,
    logout: done,
  },
  CheckGmsHmsPlugin: { checkGmsHms: () => 'GMS' },
  OpenStorePlugin: { startGooglePlay: done, startAppGallery: done },
  AdvertisingIdPlugin: {
    getTrackingAuthorizationStatus: () => 'authorized',
    getAdvertisingId: () => '5f0c2b1e-93a4-4c1d-8e57-2ab6c90d7713',
  },
  CheckTrustedDevicesPlugin: { initAndProfile: () => ({ sessionId: 'profile-4be19a' }) },
  KruxPlugin: { sendRequests: done, trackPageView: done },
  FirebaseAnalyticsPlugin: { logEvent: done, setUserProperty: done },
  WeplanSdk: { enableSdk: done },
  GeolocationPlugin: {
    getLocation(phone) {
      if (!hasPermission(phone, 'fine_location')) throw new Error('location denied');
      return JSON.stringify({
        formattedAddress: 'Plaza Mayor, 3, 28012 Madrid, España',
        coordinates: { latitude: 40.4152, longitude: -3.7082 },
      });
    },
  },
  CameraPlugin: { getPicture: takePicture, camera: takePicture, gallery: takePicture },
  SmsRetrieverPlugin: {
    getAppHash: () => 'bRv7Kq02xZe',
    startWatching(phone, _args, say) {
      const hear = (message: unknown) => {
        stop();
        say(message);
      };
      const stop = phone.listen('SmsRetrieverPlugin.startWatching', hear, true);
      return LATER;
    },
  },
  CredentialStorePlugin: {
    get: (phone, [key]) => phone.memory.secrets[key] ?? null,
    set(phone, [key, value]) {
      phone.remember({ secrets: { ...phone.memory.secrets, [key]: value } });
      return null;
    },
    remove(phone, [key]) {
      const { [key]: _, ...secrets } = phone.memory.secrets;
      phone.remember({ secrets });
      return null;
    },
  },
};
