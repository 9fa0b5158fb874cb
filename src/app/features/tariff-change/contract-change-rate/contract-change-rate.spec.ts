import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { Flows } from '@app/cms/flow/flow';
import { LongAbsence } from '@app/customer/session-data/long-absence';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginDataModel } from '@app/signin/login-data/login-data.model';
import { LoginSession } from '@app/signin/session/login-session';
import { productJson, useCatalogue } from '@testing/catalogue';
import { customerViewJson } from '@testing/customer-view';
import { pick } from '@testing/form-input';
import { rateChoice } from '@testing/rates';
import { RenderedBlock, renderBlock } from '@testing/render-block';
import { changeRateFlow } from '../change-rate-refactor/destination-rate.model';
import { ChosenPack } from '../rates/pack-check';
import { ContractChangeRateComponent } from './contract-change-rate.component';

const landline = { kind: 'landline', number: '910180001' } as const;
const mobile = { kind: 'mobile', number: '600180011' } as const;

const module = {
  legalCardPart1: 'Acepto',
  literalContractButton: 'Contratar',
  literalContinueButton: 'Ver el contrato',
  literalTitleRequestOk: 'Hecho',
  literalTitleRequestKo: 'Sin cambio',
  literalAlertAdditionalLine3: 'sube a',
  penaltyMaxOriginVelocity: '600 Mb',
  cineProductIds: 'C_9',
  literalTvPenalty: 'El cine pide $1',
};

const show = (category: Parameters<typeof rateChoice>[0], keys = {}, pack?: ChosenPack) =>
  renderBlock(ContractChangeRateComponent, {
    module: { ...module, ...keys },
    customer: {
      lines: [landline, { kind: 'tv', number: landline.number }],
    },
    before: () => {
      useCatalogue([
        productJson('C_9', '', { UMBRALLLAMADAS: 'Sin límite' }),
        ...['C_TARIFF', 'C_OTHER', 'C_BONUS'].map((id) => productJson(id, '', { UMBRALDATOS: '20 GB' })),
      ]);
      inject(LoginSession).loginData = new LoginDataModel('12345678Z', LoginIdType.NIF_NIE);
      inject(Flows).begin(changeRateFlow, { ...rateChoice(category), pack });
    },
  });

const withComponents = (...components: string[]) => customerViewJson({ lines: [landline, { ...mobile, components }] });

const requestsTo = ({ server }: RenderedBlock<unknown>, part: string) => server.match(({ url }) => url.includes(part));

const commitment = (description: string, ...amounts: number[]) => ({
  description,
  serviceLevelAgreement: { name: 'BAJA' },
  category: [{ name: 'compromisos' }],
  productOfferingPrice: [{ price: amounts.map((dutyFreeAmount) => ({ dutyFreeAmount })) }],
});

const noPenalty = { productRates: [] };
const cinema = { customer: { product: [{ id: 'C_9', wzqProductType: 'Componente' }] }, error: { code: 200 } };

describe('the confirmation of a new rate', () => {
  it('has no button until all penalties are known, and lists each once', async () => {
    const block = await show('cambioCaudal');
    const presentAlert = vi.fn();
    Object.assign(TestBed.inject(AlertProvider), { presentAlert });
    await expect
      .poll(
        () =>
          requestsTo(block, 'productOfferingRates').map((request) =>
            request.flush({
              productRates: [
                {
                  productOfferingRates: [
                    commitment('<i>Permanencia', 10, 20),
                    commitment('Gratis', 0),
                    commitment('', 30),
                  ],
                },
              ],
            }),
          ).length,
      )
      .toBe(1);
    await block.fixture.whenStable();
    expect(block.text()).not.toContain('Contratar');
    await block.answer(cinema);
    expect(block.element.querySelector('alert-warning-new')?.textContent?.trim()).toBe(
      '<i>PermanenciaEl cine pide 600 Mb',
    );
    expect(presentAlert).toHaveBeenCalledOnce();
  });

  it.each([
    ['the commitments are', { error: { code: 5 } }, cinema],
    ["the television's channels are", noPenalty, { error: { code: 500 } }],
  ])('has nothing to press while %s unknown, and then tells the price', async (_case, rates, channels) => {
    const block = await show('cambioCaudal');
    await block.answer((request) => {
      if (request.request.url.includes('productOfferingRates')) request.flush(rates);
      else request.flush(channels ?? null, channels ? {} : { status: 500, statusText: '-' });
    });
    expect(block.text()).toMatch(/Reintentar$/);
    Object.assign(TestBed.inject(AlertProvider), { presentAlert: vi.fn() });
    await block.tap('Reintentar');
    await block.answer((request) => request.flush(request.request.url.includes('Rates') ? noPenalty : cinema));
    expect(block.text()).toContain('El cine pide 600 Mb');
    expect(block.text()).toContain('Contratar');
  });

  it("orders for the choice's line, again after a refusal and never after success", async () => {
    const block = await show('lineaPack');
    await block.answer(noPenalty);
    await block.tap('Contratar');
    expect(requestsTo(block, 'CommercialAct')).toEqual([]);
    await pick(block, 'Acepto');
    await block.tap('Contratar');
    const look = vi.spyOn(TestBed.inject(LongAbsence), 'lookForChanges');
    await block.answer({ error: { code: 518 } });
    // Somebody else may have changed it.
    expect(look).toHaveBeenCalledOnce();
    expect(block.page.leave).not.toHaveBeenCalled();

    await block.tap('Contratar');
    await block.answer((request) => {
      expect(request.request.body.ac_customer_management.telephoneNumber[0].number).toBe('600180011');
      request.flush({ commercialAct: { id: 1 } });
    });
    expect(block.alerts).toEqual([expect.stringContaining('Sin cambio'), 'Hecho 600 180 012 sube a 25 GB']);
    expect(block.page.leave).toHaveBeenCalledOnce();
    await block.tap('Contratar');
    expect(requestsTo(block, 'CommercialAct')).toEqual([]);
  });

  it.each([
    ['is still the same', customerViewJson({ lines: [landline] }), 'Hecho', 1],
    ["can't be read", { error: { code: 500 } }, 'Hecho', 1],
    ['tells of its calls too', customerViewJson({ lines: [{ ...landline, components: ['C_9'] }] }), 'Hecho', 1],
    ['names the bonus first', withComponents('C_BONUS', 'C_TARIFF'), 'Hecho', 1],
    ['has got another bonus too', withComponents('C_OTHER', 'C_TARIFF', 'C_BONUS'), 'Hecho', 1],
    ['has got another tariff', withComponents('C_BONUS', 'C_OTHER'), 'Tu pack ha cambiado', 0],
    ['has got another speed', customerViewJson({ lines: [mobile, landline] }), 'Tu pack ha cambiado', 0],
  ])('asks for the pack as it is now, which %s', async (_case, view, notice, orders) => {
    const chooseAnew = vi.fn();
    const plans = { [landline.number]: 'P_801', [mobile.number]: 'C_TARIFF,C_BONUS' };
    const block = await show('lineaPack', {}, { plans, chooseAnew });
    await block.answer(noPenalty);
    await pick(block, 'Acepto');
    await block.tap('Contratar');
    expect(requestsTo(block, 'CommercialAct')).toEqual([]);
    const asked: string[] = [];
    await block.answer((request) => {
      const isOrder = request.request.method === 'POST';
      asked.push(isOrder ? 'order' : 'pack');
      request.flush(isOrder ? { commercialAct: { id: 1 } } : view);
    });
    expect(asked).toEqual(['pack', ...Array<string>(orders).fill('order')]);
    expect(block.alerts).toEqual([expect.stringContaining(notice)]);
    expect(chooseAnew).toHaveBeenCalledTimes(1 - orders);
    expect(block.page.leave).toHaveBeenCalledOnce();
  });

  it.each([
    ['Contratar', {}, 'No hemos podido confirmarlo'],
    ['Ver el contrato', { flagViewContractSummary: 'true' }, 'Todavía no has contratado nada'],
  ])('after "%s" without an answer tells what is true', async (button, keys, text) => {
    const block = await show('lineaPack', keys);
    await block.answer(noPenalty);
    await pick(block, 'Acepto');
    await block.tap(button);
    await block.answer((request) => request.flush(request.request.method === 'POST' ? null : noPenalty));
    expect(block.alerts).toEqual([expect.stringContaining(text)]);
  });

  it('takes a pack that has changed after a lost answer for the order that was made', async () => {
    const block = await show('lineaPack', {}, { plans: { [landline.number]: 'P_801' }, chooseAnew: vi.fn() });
    await block.answer(noPenalty);
    await pick(block, 'Acepto');
    for (const lines of [[landline], [mobile, landline]]) {
      await block.tap('Contratar');
      await block.answer((request) =>
        request.flush(request.request.method === 'POST' ? null : customerViewJson({ lines })),
      );
    }
    expect(block.alerts.at(-1)).toContain('Parece que tu petición anterior ya está hecha');
  });

  it('only prepares the act where its contract is read first, and waits for the customer to come back', async () => {
    const block = await show('lineaPack', { flagViewContractSummary: 'true' });
    await block.answer(noPenalty);
    await pick(block, 'Acepto');
    const statuses: string[] = [];
    const prepare = async () => {
      await block.tap('Ver el contrato');
      await block.answer((request) => {
        statuses.push(request.request.body.status);
        request.flush({ commercialAct: { id: 1, hash: 'h' } });
      });
    };
    await prepare();
    await prepare();
    expect(statuses).toEqual(['Validated', 'Pending Documentation']);
    expect(block.alerts).toEqual([]);
    block.page.enter();
    await block.fixture.whenStable();
    await prepare();
    expect(block.page.followLink).toHaveBeenCalledTimes(2);
  });
});
