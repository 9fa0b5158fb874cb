/*
 * Tests the amount step through the two blocks that use it, the single share and the periodic one.
 * A shared render function serves the usage report, the accrued amount and the earlier transfers,
 * each told apart by its address. The first group checks the maximum that follows from them, the
 * others what is sent and how failures are told.
 */
import { TestRequest } from '@angular/common/http/testing';
import { Type } from '@angular/core';
import { give } from '@app/shell/navigation/nav-param';
import { renderBlock } from '@testing/render-block';
import { ShareGigasPeriodicalStep2Component } from '../share-gigas-periodical-step-2/share-gigas-periodical-step-2.component';
import { ShareGigasStep2Component } from '../share-gigas-step-2/share-gigas-step-2.component';
import { receiverParam } from '../transfers/data-transfer.model';

const [GIVER, RECEIVER] = ['600000001', '600000002'];
/**
 * Both are widened to Type<unknown>, so that a case can replace the block of the usual set with
 * the other class.
 */
const once: Type<unknown> = ShareGigasStep2Component;
const periodic: Type<unknown> = ShareGigasPeriodicalStep2Component;
const module = {
  maxPercentageToShare: '50',
  gigasTitleImportant: 'Hasta $1.',
  noGigasMessage: 'Sin gigas',
  literalMicroError: 'Fallo',
  buttonTitle: 'Enviar',
  alertDescription: '$1 al $2',
  alertTitle: 'Hecho',
  alertKoTitle: 'Error',
  inactiveTitleError: 'Apagada',
  noEnoughDataTitleError: 'Faltan',
};

/** A plan of 20 GB, of which half may be given away. The figures are GB. */
const bucketBalances: object[] = [{ maxValue: 20480 }];
/**
 * Half of 20 GB is 10, and 3 already given leave 7. The 4.5 accrued is the tighter limit, so the
 * usual maximum is 4.5.
 */
const usual = {
  block: once,
  bucketBalances,
  step: '0.5',
  given: 3,
  accrued: 4.5,
  usageCode: 0,
  reportCode: 0,
  receiver: RECEIVER,
};

async function render(changes: Partial<typeof usual> = {}) {
  const { block, step, given, accrued, usageCode, reportCode, receiver, bucketBalances } = { ...usual, ...changes };
  const screen = await renderBlock(block, {
    module: { ...module, amountToAdd: step },
    customer: { lines: [{ kind: 'mobile', number: GIVER }] },
    params: receiver ? [give(receiverParam, receiver)] : [],
  });
  // An empty list stands for a report without buckets, which is not the same as a bucket whose
  // balance lacks a maxValue.
  const buckets = bucketBalances.length ? [{ wzqBucketType: 'TARIFA', usageType: 'datos', bucketBalances }] : [];
  await screen.answer((request) => {
    const address = request.request.urlWithParams;
    if (address.includes('usageReport')) {
      request.flush({ error: { code: reportCode }, usageReports: [{ publicKey: { id: GIVER }, buckets }] });
    } else if (address.includes('dataTransferAccrued')) {
      // The service speaks in MB, and here as text: 4.5 GB goes out as "4608".
      request.flush({ error: { code: 0, details: [{ code: 0, infoURL: GIVER, description: `${accrued * 1024}` }] } });
    } else {
      // The earlier transfers. With an error code the list is empty, as there is nothing to add
      // up.
      request.flush({ error: { code: usageCode }, data: usageCode ? [] : [{ traffic: given * 1024 }] });
    }
  });
  const tapAll = async (...names: string[]) => {
    for (const name of names) await screen.tap(name);
  };
  return { ...screen, tapAll };
}

describe('the amount of a share', () => {
  // Steps round down, so 4.5 in steps of 2 gives 4. In floating point 0.3 / 0.1 falls just short
  // of 3, so plain rounding down would lose the last tenth. The periodic share ignores what has
  // accrued: 10 less 2.5 gives 7.5 although the accrued amount is 0. Code 1003 counts as no
  // transfers, 1001 as a failure.
  it.each<[string, Partial<typeof usual>, string]>([
    ['what has accrued', {}, 'Hasta 4.5.'],
    ['whole steps', { step: '2' }, 'Hasta 4.'],
    ['what the period has left', { given: 8 }, 'Hasta 2.'],
    ['tenths, to the last one', { step: '0.1', accrued: 0.3 }, 'Hasta 0.3.'],
    ['the other periodic shares alone', { block: periodic, given: 2.5, accrued: 0 }, 'Hasta 7.5.'],
    ['the plan, without any records', { block: periodic, usageCode: 1003 }, 'Hasta 10.'],
    ['nothing when more was given than allowed', { given: 11 }, 'Sin gigas'],
    ['no figure when the records failed', { block: periodic, usageCode: 1001 }, 'Fallo'],
    ['the plan, whatever code comes with it', { reportCode: 1001 }, 'Hasta 4.5.'],
    ['no figure when the report failed', { reportCode: 1001, bucketBalances: [] }, 'Fallo'],
    ['nothing when the report names no allowance', { bucketBalances: [{}] }, 'Sin gigas'],
    ['the other transfers when one names no amount', { given: NaN }, 'Hasta 4.5.'],
    ['no figure without a step', { step: '0' }, 'Fallo'],
    ['no figure without a receiver', { receiver: '' }, 'Fallo'],
  ])('goes by %s', async (_case, changes, shown) => {
    const { text } = await render(changes);
    expect(text()).toContain(shown);
    // The send button may appear only together with a maximum.
    expect(text().includes('Enviar')).toBe(shown.startsWith('Hasta'));
  });

  // The two kinds differ in their type and in the code that the reply carries; both 0 and 200 must
  // pass as success.
  it.each([
    ['PUNTUAL', once, 0],
    ['PERIODICA', periodic, 200],
  ])('is sent as %s once, within its limits, and the page closes', async (type, block, code) => {
    // 10 GB less 9.7 leaves 0.3, below the 4.5 accrued, so both kinds stop at the same amount.
    const { tapAll, answer, alerts, page } = await render({ block, step: '0.1', given: 9.7 });
    const bodies: unknown[] = [];
    const accept = (request: TestRequest) => {
      bodies.push(request.request.body);
      request.flush({ error: { code } });
    };
    // The first Enviar comes before any amount is chosen and must leave neither an alert nor a
    // request. Four steps of 0.1 would pass the 0.3 that is left, and the repeated Enviar must not
    // send twice.
    await tapAll('Menos', 'Enviar', 'Más', 'Más', 'Más', 'Más', 'Enviar', 'Enviar');
    await answer(accept);
    await tapAll('Enviar');
    await answer(accept);

    // The amount is told with a decimal comma and the receiver's number in groups of three.
    expect(alerts).toEqual(['0,3 al 600 000 002', 'Hecho']);
    // One body for all the taps. 0.3 GB times 1024 makes the 307.2 of the traffic, sent as text
    // with a point.
    expect(bodies).toEqual([
      {
        relatedPublicKey: { id: GIVER },
        serviceSpecification: { id: 'DATATRANSFER' },
        relatedParty: [{ id: '10001', role: 'Customer' }],
        serviceCharacteristic: [
          { name: 'destination', value: RECEIVER },
          { name: 'type', value: type },
          { name: 'traffic', value: '307.2' },
        ],
      },
    ]);
    expect(page.leave).toHaveBeenCalledOnce();
  });

  // Codes 311 and 79230 have titles of their own, and another code such as 312 gets the general
  // one. After a network error nobody knows whether the share went through, so the text asks the
  // user to check first.
  it.each([
    [{ error: { code: 311 } }, /^Apagada$/],
    [{ error: { code: 79230 } }, /^Faltan$/],
    [{ error: { code: 312 } }, /^Error$/],
    [(request: TestRequest) => request.error(new ProgressEvent('error')), /comprueba si ya está hecho/],
  ])('stays on its page after a failure (%#)', async (reply, notice) => {
    const { tapAll, answer, alerts, page } = await render();
    await tapAll('Más', 'Enviar');
    await answer(reply);
    // Only the last alert matters, since the confirmation came before it.
    expect(alerts.at(-1)).toMatch(notice);
    expect(page.leave).not.toHaveBeenCalled();
  });
});
