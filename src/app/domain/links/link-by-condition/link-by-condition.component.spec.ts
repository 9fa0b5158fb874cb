import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { renderBlock } from '@testing/render-block';
import { LinkByConditionComponent } from './link-by-condition.component';

const module = {
  cidLink: '1',
  cidLinkNoCondition: '2',
  Enlaces: [
    { cid: '1', Titulo: 'Mejora', url: '/a.json' },
    { cid: '2', Titulo: 'Contrata', url: '/b.json' },
  ],
};

/** What a customer with so many mobiles and landlines reads. */
async function read(condition: string, mobiles: number, landlines: number, changes = {}) {
  // With no lines at all `isStandAloneMobile` is false, yet the second link is expected then, so
  // that method alone can't decide.
  const customer = {
    getData: () => Promise.resolve(),
    getAllTelephoneNumbersMobiles: () => Array(mobiles).fill('600111222'),
    getAllTelephoneNumbersLands: () => Array(landlines).fill('910100100'),
    isStandAloneMobile: () => mobiles > 0 && !landlines,
  };
  const { text } = await renderBlock(LinkByConditionComponent, {
    module: { ...module, condition, ...changes },
    providers: [provideHttpClient() as never, { provide: CustomerViewProvider, useValue: customer }],
  });
  TestBed.resetTestingModule();
  return text();
}

describe('LinkByConditionComponent', () => {
  // A missing mobile hides the link, while a missing landline swaps it for the second one. The
  // last row differs only in case and matches no condition.
  it.each([
    ['UserWithMobiles', 1, 1, 'Mejora'],
    ['UserWithMobiles', 0, 1, ''],
    ['UserWithFixed', 1, 1, 'Mejora'],
    ['UserWithFixed', 0, 1, 'Mejora'],
    ['UserWithFixed', 1, 0, 'Contrata'],
    ['UserWithFixed', 0, 0, 'Contrata'],
    ['userwithfixed', 1, 1, ''],
  ])('%s with %i mobiles and %i landlines: "%s"', async (condition, mobiles, landlines, expected) => {
    expect(await read(condition, mobiles, landlines)).toBe(expected);
  });

  it('shows nothing in place of a link that the editor did not choose', async () => {
    // The `undefined` overwrites cid 2 of the shared module. The first link must not step in for
    // the missing one.
    expect(await read('UserWithFixed', 1, 0, { cidLinkNoCondition: undefined })).toBe('');
  });
});
