import { describe, expect, it, vi } from 'vitest';
import { ContractHandOver, contractHandOverParam } from '@app/domain/orders/commercial-act/contract-order';
import {
  TvContractStateModel,
  tvContractSummaryParam,
} from '@app/features/tv-contracting/contract-state/tv-contract-state.model';
import { GivenParam, give } from '@app/shell/navigation/nav-param';
import { renderBlock } from '@testing/render-block';
import { changeRateFlow } from '../change-rate-refactor/destination-rate.model';
import { chosenPackParam } from '../rates/pack-check';
import { ContractWithSummaryComponent } from './contract-with-summary.component';

const module = {
  literalButton: 'Firmar',
  literalDownload: 'Descargar',
  numberCallNotifyPendingDocument: '2',
  arrayNotifyPendingDocumentState: 'EN CURSO',
  literalAlertTitleBrivonaOk: 'Brivona TV',
  literalAlertTitleTamselOk: 'Tamsel TV',
  literalAlertTitleKo: 'Sin tele',
};

async function show(keys = {}, ...params: GivenParam[]) {
  const onOrdered = vi.fn();
  const sale = { id: '7', act: { status: 'Open', hash: 'h', crmProcessId: 'p' }, flow: changeRateFlow, onOrdered };
  const block = await renderBlock(ContractWithSummaryComponent, {
    module: { ...module, ...keys },
    customer: { lines: [{ kind: 'landline', number: '910180001' }] },
    params: [give(contractHandOverParam, sale as unknown as ContractHandOver), ...params],
  });
  return { ...block, onOrdered };
}

const pending = { state: 'EN CURSO' };
const withoutDocument = 'Ahora no podemos mostrarte el documento del contrato. Volver a buscarlo Firmar';

describe('the page with the contract', () => {
  it.each([
    { answers: [pending, { state: 'Ok', gedDocumentId: 'D' }], text: 'Descargar Firmar' },
    { answers: [pending, pending, pending], text: withoutDocument },
    { answers: [{ state: 'KO', gedDocumentId: 'D' }], text: withoutDocument },
    { answers: [{}], text: withoutDocument },
    { answers: [{ state: 'NO APLICA', gedDocumentId: null }], text: 'Firmar' },
    { answers: [pending, {}], text: withoutDocument, keys: { arrayNotifyPendingDocumentState: ['EN CURSO'] } },
  ])('asks until the document is there or can no longer be expected (%#)', async ({ answers, text, keys }) => {
    const block = await show(keys);
    let asked = 0;
    await block.answer((request) => request.flush(answers[asked++] ?? pending));
    expect(asked).toBe(answers.length);
    expect(block.text()).toBe(text);
  });

  it('looks for the document again when asked to', async () => {
    const block = await show();
    await block.answer({});
    await block.tap('Volver a buscarlo');
    await block.answer({ state: 'Ok', gedDocumentId: 'D' });
    expect(block.text()).toBe('Descargar Firmar');
  });

  it('stops asking when it is gone', async () => {
    const block = await show();
    block.fixture.destroy();
    let asked = 0;
    await block.answer((request) => request.flush({ ...pending, asked: ++asked }));
    expect(asked).toBe(1);
  });

  it('concludes nothing for a pack that has changed since', async () => {
    const chooseAnew = vi.fn();
    const block = await show({}, give(chosenPackParam, { plans: { 910180001: 'P_800' }, chooseAnew }));
    await block.answer({});
    await block.tap('Firmar');
    await block.answer({ commercialAct: { id: 7 } });
    expect(block.alerts).toEqual([expect.stringContaining('Tu pack ha cambiado')]);
    expect(block.onOrdered).not.toHaveBeenCalled();
    expect(chooseAnew).toHaveBeenCalledOnce();
    expect(block.page.leave).toHaveBeenCalledOnce();
  });

  it.each([
    { isTvBv: true, title: 'Brivona TV', finalPages: 1 },
    { isTvBv: false, title: 'Tamsel TV', finalPages: 0 },
  ])('concludes $title once, after a refusal', async ({ isTvBv, title, finalPages }) => {
    const tv = { isTvBv, basicPacks: [], extraPacks: [] } as unknown as TvContractStateModel;
    const block = await show({}, give(tvContractSummaryParam, tv));
    await block.answer({});
    for (const answer of [{ error: { code: 1 } }, { commercialAct: { id: 7 } }, { commercialAct: { id: 7 } }]) {
      await block.tap('Firmar');
      await block.answer(answer);
    }
    expect(block.alerts).toEqual(['Sin tele', title]);
    expect(block.onOrdered).toHaveBeenCalledOnce();
    expect(block.page.followLink).toHaveBeenCalledTimes(finalPages);
    expect(block.page.stack.popToRoot).toHaveBeenCalledTimes(1 - finalPages);
  });
});
