import { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { renderBlock } from '@testing/render-block';
import { BlockLoader } from './cms/block/block-table';
import { blockTables } from './block-tables';

type Entry = BlockLoader | Record<string, BlockLoader>;

const blocks = blockTables
  .flatMap((table) => Object.entries<Entry>({ ...table }))
  .flatMap(([moduleType, entry]) => Object.entries(typeof entry === 'function' ? { [moduleType]: entry } : entry));

const nonsense = { error: null, services: 7, customer: ['?'], usageReports: {}, voice: 'x', Page: 3, status: [] };

/** What a backend on a bad day answers. A request without an answer ends by its own time-out. */
const badDays: Record<string, (request: TestRequest) => void> = {
  'that fails': (request) => request.flush({ error: { code: 500 } }, { status: 500, statusText: 'Broken' }),
  'that answers nonsense': (request) => request.flush(nonsense),
  'that answers nothing': () => undefined,
};

/** Longer than any request with its retries, and than the patience of any block. */
const A_LONG_TIME = 200_000;

// Some blocks tell a failure in an alert: its code must be there before the test ends.
beforeAll(() => import('./shell/overlays/alert-drawing'));

describe.each(Object.keys(badDays))('over a backend %s', (day) => {
  beforeEach(() =>
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] }),
  );
  afterEach(() => {
    TestBed.resetTestingModule();
    vi.useRealTimers();
  });

  it.each(blocks)('%s neither breaks nor waits for ever', async (contentType, load) => {
    const module = { cid: '1', tipo: 'Funcional', type: contentType, literalMicroError: 'No hay datos ahora' };
    const component = await load();
    const rendering = renderBlock(component, { module });
    await vi.advanceTimersByTimeAsync(100);
    const block = await rendering;
    block.page.enter();
    for (let round = 0; round < 8; round++) {
      const answering = block.answer(badDays[day]);
      await vi.advanceTimersByTimeAsync(A_LONG_TIME / 8);
      await answering;
    }
    const waiting = block.element.querySelector('.spinner, ion-spinner');
    expect(waiting?.outerHTML).toBeUndefined();
  });
});
