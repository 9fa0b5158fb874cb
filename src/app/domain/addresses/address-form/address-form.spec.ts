/*
 * Exercises `AddressForm` with a faked address backend, picker page and alerts. `setUp` gives a
 * form, a way to create a second one beside it, and `told`, which collects the titles of the
 * alerts shown. Most tests first choose province, town and street through the picker, then type a
 * number, which is what the post code lookup depends on. `validate` then either gives the address
 * or leaves its complaints in `told`.
 */
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { choose, chooseStreet } from '@testing/address-form';
import { FakePage, blockProviders } from '@testing/render-block';
import { LinkNavigationProvider } from '@app/cms/navigation/link-navigation.provider';
import { AddressField } from '../address-field';
import { AddressProvider, SearchOvertaken } from '../address/address.provider';
import { AddressForm } from './address-form';
import { AddressFormVariant, createFields } from './address-form-fields';
import { AddressFormCmsModel } from './address-form.cms-model';

const { PROVINCE, LOCALITY, STREET, NUMBER, FLOOR, POSTAL_CODE, NUMBER_BLOCK, LETTER_NUMBER } = AddressField;

const complaints = ['province', 'locality', 'streetNr', 'required', 'form', 'block', 'portal'];
/**
 * Each error title is the complaint's own name, so `told` reads as a list of complaints. The lone
 * comma in `optionalPlaceHolders` matters for "customer", which has optional fields only when that
 * text is not empty.
 */
const module = {
  requiredFieldTexts: 'a,b,c,d,e,f',
  optionalFieldTexts: 'g,h,i,j,k,l',
  optionalPlaceHolders: ',',
  ...Object.fromEntries(complaints.map((about) => [`${about}ErrorTitle`, about])),
};

function setUp(variant: AddressFormVariant = 'order') {
  const page = new FakePage();
  const told: string[] = [];
  // Every lookup finds this code unless a test queues another answer, so typing a number is enough
  // to complete the post code.
  const getPostCode = vi.fn().mockResolvedValue('28013');
  TestBed.configureTestingModule({
    providers: [
      blockProviders(page, {}),
      { provide: LinkNavigationProvider, useValue: { navigateToLinkUrl: page.followLink } },
      { provide: AlertProvider, useValue: { tell: async ({ title }: { title: string }) => told.push(title) } },
      { provide: AddressProvider, useValue: { getPostCode } },
    ],
  });
  // The form calls `inject` while it is being built, so it has to be created inside an injection
  // context.
  const create = () =>
    TestBed.runInInjectionContext(() => new AddressForm(new AddressFormCmsModel().deserializeCmsData(module), variant));
  return { form: create(), create, told, getPostCode, page };
}

describe('the address form', () => {
  it('names a required field without a label by its placeholder', () => {
    // Joined, the labels are `a,,c,d,e,f,,h`. The gap at position 1 is a required field and takes
    // the placeholder "2"; the gap at position 6 is optional, so that field is dropped and "h"
    // follows "f".
    const texts = { requiredFieldTexts: 'a,,c,d,e,f', requiredPlaceHolders: '1,2', optionalFieldTexts: ',h' };
    const fields = createFields(new AddressFormCmsModel().deserializeCmsData(texts), 'order');
    expect(fields.map(({ title }) => title)).toEqual(['a', '2', 'c', 'd', 'e', 'f', 'h']);
  });

  it('opens the picker of a town or a street only once there is something to search in', async () => {
    const { form, told, page } = setUp();
    // Fields 1 and 2 are the town and the street. Neither has its predecessor yet, so each
    // complains instead of opening the page.
    form.pick(form.fields[1]);
    form.pick(form.fields[2]);
    expect(told).toEqual(['province', 'locality']);
    expect(page.followLink).not.toHaveBeenCalled();

    await chooseStreet(form);
    expect(await choose(form, STREET, { id: 'S2', value: 'SOL' })).toMatchObject({ localityId: 'L1' });
    expect(await choose(form, LOCALITY, { id: 'L2', value: 'GETAFE' })).toMatchObject({
      province: 'Madrid',
      localityId: '',
    });
  });

  // The expected text is province, town, street, street type, number and post code. A change
  // clears what depended on the old choice, and it goes by id: a town also called MADRID but with
  // the id L2 still empties the street and all after it. Choosing the same province again, or a
  // floor, clears nothing.
  it.each([
    ['the same province', PROVINCE, { id: '28', value: 'Madrid' }, 'Madrid|MADRID|MAYOR|CALLE|12|28013'],
    ['another province', PROVINCE, { id: '46', value: 'Valencia' }, 'Valencia|||||'],
    ['a namesake of the town', LOCALITY, { id: 'L2', value: 'MADRID' }, 'Madrid|MADRID||||'],
    [
      'a namesake of the street',
      STREET,
      { id: 'S2', value: 'MAYOR', streetType: 'PLAZA' },
      'Madrid|MADRID|MAYOR|PLAZA||',
    ],
    ['a floor', FLOOR, { id: '003', value: 'Planta 3' }, 'Madrid|MADRID|MAYOR|CALLE|12|28013'],
  ])('keeps only what still holds after %s', async (_, field, option, left) => {
    const { form, create } = setUp();
    // This form hears the same picker answers on the event bus, but must ignore them because it
    // did not ask.
    const bystander = create();
    await chooseStreet(form);
    form.type(NUMBER, '12');
    await form.lookUpPostCode();
    await choose(form, field, option);
    expect(Object.values(form.newAddress()).join('|')).toBe(left);
    expect(bystander.newAddress().province).toBe('');
  });

  it('waits for the post code that the same tap asked for, and drops that of an earlier number', async () => {
    const { form, getPostCode } = setUp('tracking');
    await chooseStreet(form);
    getPostCode.mockResolvedValueOnce('28001');
    form.type(NUMBER, '1');
    // Not awaited, so that the number changes while this lookup is still open. Its 28001 then
    // belongs to building L1/S1/1, no longer the one on the form, and is thrown away.
    void form.lookUpPostCode();
    form.type(NUMBER, '12');
    void form.lookUpPostCode();
    // `validate` joins the lookup already under way for number 12 instead of starting its own,
    // hence two calls and not three.
    expect((await form.validate())?.text(POSTAL_CODE)).toBe('28013');
    expect(getPostCode.mock.calls).toEqual([
      ['L1', 'S1', '1'],
      ['L1', 'S1', '12'],
    ]);
  });

  it('looks a house without a number up as 0, and leaves on screen what was typed', async () => {
    const { form, getPostCode } = setUp('tracking');
    await chooseStreet(form);
    form.type(NUMBER, 's/n');
    // The address gives "0" as the number's text, while the stored option keeps "s/n" for the
    // screen.
    expect((await form.validate())?.text(NUMBER)).toBe('0');
    expect(getPostCode).toHaveBeenCalledWith('L1', 'S1', '0');
    expect(form.values().option(NUMBER).value).toBe('s/n');
  });

  it('empties a number that does not exist, but not one whose lookup was overtaken or failed', async () => {
    const { form, getPostCode, told } = setUp('tracking');
    await chooseStreet(form);
    // Three outcomes are queued in order: overtaken, failed and no such number. Each lookup is
    // forgotten once it settles, so the next attempt asks again for the same number.
    getPostCode.mockRejectedValueOnce(new SearchOvertaken()).mockRejectedValueOnce(new Error('503'));
    getPostCode.mockResolvedValueOnce(undefined);
    form.type(NUMBER, '999');
    await form.lookUpPostCode();
    // An overtaken lookup changes nothing and tells the customer nothing.
    expect([form.newAddress().number, told]).toEqual(['999', []]);
    expect(await form.validate()).toBeUndefined();
    // `splice` also empties the list, so the last check sees only the complaint of the third
    // lookup.
    expect([form.newAddress().number, told.splice(0)]).toEqual(['999', ['No hemos podido comprobar la dirección']]);
    expect(await form.validate()).toBeUndefined();
    expect([form.newAddress().number, told]).toEqual(['', ['streetNr']]);
  });

  // The lists leave out the post code, because the lookup fills it in once there is a number.
  // Without a floor, "order" stops at `required` and never gets to the block and portal checks.
  // "migracion" accepts a flat without its portal, and "tracking" has the single complaint `form`.
  it.each<[AddressFormVariant, AddressField[], string[]]>([
    ['order', [NUMBER], ['required']],
    ['order', [NUMBER, FLOOR, NUMBER_BLOCK, LETTER_NUMBER], ['block', 'portal']],
    ['customer', [NUMBER, FLOOR, LETTER_NUMBER], ['portal']],
    ['migracion', [NUMBER, FLOOR, LETTER_NUMBER], []],
    ['tracking', [NUMBER, LETTER_NUMBER], []],
    ['tracking', [], ['form']],
  ])('as "%s" with the fields %j complains of %j', async (variant, filled, expected) => {
    const { form, told } = setUp(variant);
    // This also sets the street type, without which every variant but "tracking" would complain of
    // `required`.
    await chooseStreet(form);
    for (const field of filled) form.type(field, '2');
    expect(!!(await form.validate())).toBe(!expected.length);
    expect(told).toEqual(expected);
  });
});
