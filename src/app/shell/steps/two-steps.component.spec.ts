import { renderBlock } from '@testing/render-block';
import { TwoStepsComponent } from './two-steps.component';

describe('TwoStepsComponent', () => {
  it.each([
    [true, 'Línea', '0%'],
    [false, 'Gigas', '50%'],
  ])('marks the current step (first: %s)', async (firstStep, current, width) => {
    const { element } = await renderBlock(TwoStepsComponent, { inputs: { literals: ['Línea', 'Gigas'], firstStep } });
    expect(element.querySelector('[aria-current=step]')?.textContent).toBe(current);
    expect(element.querySelector<HTMLElement>('.progress-inner')?.style.width).toBe(width);
  });
});
