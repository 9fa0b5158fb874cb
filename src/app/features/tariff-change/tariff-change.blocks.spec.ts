import { inject } from '@angular/core';
import { Flows } from '@app/cms/flow/flow';
import { CommercialActEnvelope, CrmUserId } from '@app/domain/orders/commercial-act/commercial-act-envelope';
import { CommercialActProvider } from '@app/domain/orders/commercial-act/commercial-act.provider';
import { contractHandOverParam } from '@app/domain/orders/commercial-act/contract-order';
import { give } from '@app/shell/navigation/nav-param';
import { tryBlocks } from '@testing/trials/try-blocks';
import { packChoice, rateChoice } from '@testing/rates';
import { changeRateFlow } from './change-rate-refactor/destination-rate.model';
import { cartOf, newPlanOf } from './contract-change-rate/rate-change';
import { multilineRateFlow } from './multiline-rate-change/multiline-rate.model';
import { newPlanParam } from './rates/new-plan.model';
import { tariffChangeBlocks } from './tariff-change.blocks';

const accept = ['Acepto', 'Confirmar el cambio'];

async function pendingSale() {
  const choice = rateChoice('lineaPack');
  const userId = CrmUserId.RATES;
  const act = inject(CommercialActEnvelope).wrap({ phoneNumber: choice.phoneNumber, userId, cart: cartOf(choice) });
  const pending = await inject(CommercialActProvider).prepareContract(act);
  return [
    give(contractHandOverParam, { ...pending, userId, flow: changeRateFlow, onOrdered: () => undefined }),
    give(newPlanParam, newPlanOf(choice, '')),
  ];
}

tryBlocks(tariffChangeBlocks, {
  changeRate: [{ line: '600180011' }, { line: '600180041' }],
  contractChangeRate: {
    line: '910180001',
    before: () => inject(Flows).begin(changeRateFlow, rateChoice('cambioCaudal')),
    taps: accept,
    // Who has no channels pays no penalty for one. A failure keeps the order back, as the block's own spec holds.
    canDoWithout: ['contractedTvChannels'],
  },
  multilineRateChange: { line: '600180021', taps: ['A medida', '50 GB', 'Continuar'] },
  contractMultilineRateChange: {
    line: '600180021',
    before: () => inject(Flows).begin(multilineRateFlow, packChoice),
    taps: accept,
  },
  contractWithSummary: {
    line: '600180011',
    params: pendingSale,
    taps: ['Aceptar y contratar'],
    // Who can't be shown the contract's document is told so, and may order all the same.
    canDoWithout: ['pendingDocumentStatus'],
  },
  linkMyPlanRateChangeCellphone: { line: '600180021', page: 'myRate' },
  linkMyPlanRateChangeLandline: { line: '910180002', page: 'myRate' },
  linkMultilineRateChangeCellphone: { line: '600180021', silent: true },
});
