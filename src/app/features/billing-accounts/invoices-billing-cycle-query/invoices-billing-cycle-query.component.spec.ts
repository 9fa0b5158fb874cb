import { inject } from '@angular/core';
import { describe, expect, it } from 'vitest';
import { Flows } from '@app/cms/flow/flow';
import { JsonRecord } from '@app/shell/json/read-json';
import { give } from '@app/shell/navigation/nav-param';
import { BillingCycleId, SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { SampleCustomer } from '@testing/customer-view';
import { Reply, renderBlock } from '@testing/render-block';
import { cycleFlow } from '../cycles/cycle-flow';
import { InvoicesBillingCycleQueryComponent } from './invoices-billing-cycle-query.component';

const module = {
  paragraph2: 'Libre',
  menssageError1: 'No permitido',
  menssageError2: 'En curso',
  menssageError3: 'Sin comprobar',
  buttonText: 'Cambiar',
  buttonConfirm: 'Confirmar',
  alertOk: '$1 a $2, $3 a $4',
  literalGenericErrorWS: 'Más tarde',
  literalTitlePopUpSeveralAccount: 'Varias cuentas',
  listStatusSkip: 'BAJA,ANULADA',
};
const accepted = { status: 'ACEPTADA' };
const expedient = { status: 'En trámite', ticketCategory: 'Factura', ticketSubCategory: 'Cambio Ciclo Facturación' };

const customerWith = (own: JsonRecord, other: JsonRecord = accepted): SampleCustomer => ({
  lines: [
    { kind: 'mobile', number: '600111222' },
    { kind: 'mobile', number: '600111333', account: 'A2' },
  ],
  accounts: { A1: own, A2: other, withoutLines: { status: 'EN_ELABORACION' } },
});

describe('the check before a change of cycle', () => {
  it.each<[string, SampleCustomer, Reply]>([
    ['Libre', customerWith(accepted), [{ ...expedient, status: 'Cerrada' }]],
    ['Libre', customerWith(accepted, { status: 'ANULADA' }), []],
    ['No permitido', customerWith({ ...accepted, paymentMean: [] }), []],
    ['No permitido', customerWith(accepted, { status: 'EN_ELABORACION' }), []],
    ['En curso', customerWith(accepted), [expedient]],
    ['Sin comprobar', customerWith(accepted), { error: { code: 7 } }],
  ])('says "%s" (%#)', async (message, customer, expedients) => {
    const { answer, text, element } = await renderBlock(InvoicesBillingCycleQueryComponent, { module, customer });
    await answer(expedients);
    expect(text()).toBe(`Cuenta A1 ${message} Cambiar`);
    expect(element.querySelector<HTMLButtonElement>('.button')?.disabled).toBe(message !== 'Libre');
  });

  it('asks a customer with several accounts first', async () => {
    const setting = { module, customer: customerWith(accepted), says: 'no' as const };
    const { answer, tap, alerts, page } = await renderBlock(InvoicesBillingCycleQueryComponent, setting);
    await answer([]);
    await tap('Cambiar');
    expect(alerts).toEqual(['Varias cuentas']);
    expect(page.followLink).not.toHaveBeenCalled();
  });
});

describe('the confirmation of a cycle', () => {
  const chosen = {
    module,
    customer: customerWith(accepted),
    params: [give(SharedNavParamKey.cycleForChange, BillingCycleId.CICLO15)],
  };
  const period = (planType: string, startDateTime: string, endDateTime: string) => ({
    planType,
    validFor: { startDateTime, endDateTime },
  });
  const paymentPlan = [
    period('AdjustmentBillingCyclePayment', '2024-04-01', '2024-04-14'),
    period('OriginBillingCyclePayment', '2024-03-01', '2024-03-31'),
  ];

  it('is not offered without the check', async () => {
    const { answer, element } = await renderBlock(InvoicesBillingCycleQueryComponent, chosen);
    await answer([]);
    expect(element.querySelector('button')).toBeNull();
  });

  it.each<[Reply, string]>([
    [{ paymentPlan }, '01/03/2024 a 31/03/2024, 01/04/2024 a 14/04/2024'],
    [{ code: 0, description: 'Bien' }, ''],
    [{ code: 9, description: '<b>No</b>' }, '<b>No</b>'],
    [{ error: { code: 9 } }, 'Más tarde'],
    [500, 'Más tarde'],
  ])('sends once, for the account that was checked, and tells of %j', async (reply, notice) => {
    const before = () => inject(Flows).begin(cycleFlow, { accountId: 'A2' });
    const block = await renderBlock(InvoicesBillingCycleQueryComponent, { ...chosen, before });
    await block.answer([]);
    await block.tap('Confirmar');
    await block.tap('Confirmar');
    const request = block.server.expectOne(({ method, url }) => method === 'PATCH' && url.endsWith('/A2'));
    expect(request.request.body.billStructure).toEqual({ cycleSpecification: { id: 'CICLO_15' } });
    if (typeof reply === 'number') request.flush({ description: 'Traza' }, { status: reply, statusText: 'KO' });
    else request.flush(reply);
    await block.answer([]);
    expect(block.alerts).toEqual([notice]);
    expect(block.page.leave).toHaveBeenCalledOnce();
  });

  it('takes no later one for a repetition, since each is checked first', async () => {
    const before = () => inject(Flows).begin(cycleFlow, { accountId: 'A2' });
    const block = await renderBlock(InvoicesBillingCycleQueryComponent, { ...chosen, before });
    await block.answer([]);
    await block.tap('Confirmar');
    await block.answer(504);
    await block.tap('Confirmar');
    block.server.expectOne(({ method }) => method === 'PATCH');
    expect(block.alerts).toEqual([expect.stringContaining('No hemos podido confirmarlo')]);
  });
});
