import { CategoryScale, Chart, Filler, LineController, LineElement, LinearScale, PointElement } from 'chart.js';
import { formatAmount } from '@app/shell/format/amount.pipe';
import { ChartDays } from './chart-days';

Chart.register(CategoryScale, Filler, LineController, LineElement, LinearScale, PointElement);

const BRAND = '#da1884';

/** Draws the days as an area that grows up to today. */
export const drawLineChart = (canvas: HTMLCanvasElement, { labels, totals }: ChartDays): { destroy(): void } =>
  new Chart(canvas, {
    type: 'line',
    data: {
      labels,
      datasets: [
        {
          label: 'MB Consumidos',
          data: totals,
          fill: true,
          backgroundColor: BRAND,
          borderColor: BRAND,
          borderWidth: 0,
          pointBackgroundColor: BRAND,
          // On the first day there is no area yet, only a point.
          pointRadius: totals.length < 2 ? 3 : 0,
        },
      ],
    },
    options: {
      maintainAspectRatio: false,
      layout: { padding: { right: 5 } },
      scales: {
        x: { grid: { display: false }, ticks: { autoSkip: false, minRotation: 75, maxRotation: 75 } },
        y: { beginAtZero: true, ticks: { callback: (value) => `${formatAmount(Number(value), '1.0-2')} MB` } },
      },
    },
  });
