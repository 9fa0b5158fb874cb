import { GlobalAppConfigCmsModel } from '../config/global-app-config.cms-model';
import { PushNotificationsLinksCmsModel } from '../config/push-notifications-links.cms-model';
import { TwoFactorAuthenticationCmsModel } from '../config/two-factor-authentication.cms-model';
import { readBuiltInCopy } from './built-in-copies';

const environments = ['IC', 'UAT', 'UAT2', 'PRO', 'PRO_EDIT'];

describe('readBuiltInCopy', () => {
  it.each(environments)('has the three pages of %s', async (name) => {
    const [config, login, menu] = await Promise.all(
      ['globalConfigurations', 'login', 'menuPublic'].map((pageId) => readBuiltInCopy(name, 'Default', pageId)),
    );
    expect(config.Page.Modulos).toHaveLength(3);
    expect(login.Page.Modulos[0].loginGoButton).toBe('Entrar');
    expect(menu.Page.Modulos[0].EnlacesPrincipales[0].tipo).toBe(name === 'PRO_EDIT' ? 'Externo' : 'Interno');
  });

  it.each([
    ['BROWSER', 'Default', 'login'],
    ['ASE', 'Default', 'login'],
    ['PRO', 'Movil', 'login'],
    ['PRO', 'Default', 'help'],
    ['PRO', 'Default', '../Default/login'],
  ])('has nothing for %s, %s, %s', async (...path) => {
    expect(await readBuiltInCopy(...path)).toBeUndefined();
  });

  it('holds every text, image and link that the configuration of production needs', async () => {
    const [config, twoFactor, pushLinks] = (await readBuiltInCopy('PRO', 'Default', 'globalConfigurations')).Page
      .Modulos;
    const empty = (model: object) =>
      Object.entries(model)
        .filter(([, value]) => value === '' || (value instanceof Object && 'url' in value && !value.url))
        .map(([name]) => name)
        .filter((name) => !['appContentType', 'subtitle', 'htmlBody'].includes(name));
    // Production leaves these to the page of the CMS
    expect(empty(new GlobalAppConfigCmsModel().deserializeCmsData(config))).toEqual([
      'titleErrorCustomerView',
      'literalErrorCustomerView',
      'listDniIdSession',
      'emailRateApp',
      'linkChatbot',
      'urlUpdateApp',
    ]);
    expect(empty(new TwoFactorAuthenticationCmsModel().deserializeCmsData(twoFactor))).toEqual([]);

    const links = new PushNotificationsLinksCmsModel().deserializeCmsData(pushLinks);
    const pages = ['default', 'myInvoices', 'contractProducts', 'watson', 'billingCycle'].map((name) =>
      links.getLinkById(name)?.url.split('/').pop(),
    );
    expect(pages).toEqual([
      'notifications.json',
      'myInvoices.json',
      'contractProducts.json',
      'paginabasica_chatbot.json',
      '',
    ]);
    expect(links.getLinkById('other')).toBeUndefined();
  });
});
