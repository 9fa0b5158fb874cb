import { TestBed } from '@angular/core/testing';
import { ProgressStepsComponent } from './progress-steps.component';

describe('ProgressStepsComponent', () => {
  it('marks done, current and coming steps, and follows the wizard', async () => {
    const fixture = TestBed.createComponent(ProgressStepsComponent);
    const page: HTMLElement = fixture.nativeElement;
    const show = async (stepNumber: number, totalSteps: number) => {
      fixture.componentRef.setInput('stepNumber', stepNumber);
      fixture.componentRef.setInput('totalSteps', totalSteps);
      fixture.componentRef.setInput('literalStep', 'Dirección');
      await fixture.whenStable();
      const steps = [...page.querySelectorAll('li')].map(
        (step) => `${step.className}:${step.textContent?.replace(/\s+/g, ' ').trim()}`,
      );
      return [...steps, page.querySelector<HTMLElement>('.bar div')?.style.maxWidth];
    };
    expect(await show(2, 4)).toEqual([
      'completed-step:',
      'active-step:2 Dirección',
      'next-step:3',
      'next-step:4',
      '50%',
    ]);
    expect(page.querySelector('[aria-current=step]')?.textContent).toContain('Dirección');
    expect(await show(2, 2)).toEqual(['completed-step:', 'active-step:2 Dirección', '100%']);
    expect(await show(0, 1)).toEqual(['next-step:1', '0%']);
    expect(await show(1, 0)).toHaveLength(1);
  });
});
