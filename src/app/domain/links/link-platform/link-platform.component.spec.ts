import { Platform } from '@ionic/angular/platform';
import { TestBed } from '@angular/core/testing';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { renderBlock } from '@testing/render-block';
import { LinkPlatformComponent } from './link-platform.component';

const module = {
  cidLinkAndroid: '1',
  cidLinkIOS: '2',
  cidLinkMovilizado: '3',
  literalTitlePopupUnpaid: 'Tienes una factura pendiente',
  Enlaces: ['Android', 'iPhone', 'Web'].map((Titulo, index) => ({ cid: `${index + 1}`, Titulo, url: '/a.json' })),
};

async function render(changes = {}, platforms = ['android'], segments: string | null = '') {
  const presentError = vi.fn();
  const getAllCustomerSegmentsOrdered = async () => segments ?? Promise.reject(new Error('down'));
  const hasCustomerNonpayment = (text: string) => text.includes('impago');
  const shown = await renderBlock(LinkPlatformComponent, {
    module: { ...module, ...changes },
    providers: [
      { provide: Platform, useValue: { is: (name: string) => platforms.includes(name) } },
      { provide: AlertProvider, useValue: { presentError } },
      {
        provide: MassiveProfileProvider,
        useValue: { getAllCustomerSegmentsOrdered, hasCustomerNonpayment },
      },
      {
        provide: LoginProvider,
        useValue: { getLoginDataModel: () => ({ userId: '12345678Z' }) },
      },
    ],
  });
  const tap = async () => {
    shown.element.querySelector('button')?.click();
    await new Promise((resolve) => setTimeout(resolve));
  };
  return { text: shown.text(), tap, followLink: shown.page.followLink, presentError };
}

describe('LinkPlatformComponent', () => {
  it.each([
    [['android'], 'Android'],
    [['ios'], 'iPhone'],
    [['android', 'mobileweb'], 'Web'],
    [['desktop'], 'Web'],
  ])('on %j shows the link for "%s"', async (platforms, expected) => {
    expect((await render({}, platforms)).text).toBe(expected);
  });

  it('shows itself only to the users on its list', async () => {
    expect((await render({ listUser: '12345678Z,X1' })).text).toBe('Android');
    TestBed.resetTestingModule();
    expect((await render({ listUser: 'X1, 12345678Z' })).text).toBe('');
  });

  it.each([
    ['a customer in debt gets a notice', { unpaid: 'true' }, 'ruRavorav_impago', 0, 1],
    ['a customer without debts passes', { unpaid: 'true' }, 'ruRavorav_joven', 1, 0],
    ['nobody waits for a service that fails', { unpaid: 'true' }, null, 1, 0],
    ['a link without navigation leaves taps to others', { navigation: 'false' }, '', 0, 0],
  ])('%s', async (_what, changes, segments, pages, notices) => {
    const { tap, followLink, presentError } = await render(changes, ['android'], segments);
    await tap();
    expect(followLink).toHaveBeenCalledTimes(pages);
    expect(presentError).toHaveBeenCalledTimes(notices);
  });
});
