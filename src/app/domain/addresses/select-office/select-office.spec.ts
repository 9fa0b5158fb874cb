import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { GivenParam, give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { renderBlock } from '@testing/render-block';
import { officeHoursAlert } from './office';
import { SelectOfficeComponent } from './select-office.component';

const module = {
  literalGeneralError: 'Sin línea',
  literalErrorPostalCode: 'No vale',
  literalNoOffices: 'Ninguna',
  literalMicroError: 'Fallo',
  literalSelectOfficeButton: 'Recoger',
};
const sites = [
  { id: 'M', description: 'MENSAJERO', name: 'Mensajero' },
  { id: 'O1', description: 'ESTAFETA', name: 'Centro', geographicLocation: { geometry: [{ x: '40.4', y: '-3.7' }] } },
  { id: 'O2', description: 'ESTAFETA', name: 'Sin posición' },
];
const line = (number: string) => give(SharedNavParamKey.msisdn, number);

async function openPicker(...params: GivenParam[]) {
  const customer = { lines: [{ kind: 'mobile' as const, number: '600111222' }] };
  const block = await renderBlock(SelectOfficeComponent, { module, params, customer });
  /** Gives the query that went out, if any. */
  async function search(postCode: string, found: object = sites): Promise<string> {
    const input = block.element.querySelector('input')!;
    input.value = postCode;
    input.dispatchEvent(new Event('input'));
    block.element.querySelector('form')!.dispatchEvent(new Event('submit'));
    let query = '';
    await block.answer((request) => {
      const { url } = request.request;
      if (url.includes('wzqCustomer')) return request.flush({ customer: { postalContact: [{ city: 'GETAFE' }] } });
      query = decodeURIComponent(url);
      request.flush(found);
    });
    return query;
  }
  return { ...block, search };
}

describe('the post-office picker', () => {
  it('hands over an office of the list on screen, also without a map', async () => {
    const { search, element, tap, page, fixture, text } = await openPicker(line('600111222'));
    const chosen = vi.fn();
    TestBed.inject(EventBus).subscribe(AppEvents.changeOffice, ({ id }: GeographicSiteModel) => chosen(id));
    const chooseLast = async () => {
      element.querySelectorAll<HTMLElement>('input[type=radio]')[1].click();
      await fixture.whenStable();
    };
    await search('28005');
    expect(text()).not.toContain('Mensajero');
    expect(element.querySelector<HTMLElement>('app-map-view')!.style.display).toBe('none');
    await chooseLast();
    await search('28006');
    await tap('Recoger');
    expect(chosen).not.toHaveBeenCalled();

    await chooseLast();
    await tap('Recoger');
    expect(chosen.mock.calls).toEqual([['O2']]);
    expect(page.leave).toHaveBeenCalledOnce();
  });

  it.each([
    [[line('600111222')], /city=GETAFE&vapId=2190.*operation=ALTA/],
    [
      [line('912345678'), give(SharedNavParamKey.operationSubtypeNumber, '2540')],
      /vapId=2195.*REENVIO SIM&operationSubtype=2540/,
    ],
  ])('searches for the shipment that it was opened for: %j', async (params, query) => {
    expect(await (await openPicker(...params)).search('01000')).toMatch(query);
  });

  it('shows the outcome of the last search alone', async () => {
    const { search, text } = await openPicker(line('600111222'));
    await search('52999', []);
    expect(text()).toBe('Ninguna');
    for (const wrong of ['00999', '53000', '1000', '1e4.0'])
      expect([await search(wrong), text()]).toEqual(['', 'No vale']);
    await search('28005', { error: { code: 7 } });
    expect(text()).toBe('Fallo Reintentar');
  });

  it('offers no search without a line', async () => {
    expect((await openPicker()).text()).toBe('Sin línea');
  });

  it('lets no markup of the backend into the opening hours', () => {
    const office = new GeographicSiteModel({
      name: '<b>',
      phoneNumber: '<i>',
      calendar: [{ day: '<u>', openingTimesDescription: '<s>' }],
    });
    const { title, message } = officeHoursAlert(office);
    expect(`${title}${message}`).not.toMatch(/<[bius]>/);
  });
});
