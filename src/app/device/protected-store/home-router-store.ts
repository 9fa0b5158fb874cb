import { ProtectedStoreProvider } from './protected-store.provider';

/** In the protected storage: the password of the router at the customer's home. */
export const ROUTER_PASSWORD_KEY = 'nodrevo-password';
/** In the web view's own store: what the customer calls the devices of that router. */
export const ROUTER_DEVICES_KEY = 'nodrevo-wifi-devices';

/** Neither is in the app's local store, so emptying that would leave them to the next customer. */
export async function forgetHomeRouter(secrets: ProtectedStoreProvider): Promise<void> {
  await secrets.remove(ROUTER_PASSWORD_KEY);
  localStorage.removeItem(ROUTER_DEVICES_KEY);
}
