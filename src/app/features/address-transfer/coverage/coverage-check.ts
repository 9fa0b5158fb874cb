/*
 * Asks about the coverage of one dwelling until there is an answer or the attempts are used up.
 * Each run and each cancel raises a shared number, by which an older run notices that it is over
 * and stays silent.
 */
import { DestroyRef, inject, signal } from '@angular/core';
import { pause } from '@app/shell/pause';
import { CoverageQuestion, ProductQualificationProvider } from './product-qualification.provider';

export type Coverage = 'covered' | 'uncovered' | 'failed';

const RETRY_AFTER = 1000;

/** A series of attempts to learn whether one dwelling has coverage. Create it in a field of the block. */
export class CoverageCheck {
  private readonly qualification = inject(ProductQualificationProvider);
  private readonly running = signal(false);
  readonly isRunning = this.running.asReadonly();
  private series = 0;

  constructor(private readonly maxAttempts: number) {
    inject(DestroyRef).onDestroy(() => this.cancel());
  }

  /** `tell` hears nothing of a series that was cancelled. */
  async run(question: CoverageQuestion, tell: (coverage: Coverage) => void): Promise<void> {
    const series = ++this.series;
    this.running.set(true);
    for (let attempt = 1; series === this.series; attempt++) {
      const coverage = await this.ask(question);
      if (series !== this.series) return;
      // Checked after asking, so at least one request goes out. With a maximum of 2, the second
      // failure is reported.
      if (coverage !== 'failed' || attempt >= this.maxAttempts) {
        this.running.set(false);
        return tell(coverage);
      }
      await pause(RETRY_AFTER);
    }
  }

  cancel(): void {
    this.series++;
    // Only while running, since the provider cancels by service and not by question.
    if (this.running()) this.qualification.cancel();
    this.running.set(false);
  }

  /**
   * A rejection becomes a value, so `run` can count it as an attempt.
   */
  private ask(question: CoverageQuestion): Promise<Coverage> {
    return this.qualification.getData(question).then(
      (isCovered) => (isCovered ? 'covered' : 'uncovered'),
      () => 'failed',
    );
  }
}
