import { TestRequest } from '@angular/common/http/testing';
import { describe, expect, it } from 'vitest';
import { AddressField } from '@app/domain/addresses/address-field';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { choose, chooseStreet } from '@testing/address-form';
import { renderBlock } from '@testing/render-block';
import { NewCustomerAddressComponent } from './new-customer-address.component';

const module = {
  requiredFieldTexts: 'Provincia,Población,Calle,Número,Planta,Código postal',
  buttonTitle: 'Guardar',
  literalTitleAssignmentOk: 'Hecho',
  literalAlertTitleError: 'Fallo',
};

describe('a new address', () => {
  it('is created once, however often its account refuses it', async () => {
    const params = [give(SharedNavParamKey.billingAccountId, 'A1')];
    const { fixture, tap, answer, alerts, page } = await renderBlock(NewCustomerAddressComponent, {
      module,
      params,
      customer: {},
    });
    const form = fixture.componentInstance['form'];
    await chooseStreet(form);
    await choose(form, AddressField.FLOOR, { id: '003', value: 'Planta 3' });
    form.type(AddressField.NUMBER, '12');

    const writes: Record<string, unknown[]> = { POST: [], PUT: [] };
    const backend = (isAssigned: boolean) => (request: TestRequest) => {
      const { method, body } = request.request;
      if (method === 'GET') return request.flush([{ postCode: '28013' }]);
      writes[method].push(body);
      if (method === 'PUT' && !isAssigned) request.flush(null, { status: 500, statusText: 'KO' });
      else request.flush({ customer: { id: 'DIR-9' } });
    };
    await tap('Guardar');
    await answer(backend(false));
    expect(page.leave).not.toHaveBeenCalled();
    await tap('Guardar');
    await answer(backend(true));

    const assignment = { customer: { postalContact: [{ id: 'DIR-9' }] }, billingAccount: { id: 'A1' } };
    expect(writes).toMatchObject({
      POST: [
        { postalContact: [{ streetName: 'MAYOR', wzqIDsource: 'S1', postCode: '28013', floorNumber: 'Planta 3' }] },
      ],
      PUT: [assignment, assignment],
    });
    expect(alerts).toEqual(['Fallo', 'Hecho']);
    expect(page.leave).toHaveBeenCalledOnce();
  });

  it('cannot be filled in for no account', async () => {
    const { text } = await renderBlock(NewCustomerAddressComponent, { module });
    expect(text()).not.toMatch(/Provincia|Guardar/);
  });
});
