import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { give } from '@app/shell/navigation/nav-param';
import { renderBlock } from '@testing/render-block';
import { AddressField } from '../address-field';
import { autocompleteParam } from './autocomplete-params.model';
import { AutocompleteComponent } from './autocomplete.component';

async function openPicker(fieldToModify: AddressField, localityId = '') {
  const params = { fieldToModify, placeHolder: 'Busca', province: 'Madrid', localityId };
  const block = await renderBlock(AutocompleteComponent, { params: [give(autocompleteParam, params)] });
  const chosen = vi.fn();
  TestBed.inject(EventBus).subscribe(AppEvents.autocompleteComponent, (_asked, option) => chosen(option));
  async function type(text: string) {
    const input = block.element.querySelector('input')!;
    input.value = text;
    input.dispatchEvent(new Event('input'));
    await new Promise((resolve) => setTimeout(resolve));
    await block.fixture.whenStable();
  }
  return { ...block, chosen, type, rows: () => block.element.querySelectorAll('li').length };
}

describe('the address picker', () => {
  it.each([
    [AddressField.PROVINCE, 52, 'a', 6, 'Alacant', '03'],
    [AddressField.PROVINCE, 52, 'malaga ', 1, 'Málaga', '29'],
    [AddressField.PROVINCE, 52, 'alicante', 1, 'Alacant', '03'],
    [AddressField.PROVINCE, 52, 'la coruña', 1, 'A Coruña', '15'],
    [AddressField.FLOOR, 131, '3º', 1, 'Planta 3', '003'],
    [AddressField.FLOOR, 131, '1', 21, 'Planta 1', '001'],
    [AddressField.FLOOR, 131, 'Bajo ', 1, 'Bajo', 'BA'],
    [AddressField.FLOOR, 131, 'ático', 2, 'Atico', 'AT'],
    [AddressField.PORTAL, 90, 'portal c', 2, 'Portal CH', 'CH'],
    [AddressField.PORTAL, 90, '9', 3, 'Portal 9', 'O9'],
    [AddressField.PORTAL, 90, 'b', 2, 'Puerta B', 'UB'],
  ])('filters table %i of %i rows by "%s"', async (field, all, text, left, value, id) => {
    const { rows, type, tap, chosen, page } = await openPicker(field);
    expect(rows()).toBe(all);
    await type(text);
    expect(rows()).toBe(left);
    await tap(value);
    expect(chosen).toHaveBeenCalledWith({ id, value });
    expect(page.leave).toHaveBeenCalled();
  });

  it('searches from three letters on, and shows nothing that was found for an earlier text', async () => {
    const { type, answer, text, server, tap, chosen } = await openPicker(AddressField.STREET, 'L1');
    const streets = [{ streetType: 'CALLE', streetName: 'MAYOR', wzqAddressExternalId: [{ externalId: 7 }] }];
    await type('MAY');
    await type('MA');
    server.expectOne(({ url }) => url.includes('text=May&')).flush(streets);
    await answer(500);
    expect(text()).toBe('Busca Escribe al menos tres letras del nombre.');

    await type('mayo');
    await answer(streets);
    await tap('CALLE MAYOR');
    expect(chosen).toHaveBeenCalledWith({ id: '7', value: 'MAYOR', streetType: 'CALLE' });
  });
});
