import { ChangeDetectionStrategy, Component, ElementRef, InjectionToken, inject, signal } from '@angular/core';
import { onPageEntered } from '@app/cms/block/block';
import { InteractionResponseModel } from '@app/domain/interactions/interaction-response.model';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { UNCONFIRMED, injectChange } from '@app/shell/change/change';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { isUnanswered } from '@app/shell/http/refusal';
import { readList, readRecord } from '@app/shell/json/read-json';
import { ResourceClient } from '@app/shell/http/resource-client';
import { BUCKET_BALANCE_API } from '@app/shell/http/resource-paths';
import { faultsOf } from './try-blocks';

type Flaw =
  | 'none'
  | 'spins'
  | 'keeps quiet'
  | 'takes a failure for none'
  | 'trusts the answer'
  | 'never works'
  | 'sends twice'
  | 'thanks for a refusal'
  | 'thanks for a failure'
  | 'takes silence for a refusal'
  | 'forgets what was typed'
  | 'starts anew after a change elsewhere'
  | 'orders without the price'
  | 'orders twice after a lost answer'
  | 'shows markup';
const NONE = 'No tienes bonos';
const failureTexts: Partial<Record<Flaw, string>> = { 'keeps quiet': '', 'takes a failure for none': NONE };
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
      read: (body) =>
        readList(readRecord(body)['usageReports'], (report) => readRecord(report)['buckets'] as unknown[]),
    });
    if (this.flaw === 'never works') return;
    void report.then(
      ([buckets]) => this.show(buckets),
      () => this.flaw === 'spins' || this.text.set(failureTexts[this.flaw] ?? 'No hemos podido verlo'),
    );
  }

  private show(buckets?: unknown[]): void {
    const count = this.flaw === 'trusts the answer' ? buckets!.length : (buckets?.length ?? 0);
    this.text.set(count ? `${count} bonos` : NONE);
  }
}

@Component({
  selector: 'flawed-form',
  imports: [SafePipe],
  template: `
    <button type="button" (click)="send()">Enviar</button>
    <p [innerHTML]="result() | safe: 'html'"></p>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FlawedFormComponent {
  private readonly flaw = inject(FLAW);
  private readonly interactions = inject(InteractionProvider);
  private isSending = false;
  protected readonly result = signal('');

  protected async send(): Promise<void> {
    if (this.isSending && this.flaw !== 'sends twice') return;
    this.isSending = true;
    let [isLost, isRefused] = [false, false];
    const answer = await this.interactions.postDataInteractionFomento('all', '12345678Z').catch((failure: unknown) => {
      isLost = isUnanswered(failure);
      isRefused = failure instanceof InteractionResponseModel;
    });
    const thanksAnyway = this.flaw === (isRefused ? 'thanks for a refusal' : 'thanks for a failure');
    const isDone = !!answer || thanksAnyway;
    const number = this.flaw === 'shows markup' ? answer?.createdId : '';
    const refusal = isLost && this.flaw !== 'takes silence for a refusal' ? UNCONFIRMED : 'No ha sido posible';
    this.result.set(isDone ? `Muchas gracias ${number}` : refusal);
  }
}

@Component({
  selector: 'flawed-order',
  template: `
    <label>Nota <input /></label>
    @if (price() !== undefined) {
      <p>{{ price() }} €</p>
      <button type="button" [disabled]="change.locked()" (click)="order()">Comprar</button>
    } @else {
      <p>No sabemos el precio</p>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FlawedOrderComponent {
  private readonly flaw = inject(FLAW);
  private readonly interactions = inject(InteractionProvider);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly change = injectChange({ once: this.flaw !== 'orders twice after a lost answer' });
  protected readonly price = signal<number | '-' | undefined>(undefined);

  constructor() {
    const price = inject(ResourceClient).get({
      serviceId: 'flawed',
      path: `${BUCKET_BALANCE_API}/usageReport/WZQ`,
      query: { publicKey: '600100101' },
      read: (body) => JSON.stringify(body).match(/"maxValue":(\d+)/)?.[1],
    });
    const unknown = this.flaw === 'orders without the price' ? '-' : undefined;
    price.then(
      (figure) => this.price.set(figure === undefined ? unknown : Number(figure)),
      () => this.price.set(unknown),
    );
    if (this.flaw === 'starts anew after a change elsewhere') onPageEntered(() => this.clear());
  }

  protected async order(): Promise<void> {
    const isDone = await this.change.run({ send: () => this.interactions.postDataInteractionFomento('all', '1') });
    if (!isDone && this.flaw === 'forgets what was typed') this.clear();
  }

  private clear(): void {
    this.element.nativeElement.querySelector('input')!.value = '';
  }
}

@Component({ selector: 'untapped-form', template: '<p>Tu pedido</p>', changeDetection: ChangeDetectionStrategy.OnPush })
class UntappedFormComponent {
  readonly change = injectChange();
}

describe('the trials of a block', () => {
  afterEach(() => vi.useRealTimers());

  it.each<[Flaw, RegExp]>([
    ['none', /^$/],
    ['spins', /fails, it waits for ever[^]*hangs, it waits for ever/],
    ['keeps quiet', /fails, it says nothing of it/],
    ['takes a failure for none', /fails, it says nothing of it[^]*inside a 200, it says nothing of it/],
    ['trusts the answer', /answers hollow records, it throws TypeError/],
    ['never works', /^on \w+ \(.*\), it waits for ever$/],
  ])('find the flaw: %s', { timeout: 60_000 }, async (flaw, expected) => {
    const providers = [{ provide: FLAW, useValue: flaw }];
    const faults = await faultsOf('extraAmount', FlawedBlockComponent, { providers });
    expect(faults.join('\n')).toMatch(expected);
  });

  it.each<[Flaw, RegExp]>([
    ['none', /^$/],
    ['sends twice', /second tap, it sends it again/],
    ['thanks for a refusal', /refused inside a 200, it takes it for done/],
    ['thanks for a failure', /hangs, it says nothing of it/],
    ['takes silence for a refusal', /loses its answer, it doesn't say[^]*gateway, it doesn't say/],
    ['shows markup', /lets the backend's markup in/],
  ])('find the flaw of a control that sends: %s', { timeout: 60_000 }, async (flaw, expected) => {
    const providers = [{ provide: FLAW, useValue: flaw }];
    const faults = await faultsOf('extraAmount', FlawedFormComponent, { providers, taps: ['Enviar'] });
    expect(faults.join('\n')).toMatch(expected);
  });

  it.each<[Flaw, RegExp]>([
    ['none', /^$/],
    [
      'orders twice after a lost answer',
      /^when POST .* loses its answer, it sends it again[^]*gateway, it sends it again/,
    ],
    ['forgets what was typed', /^when POST .* hangs, it forgets what was chosen: "Nota"$/],
    ['starts anew after a change elsewhere', /^when the customer comes back .* forgets what was chosen: "Nota"$/],
    ['orders without the price', /its values, it orders without the price[^]*fails, it sends POST .* all the same/],
  ])('find the flaw of an order: %s', { timeout: 60_000 }, async (flaw, expected) => {
    const providers = [{ provide: FLAW, useValue: flaw }];
    const faults = await faultsOf('extraAmount', FlawedOrderComponent, {
      providers,
      taps: [{ Nota: 'Sí' }, 'Comprar'],
    });
    expect(faults.join('\n')).toMatch(expected);
  });

  it('ask for the taps of a change that none has sent', { timeout: 60_000 }, async () => {
    expect(await faultsOf('extraAmount', UntappedFormComponent)).toEqual([expect.stringContaining('no tap does')]);
  });
});
