/*
 * Takes the address block through a tap on its confirm button when the reply gives no place to
 * test. The flow is begun with a line, a street and number are filled in, and the reply is then
 * served. Each case expects exactly one alert and no step forward.
 */
import { inject } from '@angular/core';
import { describe, expect, it } from 'vitest';
import { Flows } from '@app/cms/flow/flow';
import { AddressField } from '@app/domain/addresses/address-field';
import { chooseStreet } from '@testing/address-form';
import { renderBlock } from '@testing/render-block';
import { coverageTestFlow } from '../coverage-test-flow';
import { DiagnosticTestOtherAddressComponent } from './diagnostic-test-other-address.component';

const module = {
  requiredFieldTexts: 'Provincia,Población,Calle,Número,,Código postal',
  streetNrErrorTitle: 'Sin número',
  literalButtonConfirmAddress: 'Aquí',
  literalTitleGescalOtherAddress: 'Sin coordenadas',
};

describe('DiagnosticTestOtherAddressComponent', () => {
  it.each([
    ['a number that the street lacks', [], ['Sin número'], true],
    ['a building that the register does not know', [{ postCode: '28013' }], ['Sin coordenadas'], false],
    ['one that has no post code either', [{}], ['Sin coordenadas'], false],
  ])('starts no test for %s', async (_case, reply, told, isDisabled) => {
    const { fixture, element, tap, answer, alerts, page } = await renderBlock(DiagnosticTestOtherAddressComponent, {
      module,
      before: () => inject(Flows).begin(coverageTestFlow, { diagnosticTestLine: '600111222' }),
    });
    const { form } = fixture.componentInstance;
    await chooseStreet(form);
    form.type(AddressField.NUMBER, '999');
    await fixture.whenStable();
    // Forgets calls made while the form was filled in, so the assertion below sees only what the
    // tap leads to.
    page.followLink.mockClear();

    await tap('Aquí');
    await answer(reply);
    expect(alerts).toEqual(told);
    expect(page.followLink).not.toHaveBeenCalled();
    // An unknown number keeps the button disabled, while a building without coordinates leaves it
    // enabled.
    expect(element.querySelector<HTMLButtonElement>('.foot button')?.disabled).toBe(isDisabled);
  });
});
