import { Television, openPage } from './support/open-page';
import { signIn } from './support/sign-in';
import { expect, test } from './support/test';

test.use({ contextOptions: { reducedMotion: 'reduce' } });

/** The lines of 12345678Z, one of each kind, as a link names them. A desktop starts with none. */
const lines: Record<string, [phoneNumber?: string, tv?: Television]> = {
  none: [],
  mobile: ['600100101'],
  landline: ['910100100'],
  fibre: ['610100103'],
  television: ['910100100', 'tv'],
};

/** The pages about a line, by the kinds of line that they are for. */
const pages = {
  mobile: [
    'shareGigasDashboard',
    'shareGigasStep1',
    'shareGigasPeriodicalStep1',
    'gigasManagement',
    'historical',
    'huchaDatos',
  ],
  'mobile fibre': ['simManagement', 'mainSim', 'pukCode', 'simReason'],
  'mobile landline': ['lineSettings', 'myRate'],
  'landline fibre': [
    'myWifi',
    'routerReboot',
    'routerPing',
    'wifiNetworks',
    'wifiNetwork',
    'wifiDevicesConnected',
    'wifiDevicesBlocked',
    'wifiSelfDiagnosis',
    'landingTv',
  ],
  television: ['tvAddChannels', 'tvPassword', 'tvPins', 'devicesTamselTv', 'paginabasica_gestion_sesiones_tamseltv'],
  'mobile landline fibre': [
    'callForwarding',
    'contractProducts',
    'contractProductGroups',
    'changeRate',
    'multilineRateChange',
  ],
  'mobile landline fibre television': [
    'myLine',
    'myConsumptions',
    'extraAmount',
    'myAgreementDetails',
    'myMobileDeviceInstallment',
    'deviceInstallmentDetails',
    'fibreMigration',
  ],
};

/** What does something, rather than lead to a line or to another page. */
const control = ':is(button, input, select, textarea):enabled:not(module-link *, [line-row])';

/** The pages of one test: opening them all takes a busy machine longer than it has. */
const FEW = 15;

const runs = Object.entries(lines).flatMap(([kind, line]) => {
  const forOthers = Object.entries(pages).flatMap(([kinds, ids]) => (kinds.split(' ').includes(kind) ? [] : ids));
  return Array.from({ length: Math.ceil(forOthers.length / FEW) }, (_, run) => {
    return { kind, line, ids: forOthers.slice(run * FEW, (run + 1) * FEW) };
  });
});

for (const { kind, line, ids } of runs) {
  test(
    `with this line active, no page for others does anything: ${kind}, from ${ids[0]} on`,
    { tag: '@desktop' },
    async ({ page, face }) => {
      await page.goto('/');
      await signIn(page);
      const content = page.locator('page-cms-content ion-content');
      const leave = async () => {
        await page.getByRole('button', { name: 'Volver' }).click();
        await expect(content).toHaveCount(0);
      };
      if (line.length) {
        await openPage(page, face, 'help', ...line);
        await leave();
      }
      for (const id of ids) {
        await openPage(page, face, id);
        await expect(content, id).toHaveText(/\S/);
        await expect.soft(content.locator('[role=status]'), id).toHaveCount(0);
        await expect.soft(content, id).not.toHaveText(/Reintentar|Inténtalo/i);
        await expect.soft(content.locator(control), id).toHaveCount(0);
        await leave();
      }
    },
  );
}
