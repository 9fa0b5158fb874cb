import { TestBed } from '@angular/core/testing';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { AddressField, AddressOptionModel } from '@app/domain/addresses/address-field';
import { AddressForm } from '@app/domain/addresses/address-form/address-form';
import { autocompleteParam } from '@app/domain/addresses/autocomplete/autocomplete-params.model';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';

/** Taps a field of an address form and plays the picker's page. Gives what the picker was asked. */
export async function choose(form: AddressForm, field: AddressField, option: AddressOptionModel): Promise<unknown> {
  form.pick(form.fields.find(({ fieldType }) => fieldType === field)!);
  await new Promise((resolve) => setTimeout(resolve));
  const asked = TestBed.inject(NavigationProvider).readSharedNavParams(autocompleteParam, true);
  TestBed.inject(EventBus).publish(AppEvents.autocompleteComponent, asked, option);
  return asked;
}

/** Calle Mayor ("S1") in Madrid ("L1"). */
export async function chooseStreet(form: AddressForm): Promise<void> {
  await choose(form, AddressField.PROVINCE, { id: '28', value: 'Madrid' });
  await choose(form, AddressField.LOCALITY, { id: 'L1', value: 'MADRID' });
  await choose(form, AddressField.STREET, { id: 'S1', value: 'MAYOR', streetType: 'CALLE' });
}
