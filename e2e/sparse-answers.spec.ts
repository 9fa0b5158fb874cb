import type { Json } from '../src/app/shell/json/read-json';
import { form } from './support/card-form';
import { openPage } from './support/open-page';
import { tap } from './support/screens';
import { giveCode } from './support/second-factor';
import { signIn } from './support/sign-in';
import { chooseCard } from './support/sim-order';
import { leaveOut, revise } from './support/sparse';
import { expect, test } from './support/test';

/** What the backend leaves out keeps nobody from ordering. Each answer is as sparse as it may be. */
test.describe('with sparse answers', { tag: '@desktop' }, () => {
  // A delivery without a cost is free, and only what goes home needs an address.
  for (const [delivery, leftOut] of [
    ['Oficina de correos', 'postalContact'],
    ['Mensajero', 'customerAccount'],
  ]) {
    test(`a SIM is ordered (${delivery})`, async ({ page, face, sandboxUrl }) => {
      await leaveOut(page, /geographicSite/, 'relatedParty', 'error');
      await leaveOut(page, /wzqCustomer/, leftOut, 'error');
      await page.goto('/');
      await signIn(page);
      await openPage(page, face, 'simManagement', '600100102');
      await tap(page, 'Pedir una SIM o eSIM');
      await chooseCard(page, delivery);
      await tap(page, 'Confirmar');
      await tap(page, 'Verificar');
      await giveCode(page, sandboxUrl);
      await tap(page, 'Aceptar');
      await expect(page.getByRole('button', { name: 'Activa tu SIM nueva' })).toBeVisible();
    });
  }

  test('another tariff and another speed are ordered', async ({ page, face }) => {
    // A commitment without words is passed over, and a television without channels costs nothing.
    await leaveOut(page, /productOfferingRatesv2/, 'error', 'description', 'wzqGroupName', 'wzqModel');
    await leaveOut(page, /contractedTvChannels/, 'error', 'product');
    await page.goto('/');
    await signIn(page, '18000001V');
    for (const [number, plan] of [
      ['600180011', /50 GB/],
      ['910180001', /1 Gb/],
    ] as const) {
      await openPage(page, face, 'changeRate', number);
      await page.getByRole('radio', { name: plan }).last().check();
      await tap(page, 'Continuar');
      await page.getByRole('checkbox').last().check();
      await tap(page, 'Confirmar el cambio');
      await expect(page.locator('ion-alert')).toContainText('Ya tienes tu nueva tarifa');
      await tap(page, 'Aceptar');
    }
  });

  test('an add-on is contracted for two lines', async ({ page, face }) => {
    await leaveOut(page, /bonosCompatibles/, 'error');
    await leaveOut(page, /productOffering\/WZQ/, 'error', 'name', 'productOfferingPriceAlteration');
    await page.goto('/');
    await signIn(page);
    await openPage(page, face, 'contractProducts', '600100101');
    await tap(page, 'Navegación segura');
    await tap(page, 'Marcar todas');
    await page.getByRole('checkbox', { name: 'He leído' }).check();
    await tap(page, 'Contratar');
    await expect(page.locator('ion-alert')).toContainText(/600 100 101.*600 100 102/s);
  });

  test('a portability is stopped', async ({ page, face }) => {
    // Neither a deadline nor a penalty.
    await leaveOut(page, /productOrder/, 'author', 'error');
    await page.goto('/');
    await signIn(page, '22222222J');
    await openPage(page, face, 'ordersInProgress');
    const card = page.locator('order-in-progress app-folding-card', { hasText: '910 700 700' });
    await card.getByRole('button', { name: 'Cancelar la portabilidad' }).click();
    await page.locator('cancel-portability').getByRole('button').click();
    await tap(page, 'Sí, cancelar');
    await tap(page, 'Aceptar');
    await expect(card).toContainText('Cancelado');
  });

  test('an offer and a new phone are taken', async ({ page }) => {
    // No conditions, no permanence, and no address but that of the post office.
    await leaveOut(page, /campaingManagements$/, 'descripcionComercial', 'error');
    await leaveOut(page, /dispositivoCampana/, 'idProducto', 'offertCharacteristic', 'error');
    await leaveOut(page, /wzqCustomer/, 'postalContact', 'error');
    await page.goto('/');
    await signIn(page, '22000001H');
    await tap(page, /^Tienes ofertas/);
    await tap(page, /^20 GB más/);
    await page.getByLabel('He leído y acepto').check();
    await tap(page, 'Activar oferta');
    await tap(page, 'Aceptar');

    await tap(page, /^Tienes ofertas/);
    await tap(page, /^Renueva tu móvil/);
    await page.getByRole('radio', { name: 'En una oficina' }).check();
    await page.getByLabel('Acepto las condiciones').check();
    await tap(page, 'Comprar');
    await expect(page.locator('ion-alert')).toContainText('Tu móvil está en camino');
  });

  test('a bill is paid, as far as the card form', async ({ page, face }) => {
    // Its account is known by the line that it pays for.
    await revise(page, /customerView/, ({ customer, error }) => ({
      customer: { ...customer, billingAccount: undefined },
      error,
    }));
    await page.goto('/');
    await signIn(page, '33333333P');
    await openPage(page, face, 'myInvoices', '600800801');
    await tap(page, 'Pagar ahora');
    await expect(form(page).getByLabel('Número de la tarjeta')).toBeVisible();
  });

  test('a network and a device are managed from anywhere', async ({ page, face }) => {
    // The router tells neither which networks are on, nor whom it keeps out.
    await revise(page, /serviceTest\/WZQ/, ({ serviceTest }) => {
      const told = serviceTest.testMeasure.filter(({ metricName }: Json) => !/enabled|macFilter/.test(metricName));
      return { serviceTest: { testMeasure: told } };
    });
    await page.goto('/');
    await signIn(page);
    await openPage(page, face, 'wifiNetworks', '910100100');
    await tap(page, /^Invitado/);
    await page.getByRole('switch', { name: 'Red encendida' }).click();
    await expect(page.locator('ion-alert')).toContainText('La red ya está encendida');
    await tap(page, 'Aceptar');

    await openPage(page, face, 'wifiDevicesConnected', '910100100');
    await tap(page, /^Consola/);
    await tap(page, 'Bloquear');
    await tap(page, 'Bloquear');
    await expect(page.locator('ion-alert')).toContainText('ya no puede entrar en tu Wi-Fi');
  });

  test('the group’s television is contracted, and a channel of it cancelled', async ({ page, face }) => {
    // The landline is under no offer, and neither the decoder nor its shipping has a price.
    await revise(page, /customerView/, ({ customer, error }) => {
      const product = customer?.product?.filter(({ wzqProductType }: Json) => wzqProductType !== 'Oferta');
      return { customer: { ...customer, product }, error };
    });
    await revise(page, /productOfferingv2View/, ({ productOffering }) => ({
      productOffering: productOffering.filter(({ id }: Json) => !['5191', '5192'].includes(id)),
    }));
    await leaveOut(page, /consultaEstadoTV/, 'error', 'description', 'productRelationship');
    await page.goto('/');
    await signIn(page, '18100001J');
    await openPage(page, face, 'myLine', '911810002');
    await page.getByRole('heading', { name: 'Mi fijo' }).waitFor();
    await tap(page, 'Contrata Tamsel TV');
    await tap(page, 'Elegir mis canales');
    await page.getByRole('checkbox', { name: 'Tamsel TV Deporte' }).check();
    for (const step of ['select-tamsel-tv-basic-packs', 'select-tamsel-tv-extra-packs'])
      await page.locator(step).getByRole('button', { name: 'Continuar' }).click();
    await tap(page, 'Enviar a esta dirección');
    await page.getByRole('checkbox', { name: 'Acepto las' }).check();
    await tap(page, 'Contratar');
    await tap(page, 'Aceptar');

    await tap(page, 'Ya tienes Tamsel TV');
    await tap(page, /^Tamsel TV Deporte/);
    await tap(page, 'Dar de baja');
    await tap(page, 'Sí, dar de baja');
    await expect(page.locator('ion-alert')).toContainText('Baja en curso');
    await tap(page, 'Aceptar');
    await expect(page.getByRole('button', { name: /^Tamsel TV Deporte/ })).toContainText('Baja en curso');
  });

  test('data is shared', async ({ page, face }) => {
    // Only the giving line has a state, nothing was given yet, and the report tells just what the plan has.
    await revise(page, /dataTransferState/, ({ error }) => ({
      error: { code: 0, details: error.details.filter(({ infoURL }: Json) => infoURL === '600200201') },
    }));
    await page.route(/trafficType=(dataTransfer|periodica)/, (route) => route.fulfill({ json: {} }));
    await revise(page, /usageReport/, ({ usageReports }) => ({
      usageReports: usageReports.map(({ publicKey, buckets }: Json) => ({
        publicKey,
        buckets: buckets.filter(({ wzqBucketType }: Json) => wzqBucketType === 'TARIFA'),
      })),
    }));
    await page.goto('/');
    await signIn(page, '01234567L');
    await openPage(page, face, 'shareGigasDashboard', '600200201');
    for (const [way, send] of [
      ['Compartir una vez', 'Compartir'],
      ['Compartir cada mes', 'Compartir cada mes'],
    ]) {
      await tap(page, way);
      await page.getByLabel('Número de móvil').last().fill('600200202');
      await tap(page, 'Continuar');
      await tap(page, 'Más gigas');
      await page.locator('amount-step').getByRole('button', { name: send, exact: true }).click();
      await tap(page, 'Sí, compartir');
      await tap(page, 'Aceptar');
      await page.locator('amount-step').waitFor({ state: 'detached' });
      await tap(page, 'Volver');
      await page.locator('receiver-picker').waitFor({ state: 'detached' });
    }
  });
});
