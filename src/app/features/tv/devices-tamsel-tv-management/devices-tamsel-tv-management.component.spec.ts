/*
 * Checks the device list through the rendered block: the order of the rows, the unlinking of one
 * device and a failed read.
 */
import { expect, it } from 'vitest';
import { renderBlock } from '@testing/render-block';
import { customerWithTv } from '@testing/tv';
import { DevicesTamselTvManagementComponent } from './devices-tamsel-tv-management.component';

const module = {
  numMaxDevice: '5',
  listModelDeviceNoDeactivate: 'stb',
  literalNameDispositivoSinActivar: 'Libre$num',
  literalWarningUnlinkDevice: '¿<dispositivo>?',
  literalMensageErrorListaDispositivo: 'Fallo',
};
const show = () => renderBlock(DevicesTamselTvManagementComponent, { module, customer: customerWithTv() });

it('puts decoders first, and leaves a free place where a device was unlinked', async () => {
  const { answer, text, tap, alerts, element } = await show();
  // Flattens the table into numbered pairs such as name1, modelExternalId1 and serialNumber1, the
  // form in which the answer carries the devices.
  const serviceCharacteristic = [
    ['A', 'STB'],
    ['<i>B', 'Tablet'],
    ['C', 'STB'],
    ['D', 'Tablet'],
  ].flatMap(([name, modelExternalId], index) =>
    Object.entries({ name, modelExternalId, serialNumber: name }).map(([key, value]) => ({
      name: `${key}${index + 1}`,
      value,
    })),
  );
  await answer({ services: [{ serviceCharacteristic }] });
  // The two STB rows lead in reversed order, and one free place fills up the maximum of 5. The
  // name `<i>B` must come out as text and not as markup.
  expect(text()).toBe('C A <i>B D Libre5');
  expect(element.querySelectorAll('button')).toHaveLength(2);
  await tap('Desvincular <i>B');
  await answer({});
  expect(alerts[0]).toBe('¿<i>B?');
  // The freed row keeps its position, so it takes number 3 and D stays below it.
  expect(text()).toBe('C A Libre3 D Libre5');
});

it('takes an error without devices for no empty list', async () => {
  const { answer, text } = await show();
  // The service has no devices here, yet the error decides, so the failure text appears instead of
  // five free places.
  await answer({ error: { code: 500 }, services: [{}] });
  expect(text()).toBe('Fallo Reintentar');
});
