import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { Flows } from '@app/cms/flow/flow';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { usePhone } from '@testing/phone';
import { renderBlock } from '@testing/render-block';
import { coordinatesParam, coverageTestFlow } from '../coverage-test-flow';
import { DiagnosticTestAddressComponent } from './diagnostic-test-address.component';

const module = {
  literalButtonConfirmAddress: 'Aquí',
  literalButtonAddAddress: 'Otra',
  literalErrorAddress: 'Sin dirección',
  literalTitleGescalAddressInstalled: 'Sin coordenadas',
};

const service = (name: string, streetNr: string) => ({
  id: `S_${streetNr}`,
  wzqProductType: 'Servicio',
  name,
  productCharacteristic: [{ name: 'DIR_INSTALACION', value: '' }],
  place: [
    {
      ...{ streetType: 'CALLE', streetName: 'DEL PEZ', streetNr, postCode: '28004', city: 'MADRID' },
      externalIdentifier: [{ name: 'GESCAL37', value: `G${streetNr}` }],
    },
  ],
});
const services = [service('ADSL', '1'), service('Mi fibra', '2'), service('Línea fija', '3')];
const HOME = 'Calle Del Pez, 2, 28004 Madrid';

const at = (formattedAddress: string, coordinates?: object) => JSON.stringify({ formattedAddress, coordinates });
const handedOn = () => TestBed.inject(NavigationProvider).readSharedNavParams(coordinatesParam, true);

async function show(position: string | Error, product = services) {
  usePhone().answer('GeolocationPlugin', 'getLocation', position);
  const block = await renderBlock(DiagnosticTestAddressComponent, {
    module,
    customer: { customer: { product } },
    before: () => inject(Flows).begin(coverageTestFlow, { diagnosticTestLine: '600111222' }),
  });
  await block.answer({});
  return block;
}

describe('DiagnosticTestAddressComponent', () => {
  it('proposes the position, then the installation, then another address', async () => {
    const { text, tap, page } = await show(at('Gran Vía, null, Madrid'));
    expect(text()).toBe('Gran Vía, Madrid Otra Aquí');
    await tap('Otra');
    expect(text()).toBe(`${HOME} Otra Aquí`);
    expect(page.followLink).not.toHaveBeenCalled();
    await tap('Otra');
    expect(page.followLink).toHaveBeenCalledOnce();
  });

  it.each([
    ['a failure', new Error('denied'), services, `${HOME} Otra Aquí`],
    ['nonsense', '<html>', services, `${HOME} Otra Aquí`],
    ['an empty address', at('null'), services, 'Sin dirección Otra'],
    ['a failure, and nothing is installed', new Error('denied'), [], 'Sin dirección Otra'],
  ])('has something to show when the phone answers %s', async (_case, position, product, shown) => {
    expect((await show(position, product)).text()).toBe(shown);
  });

  it('looks the installation up once, however often the customer taps', async () => {
    const { tap, answer, page } = await show(new Error('denied'));
    await Promise.all([tap('Aquí'), tap('Aquí')]);
    const asked: string[] = [];
    await answer((request) => {
      asked.push(request.request.urlWithParams);
      const codes = { COORD_X: '-3.7', COORD_Y: '40.4' };
      request.flush([
        { wzqAddressExternalId: Object.entries(codes).map(([refId, externalId]) => ({ refId, externalId })) },
      ]);
    });
    expect(asked).toEqual([expect.stringContaining('wzqIDsource=G2')]);
    expect(page.followLink).toHaveBeenCalledOnce();
    expect(handedOn()).toEqual({ latitude: '40.4', longitude: '-3.7' });
  });

  it('does not blame the address when the register fails', async () => {
    const { tap, answer, alerts, page } = await show(new Error('denied'));
    await tap('Aquí');
    await answer(503);
    expect(alerts).toEqual([expect.stringContaining('No hemos podido comprobar la dirección')]);
    expect(page.followLink).not.toHaveBeenCalled();
  });

  it('starts no test of a place without coordinates', async () => {
    const { tap, answer, alerts, page } = await show(at('Gran Vía', { latitude: 40.4, longitude: '' }));
    await tap('Aquí');
    await answer({});
    expect(alerts).toEqual(['Sin coordenadas']);
    expect(page.followLink).not.toHaveBeenCalled();
  });
});
