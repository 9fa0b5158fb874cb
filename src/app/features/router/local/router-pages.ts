import { WritableSignal, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { BlockData, BlockDataOptions, blockData } from '@app/cms/block/block-data';
import { injectTellInTurn } from '@app/cms/block/turn';
import { PageExit, Place, injectPlace } from '@app/cms/navigation/page-exit';
import { navParam } from '@app/shell/navigation/nav-param';
import { pagesOf } from '@app/shell/navigation/page-stack';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { Notice } from '@app/shell/overlays/alert-content';
import { AccessPoint, ConnectedDevice, NOT_LOGGED_IN, RouterError } from './plugin/router-answers';

/** The login page has logged in, so the entry beneath it goes on. */
export const tryConnectParam = navParam<boolean>('nodrevoTryConnect');
/** True when only the phone's platform keeps the customer from their router. */
export const nodrevoAvailableParam = navParam<boolean>(SharedNavParamKey.nodrevoAvailable);
/** The pages beneath show what is written into it. */
export const selectedWifiParam = navParam<WritableSignal<AccessPoint>>('nodrevoSelectedWifi');
export const selectedDeviceParam = navParam<ConnectedDevice>('nodrevoSelectedDevice');

const LOGIN_MISSING: Notice = {
  kind: 'warning',
  title: 'Primero conecta con tu router',
  message: 'Entra con su contraseña y podrás ver tus redes y tus dispositivos.',
};

const ENTRY = 'router-management';
const LOGIN = 'nodrevo-auth';

/** The pages beneath the block's own, the nearest last. */
async function pagesBeneath({ stack, element }: Place): Promise<HTMLElement[]> {
  const pages = (await pagesOf(stack)).flatMap((page) => page.element ?? []);
  return pages.slice(
    0,
    Math.max(
      pages.findIndex((page) => page.contains(element)),
      0,
    ),
  );
}

/** Goes back to the entry, which checks the router anew. Without an entry beneath, only the block's page closes. */
export function injectReturnToEntry(): () => Promise<void> {
  const exit = inject(PageExit);
  const place = injectPlace();
  return async () => {
    const entry = (await pagesBeneath(place)).filter((page) => page.querySelector(ENTRY)).at(-1);
    await exit.remove(entry ? { ...place, element: entry, stays: true } : place, place);
  };
}

/** Removes the entry or the login page from beneath the block's: going back to them would lead here again. */
export function injectRemoveGate(): () => Promise<void> {
  const exit = inject(PageExit);
  const place = injectPlace();
  return async () => {
    const element = (await pagesBeneath(place)).at(-1);
    if (element?.querySelector(`${ENTRY}, ${LOGIN}`)) await exit.remove({ ...place, element }, { ...place, element });
  };
}

/** The entry logs in again. */
export const isLoginMissing = (failure: unknown): boolean =>
  failure instanceof RouterError && failure.routerCode === NOT_LOGGED_IN;

/** The notice of a failure, unless it only means that nobody has logged in to the router. */
export const explainFailure = (failure: unknown, notice: Notice): Notice =>
  isLoginMissing(failure) ? LOGIN_MISSING : { kind: 'error', ...notice };

/** Data that its page can't do without: customers who ask for it read why it failed, and are back at the entry. */
export function routerData<T>(load: () => Promise<T>, notice: Notice, options: BlockDataOptions<T>): BlockData<T> {
  const tellInTurn = injectTellInTurn();
  const returnToEntry = injectReturnToEntry();
  const onFailure = (failure: unknown) => void tellInTurn(explainFailure(failure, notice), returnToEntry);
  return blockData(load, { ...options, onFailure });
}

/** Which of the editors' platforms, written with commas, the app runs on. */
export function injectIsPlatformIn(): (platforms: string) => boolean {
  const platform = inject(Platform);
  return (platforms) =>
    (['ios', 'android'] as const).some((name) => platform.is(name) && platforms.split(',').includes(name));
}
