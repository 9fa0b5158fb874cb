import { ChangeDetectionStrategy, Component, InjectionToken, inject, signal } from '@angular/core';
import { ResourceClient } from '@app/shell/http/resource-client';
import { BUCKET_BALANCE_API } from '@app/shell/http/resource-paths';
import { faultsOf } from './try-blocks';

type Flaw = 'none' | 'spins' | 'keeps quiet' | 'trusts the answer' | 'never works';
const FLAW = new InjectionToken<Flaw>('flaw');

@Component({
  selector: 'flawed-block',
  template: `
    <h2>Tu consumo</h2>
    @if (text() === undefined) {
      <span class="spinner"></span>
    }
    <p>{{ text() }}</p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FlawedBlockComponent {
  private readonly flaw = inject(FLAW);
  protected readonly text = signal<string | undefined>(undefined);

  constructor() {
    const report = inject(ResourceClient).get({
      serviceId: 'flawed',
      path: `${BUCKET_BALANCE_API}/usageReport/WZQ`,
      query: { publicKey: '600100101' },
      read: (body) => (body as { usageReports: { buckets?: unknown[] }[] }).usageReports[0]?.buckets,
    });
    if (this.flaw === 'never works') return;
    void report.then(
      (buckets) => this.show(buckets),
      () => this.flaw === 'spins' || this.text.set(this.flaw === 'keeps quiet' ? '' : 'No hay datos'),
    );
  }

  private show(buckets?: unknown[]): void {
    this.text.set(buckets || this.flaw === 'trusts the answer' ? `${buckets!.length} bonos` : 'No hay datos');
  }
}

describe('the trials of a block', () => {
  afterEach(() => vi.useRealTimers());

  it.each<[Flaw, RegExp]>([
    ['none', /^$/],
    ['spins', /fails, it waits for ever[^]*hangs, it waits for ever/],
    ['keeps quiet', /fails, it says nothing of it/],
    ['trusts the answer', /answers nonsense, it throws TypeError/],
    ['never works', /^on \w+ \(.*\), it waits for ever$/],
  ])('find the flaw: %s', { timeout: 60_000 }, async (flaw, expected) => {
    const providers = [{ provide: FLAW, useValue: flaw }];
    const faults = await faultsOf('extraAmount', FlawedBlockComponent, { providers });
    expect(faults.join('\n')).toMatch(expected);
  });
});
