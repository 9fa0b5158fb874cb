import type { Phone } from '../phone';

const questions: Record<string, string> = {
  contacts: '¿Permitir que Mi Brivona acceda a tus contactos?',
  notification: '¿Permitir que Mi Brivona te envíe notificaciones?',
  coarse_location: '¿Permitir que Mi Brivona acceda a la ubicación de este dispositivo?',
  fine_location: '¿Permitir que Mi Brivona acceda a la ubicación de este dispositivo?',
  background_location: '¿Permitir que Mi Brivona acceda a tu ubicación en todo momento?',
  camera: '¿Permitir que Mi Brivona haga fotos y grabe vídeos?',
  call_phone: '¿Permitir que Mi Brivona haga y gestione llamadas?',
  write_external: '¿Permitir que Mi Brivona acceda a tus archivos?',
};

export const permissionNames = Object.keys(questions);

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
  const granted = await phone.owner.allows(questions[name]);
  phone.permission(name, granted);
  return granted;
}

export async function askLocation(phone: Phone): Promise<boolean> {
  const granted = await askPermission(phone, 'fine_location');
  phone.permission('coarse_location', granted);
  return granted;
}

export const permissionStatuses = (phone: Phone): Record<string, number> =>
  Object.fromEntries(permissionNames.map((name) => [name, hasPermission(phone, name) ? 0 : -1]));
