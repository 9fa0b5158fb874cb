import { TestBed } from '@angular/core/testing';
import { By } from '@angular/platform-browser';
import { AddressField } from '@app/domain/addresses/address-field';
import { AddressFormComponent } from '@app/domain/addresses/address-form/address-form.component';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { choose, chooseStreet } from '@testing/address-form';
import { SampleCustomer } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { FiberMigrationAddressComponent } from './fiber-migration-address/fiber-migration-address.component';
import { FiberMigrationComponent } from './fiber-migration/fiber-migration.component';

const customerWith = (technology: string, PROBABILIDAD_EVOLUCION = 'alta'): SampleCustomer => ({
  lines: [{ kind: 'landline', number: '910000001', technology }],
  characteristics: { PROBABILIDAD_EVOLUCION },
});

describe('the banner', () => {
  const module = { arrayTiposAdsl: 'ADSL,ADSL2+', arrayTiposEvolucion: 'ALTA' };

  it.each([
    ['adsl', 'alta', 5, true],
    ['adsl', 'alta', 0, false],
    ['adsl', 'baja', 5, false],
    ['adsl', '', 5, false],
    ['FTTH', 'alta', 5, false],
    ['', 'alta', 5, false],
  ])('for technology "%s", prospect "%s" and code %i shows: %s', async (technology, prospect, code, shows) => {
    const { answer, element } = await renderBlock(FiberMigrationComponent, {
      module,
      customer: customerWith(technology, prospect),
    });
    await answer({ error: { code } });
    expect(!!element.querySelector('button')).toBe(shows);
  });

  it('is not brought back by an answer that arrives after the request was sent', async () => {
    const { answer, element } = await renderBlock(FiberMigrationComponent, { module, customer: customerWith('ADSL') });
    TestBed.inject(EventBus).publish(AppEvents.refreshMigrationBanner);
    await answer({ error: { code: 5 } });
    expect(element.querySelector('button')).toBeNull();
  });
});

it('asks for fibre at the address, and hides the banner only when that is taken', async () => {
  const { fixture, answer, tap, alerts, page } = await renderBlock(FiberMigrationAddressComponent, {
    module: {
      requiredFieldTexts: 'a,b,c,d,e,f',
      optionalFieldTexts: 'g,h,i,j',
      buttonTitle: 'Pedir',
      microTitle: 'Hecho',
      microErrorTitle: 'No',
    },
    customer: customerWith('ADSL'),
  });
  await answer({});
  const form = (
    fixture.debugElement.query(By.directive(AddressFormComponent)).componentInstance as AddressFormComponent
  ).form();
  await chooseStreet(form);
  form.type(AddressField.NUMBER, '5');
  form.type(AddressField.POSTAL_CODE, '28013');
  await choose(form, AddressField.FLOOR, { id: '003', value: 'Planta 3' });
  await choose(form, AddressField.BLOCK, { id: 'T', value: 'Torre' });
  const published = vi.spyOn(TestBed.inject(EventBus), 'publish');

  await tap('Pedir');
  await answer({ error: { code: 9 } });
  expect(published).not.toHaveBeenCalledWith(AppEvents.refreshMigrationBanner);
  await tap('Pedir');
  await answer((request) => {
    expect(request.request.body).toMatchObject({
      name: 'MIGRACION_FIBRA',
      telephoneNumber: [{ number: '910000001' }],
      postalContact: [{ type: 'T', stateOrProvince: 'Madrid', streetName: 'MAYOR', streetNr: '5', floorNumber: '003' }],
    });
    request.flush({ result: 'OK' });
  });
  expect(alerts).toEqual(['No', 'Hecho']);
  expect(published).toHaveBeenCalledWith(AppEvents.refreshMigrationBanner);
  expect(page.stack.popToRoot).toHaveBeenCalledOnce();
});
