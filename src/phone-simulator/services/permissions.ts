import type { Phone } from '../phone';

/** Each with its name in the phone's settings, and with what the phone asks: "¿Permitir que Mi Brivona…?" */
export const permissionTexts: Record<string, [label: string, question: string]> = {
  contacts: ['Contactos', 'acceda a tus contactos'],
  notification: ['Notificaciones', 'te envíe notificaciones'],
  coarse_location: ['Ubicación aproximada', 'acceda a la ubicación de este dispositivo'],
  fine_location: ['Ubicación precisa', 'acceda a la ubicación de este dispositivo'],
  background_location: ['Ubicación en todo momento', 'acceda a tu ubicación en todo momento'],
  camera: ['Cámara', 'haga fotos y grabe vídeos'],
  call_phone: ['Teléfono', 'haga y gestione llamadas'],
  write_external: ['Archivos', 'acceda a tus archivos'],
};

export function hasPermission(phone: Phone, name: string): boolean {
  const { permissions, platform, osVersion } = phone.memory;
  const android = platform === 'android' ? parseInt(osVersion, 10) : Infinity;
  // Older Android versions do not ask for these on their own.
  if (name === 'background_location' && android < 10) return hasPermission(phone, 'fine_location');
  if (name === 'notification' && android < 13) return permissions[name] ?? true;
  return permissions[name] ?? false;
}

/** Asks the owner, unless the owner has decided before. */
export async function askPermission(phone: Phone, name: string): Promise<boolean> {
  if (name in phone.memory.permissions || hasPermission(phone, name)) return hasPermission(phone, name);
  const granted = await phone.owner.allows(`¿Permitir que Mi Brivona ${permissionTexts[name][1]}?`);
  phone.permission(name, granted);
  return granted;
}

export async function askLocation(phone: Phone): Promise<boolean> {
  const granted = await askPermission(phone, 'fine_location');
  phone.permission('coarse_location', granted);
  return granted;
}

export const permissionStatuses = (phone: Phone): Record<string, number> =>
  Object.fromEntries(Object.keys(permissionTexts).map((name) => [name, hasPermission(phone, name) ? 0 : -1]));
