import { Notice } from '@app/shell/overlays/alert-content';

/** Whoever changes the network that they are on loses it, and with it the answer. */
export const PERHAPS_CHANGED: Notice = {
  kind: 'warning',
  title: 'No nos ha llegado la confirmación',
  message: 'Puede que la red ya tenga los datos nuevos. Si te has quedado sin Wi-Fi, prueba a conectarte con ellos.',
};
