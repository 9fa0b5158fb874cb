import { ChangeDetectionStrategy, Component, ElementRef, computed, effect, input, viewChild } from '@angular/core';
import dayjs, { Dayjs } from 'dayjs';
import { formatAmount } from '@app/shell/format/amount.pipe';
import { onMissingCode } from '@app/shell/missing-code';
import { DataOfDay, createChartDays } from './chart-days';

/** The data used in a period, growing day by day. */
@Component({
  selector: 'data-consumption-chart',
  template: `<canvas #canvas role="img" [attr.aria-label]="summary()"></canvas>`,
  styles: `
    :host {
      position: relative;
      display: block;
      max-height: 280px;
      aspect-ratio: 2;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DataConsumptionChartComponent {
  readonly dataConsumptions = input.required<DataOfDay[]>();
  readonly startDate = input.required<Dayjs>();
  readonly endDate = input.required<Dayjs>();

  private readonly canvas = viewChild.required<ElementRef<HTMLCanvasElement>>('canvas');
  /** The same figures, read again, don't make the chart grow anew. */
  private readonly days = computed(
    () => createChartDays(this.dataConsumptions(), this.startDate(), this.endDate(), dayjs()),
    { equal: (one, other) => JSON.stringify(one) === JSON.stringify(other) },
  );
  protected readonly summary = computed(() => {
    const { totals } = this.days();
    return `Gráfico: datos consumidos en ${totals.length} días, ${formatAmount(totals.at(-1) ?? 0)} MB en total`;
  });

  constructor() {
    // Only who looks at data loads the code that draws.
    effect(async (onCleanup) => {
      const [canvas, days] = [this.canvas().nativeElement, this.days()];
      let isOutdated = false;
      let chart: { destroy(): void } | undefined;
      onCleanup(() => {
        isOutdated = true;
        chart?.destroy();
      });
      const { drawLineChart } = await import('./line-chart').catch(onMissingCode);
      if (!isOutdated) chart = drawLineChart(canvas, days);
    });
  }
}
