/*
 * Puts the SIM blocks on trial through `tryBlocks`, which gets the block table and, per block,
 * what the trial needs: customer and line, params, taps and steps to run before. The steps of a
 * replacement need a flow that has already begun, so `having` builds one in the state that the
 * step expects. The eSIM activation gets its validated code from `giveEsimCode` instead.
 */
import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { Flows } from '@app/cms/flow/flow';
import { QmxTokenValidationProvider } from '@app/credentials/token-validation/qmx-token-validation.provider';
import { injectLine } from '@app/customer/active-line/block-line';
import { give } from '@app/shell/navigation/nav-param';
import { pickOffice } from '@testing/trials/trial-steps';
import { tryBlocks } from '@testing/trials/try-blocks';
import { SMStorageDataModel, simReplacementFlow } from './replacement/sim-replacement';
import { esimOrderParam, simOrderParam } from './sim-order.model';
import { simBlocks } from './sim.blocks';

const withOrders = { customer: '20000001Y', line: '602000001' };

/**
 * Returns a function that returns another, as `inject` must not run before there is an injection
 * context. The choices are spread last and so win over the defaults: `having({ type: 'SIM' })`
 * adds the type and keeps 'Robo' as the reason.
 */
const having = (choices: Partial<SMStorageDataModel>) => () =>
  inject(Flows).begin(simReplacementFlow, {
    line: injectLine()!,
    state: 'ROBO',
    replacementReason: 'Robo',
    format: 'Formato',
    ...choices,
  });

/**
 * Both services are injected before the first `await`, since the injection context is gone after
 * it. The order counts: sending puts a code in the sandbox outbox, and the first entry read there
 * is the one validated.
 */
async function giveEsimCode(): Promise<void> {
  const [tokens, http] = [inject(QmxTokenValidationProvider), inject(HttpClient)];
  await tokens.sendTokenEsim([withOrders.line], null);
  const [{ code }] = await firstValueFrom(http.get<{ code: string }[]>('/sandbox/outbox?format=json'));
  await tokens.validateTokenEsim([withOrders.line], code);
}

tryBlocks(simBlocks, {
  mainSim: { taps: ['SIM activa'], mayRepeat: true },
  linkSim: { ...withOrders, page: 'simManagement', silent: true },
  linkQrEsim: { ...withOrders, silent: true },
  activateSim: {
    ...withOrders,
    params: () => [give(simOrderParam, { id: '1', phoneNumber: withOrders.line })],
    taps: [{ ICCID: '8934566020000010002' }, 'Activar'],
  },
  activateQrEsim: {
    ...withOrders,
    params: () => [give(esimOrderParam, { phoneNumber: '602000002', iccid: '8934566020000020002' })],
    before: giveEsimCode,
  },
  smSelectFormat: { before: having({}) },
  smSelectedSimFormat: { before: having({ type: 'SIM' }), taps: [pickOffice, 'Continuar'] },
  sendMessenger: { before: having({ type: 'SIM' }) },
  smSelectedEsimFormat: { before: having({ type: 'ESIM' }) },
  smConfirmData: {
    before: having({
      type: 'ESIM',
      holder: { externalId: '12345678Z', fullName: 'Lucía', orderItemId: '001MOBILE' },
      contacts: { mail: '', phoneNumber: '600100102', isEdited: true },
    }),
    taps: ['Confirmar'],
  },
});
