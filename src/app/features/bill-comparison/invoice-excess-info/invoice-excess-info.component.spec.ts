import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { JsonRecord } from '@app/shell/json/read-json';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { createMemoryStore } from '@app/shell/store/key-value-store';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { renderBlock } from '@testing/render-block';
import { InvoiceExcessInfoComponent } from './invoice-excess-info.component';

interface Case {
  module?: JsonRecord;
  record?: JsonRecord;
  comparison?: JsonRecord;
  timesOpened?: number;
  isCovered?: boolean;
}

async function open({ module, record, comparison = {}, timesOpened, isCovered }: Case) {
  const store = createMemoryStore();
  await store.set('nbaExcessModalOpenTimes', timesOpened);
  const block = await renderBlock(InvoiceExcessInfoComponent, {
    module: { idNbaFilterInvoice: '7', literalBox: 'Cambia %1 €', ...module },
    customer: { lines: [{ kind: 'mobile', number: '600111222' }] },
    providers: [{ provide: LocalStoreUtilsProvider, useValue: store }],
  });
  const popUp = vi.spyOn(TestBed.inject(ModalProvider), 'createAndPresentModalWithOptions').mockResolvedValue();
  if (isCovered) block.page.goOffScreen();
  const action = { idNba: 7, idCodeAccount: 'A1', valueQuantityDifference: -3.5, ...record };
  await block.answer((request) => request.flush(request.request.url.includes('nbas') ? [action] : comparison));
  return { ...block, popUp, count: await store.get('nbaExcessModalOpenTimes') };
}

describe('invoice-excess-info', () => {
  it.each<Case>([
    { module: { jsonField: { listUserPreview: ['00000000T'] } } },
    { record: { idCodeAccount: 'A2' } },
    { record: { idNba: 8 } },
    { record: { valueQuantityDifference: 0 } },
    { comparison: { error: { code: 500 } } },
  ])('stays away for %j', async (setting) => {
    const { text, popUp } = await open(setting);
    expect(text()).toBe('');
    expect(popUp).not.toHaveBeenCalled();
  });

  it.each<[Case, number, number | undefined]>([
    [{ module: { maxViewsModal: '2' }, timesOpened: 1 }, 1, 2],
    [{ module: { maxViewsModal: '2' }, timesOpened: 2 }, 0, 2],
    [{ module: { maxViewsModal: '' }, timesOpened: 9 }, 1, 10],
    [{ isCovered: true }, 0, undefined],
  ])('shows the difference, and for %j opens %i pop-ups', async (setting, popUps, stored) => {
    const { text, popUp, count } = await open(setting);
    expect(text()).toBe('Cambia -3,50€');
    expect(popUp).toHaveBeenCalledTimes(popUps);
    expect(count).toBe(stored);
  });

  it.each([
    ['its own page, drawn anew since', false, 1],
    ['another page', true, 0],
  ])('follows the link of a pop-up over %s', async (_where, isCovered, times) => {
    const { page } = await open({ isCovered });
    TestBed.inject(EventBus).publish(AppEvents.redirectExcessInvoiceModal, new CmsLinkModel());
    expect(page.followLink).toHaveBeenCalledTimes(times);
  });
});
