import { inject } from '@angular/core';
import { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { HttpPendingRequestProvider } from '@app/shell/http/http-pending-request.provider';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { pause } from '@app/shell/pause';
import { LoginSession } from '@app/signin/session/login-session';
import { productJson, useCatalogue } from '@testing/catalogue';
import { SampleLine, customerViewJson } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { ContractProductAllLinesCmsModel } from './contract-product-all-lines.cms-model';
import { ContractProductAllLinesComponent } from './contract-product-all-lines.component';
import { summaryOf } from './order-summary';

const module = {
  literalBotonActivar: 'Contratar',
  literalBotonDesactivar: 'Dar de baja',
  literalBotonActivarAll: 'Todas',
  literalErrorMicroPrice: 'Sin precio',
  literalOKContractSubtitle: '<p class##bien#><img src$image>Hecho:</p>$lines',
  literalKOContractSubtitle: '<p class##mal#><img src$image>Fallido:</p>$lines',
  literalKoOrderInProgress: 'Ocupada',
};

const mobile = (number: string, more: Partial<SampleLine> = {}): SampleLine => ({ kind: 'mobile', number, ...more });

/** `late` takes the request for the lines as they are now, and leaves it open. */
async function show(lines: SampleLine[], price: number | string = 3, linesNow = lines, late?: TestRequest[]) {
  const block = await renderBlock(ContractProductAllLinesComponent, {
    module,
    customer: { lines },
    params: [give(SharedNavParamKey.idProductMoreInfo, 'C_5')],
    before: () => {
      useCatalogue([productJson('C_5', 'Bono', { NOMBRE_TECNICO_KOV7R: 'BONO_5' })]);
      inject(LoginSession).loginData.userId = '12345678Z';
    },
  });
  const productOfferingPrice = [{ price: [{ taxIncludedAmount: price }] }];
  await block.answer((request) => {
    const address = request.request.urlWithParams;
    if (address.includes('customerView') && late) return void late.push(request);
    if (address.includes('customerView')) return request.flush(customerViewJson({ lines: linesNow }));
    if (address.includes('600000009')) return request.flush(null, { status: 500, statusText: 'KO' });
    const productOrder = address.includes('600000008') ? [{}] : [{ id: '5' }];
    request.flush({
      productOffering: [{ productSpecification: { id: 'C_5' }, productOfferingPrice }],
      productOrder,
      error: { code: 0 },
    });
  });
  const accept = async () => {
    block.element.querySelector<HTMLElement>('accept-conditions input')?.click();
    await block.fixture.whenStable();
  };
  const sent = (): TestRequest[] => block.server.match(({ method }) => method === 'POST');
  return { ...block, accept, sent };
}

describe('contracting an add-on for several lines', () => {
  it('orders once for each line that may have it, on its own account, and tells what became of each', async () => {
    const { tap, accept, sent, answer, alerts, page } = await show([
      mobile('600000001'),
      mobile('600000002', { account: 'A2' }),
      mobile('600000003'),
      mobile('600000007', { components: ['C_5'] }),
      mobile('600000008'),
      mobile('600000009'),
    ]);
    await tap('Todas');
    await accept();
    await tap('Contratar');
    await tap('Contratar');
    const orders = sent();
    expect(
      orders.map(({ request: { body } }) => [
        body.orderItem[0].product.productCharacteristic[0].value,
        body.billingAccount.id,
      ]),
    ).toEqual([
      ['600000001', 'A1'],
      ['600000002', 'A2'],
      ['600000003', 'A1'],
    ]);
    expect(orders[0].request.body.orderItem[0]).toMatchObject({
      action: 'ALTA',
      type: 'BONO MOVIL',
      product: { id: '5', name: 'BONO_5' },
    });
    orders[0].flush({ error: { code: 0 } });
    orders[1].flush({ error: { code: 518 } });
    orders[2].error(new ProgressEvent('error'));
    await answer({});
    expect(alerts).toEqual([
      expect.stringMatching(/^Fallido: 600 000 002 Ocupada No nos ha llegado.* 600 000 003 Hecho: 600 000 001$/),
    ]);
    expect(page.leave).toHaveBeenCalledOnce();
  });

  it.each([
    ['nothing', [], 2],
    ['the own line’s new add-on', ['C_5'], 1],
  ])('names the lines it could not ask, keeps what is ticked, and asks again: %s', async (_, components, count) => {
    const lines = [mobile('600000001'), mobile('600000002'), mobile('600000009')];
    const linesNow = [mobile('600000001', { components }), ...lines.slice(1)];
    const { tap, answer, accept, sent, text } = await show(lines, 3, linesNow);
    expect(text()).toMatch(/No hemos podido comprobar si este servicio vale para 600 000 009\./);
    await tap('Todas');
    await tap('Reintentar');
    await answer({ productOrder: [{ id: '5' }], error: { code: 0 } });
    expect(text()).not.toContain('No hemos podido');
    await accept();
    await tap('Contratar');
    expect(sent()).toHaveLength(count);
    await answer({});
  });

  it.each([
    ['mobile', 0, 1],
    ['mobile', '', 0],
    ['broadband', 0, 1],
    ['broadband', '', 0],
  ] as const)('for a %s line at the price "%s" sends %i orders', async (kind, price, count) => {
    const { accept, element, sent, answer, fixture } = await show([{ kind, number: '600000001' }], price);
    await accept();
    element.querySelector<HTMLElement>('.button')?.click();
    await fixture.whenStable();
    expect(sent()).toHaveLength(count);
    await answer({});
  });

  it('says for which lines a silent backend was not asked any more', () => {
    const lines = ['600000001', '600000002'].map((phoneNumber) => ({ phoneNumber }));
    const notice = summaryOf(lines, [{ answer: true }, 'not tried'], new ContractProductAllLinesCmsModel());
    expect(notice.kind).toBe('warning');
    expect(notice.message).toMatch(/No hemos llegado a pedirlo.*600 000 002.*600 000 001/);
  });

  it('orders nothing twice that was contracted on another device since the sign-in, and says so', async () => {
    const lines = [mobile('600000001'), mobile('600000002')];
    const linesNow = [mobile('600000001', { components: ['C_5'] }), lines[1]];
    const { tap, accept, sent, answer, alerts } = await show(lines, 3, linesNow);
    await tap('Todas');
    await accept();
    await tap('Contratar');
    const orders = sent();
    expect(orders).toHaveLength(1);
    orders[0].flush({ error: { code: 0 } });
    await answer({});
    expect(alerts).toEqual([expect.stringMatching(/^Ya estaba contratado.* 600 000 001 Hecho: 600 000 002$/)]);
  });

  it('offers nothing anew that a partial answer leaves out', async () => {
    const { text } = await show([mobile('600000001', { components: ['C_5'] })], 3, [mobile('600000001')]);
    expect(text()).toMatch(/Dar de baja$/);
  });

  it('is there before the new answer, for which only an order waits', async () => {
    const late: TestRequest[] = [];
    const { tap, accept, sent, alerts, fixture } = await show([mobile('600000001')], 3, undefined, late);
    await accept();
    await tap('Contratar');
    expect(sent()).toEqual([]);
    late[0].flush(customerViewJson({ lines: [mobile('600000001', { components: ['C_5'] })] }));
    await vi.waitFor(() => expect(alerts).toEqual([expect.stringContaining('Ya estaba contratado')]));
    await fixture.whenStable();
    expect(sent()).toEqual([]);
  });

  it('orders nothing by itself when the session has ended meanwhile, and the phone has begun another', async () => {
    const late: TestRequest[] = [];
    const lines: SampleLine[] = [{ kind: 'broadband', number: '600000001' }];
    const { tap, accept, sent } = await show(lines, 3, lines, late);
    await accept();
    await tap('Contratar');
    TestBed.inject(HttpPendingRequestProvider).allCancelled.next();
    late[0].flush(customerViewJson({ lines }));
    await pause(50);
    expect(sent()).toEqual([]);
  });

  it('offers to cancel what the line has, and shows none of the marks of the summary', async () => {
    const { tap, sent, answer, alerts } = await show([mobile('600000001', { components: ['C_5'] })], '');
    await tap('Dar de baja');
    const [order] = sent();
    expect(order.request.body.orderItem[0].action).toBe('BAJA');
    order.flush({ error: { code: 520 } });
    await answer({});
    expect(alerts.at(-1)).toBe('Fallido:');
  });
});
