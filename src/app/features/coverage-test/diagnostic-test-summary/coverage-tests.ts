import { Injectable, inject } from '@angular/core';
import { AttemptKeys, DailyAttempts } from '@app/domain/service-tests/daily-attempts';
import { TestManagementProvider, TestPosition } from '@app/domain/service-tests/test-management.provider';
import { HttpPendingRequestProvider } from '@app/shell/http/http-pending-request.provider';
import { within } from '@app/shell/within';
import { DiagnosticTestSummaryCmsModel } from './diagnostic-test-summary.cms-model';
import { TestOutcome, outcomeOf } from './test-outcome';

/** Phones hold counts under these keys, slip of the pen included. */
const ATTEMPTS: AttemptKeys = { count: 'test-mobile-coverate-times', date: 'test-mobile-coverage-times-date' };

/** Longer than the request's own time-out: one that the app cancels never settles, and would hold its line for ever. */
const PATIENCE = 65_000;

interface RunningTest {
  position: TestPosition;
  outcome: Promise<TestOutcome | undefined>;
}

const isSamePlace = (one: TestPosition, other: TestPosition) =>
  one.latitude === other.latitude && one.longitude === other.longitude;

/** A test goes on when its page is left, and counts only at its answer. So a line runs one at a time. */
@Injectable({ providedIn: 'root' })
export class CoverageTests {
  private readonly tests = inject(TestManagementProvider);
  private readonly attempts = inject(DailyAttempts);
  /** By line. */
  private running = new Map<string, RunningTest>();

  constructor() {
    inject(HttpPendingRequestProvider).allCancelled.subscribe(() => (this.running = new Map()));
  }

  /**
   * Shares the outcome of a test that is running for the same place. For another place it waits its turn, and starts
   * only if it `isWanted` by then. Gives nothing when the test fails.
   */
  async run(
    line: string,
    position: TestPosition,
    cms: DiagnosticTestSummaryCmsModel,
    isWanted: () => boolean,
  ): Promise<TestOutcome | undefined> {
    const { running } = this;
    for (let earlier = running.get(line); earlier; earlier = running.get(line)) {
      if (isSamePlace(earlier.position, position)) return earlier.outcome;
      await earlier.outcome;
      if (!isWanted()) return undefined;
    }
    const outcome = this.sendTest(line, position, cms).finally(() => running.delete(line));
    running.set(line, { position, outcome });
    return outcome;
  }

  private async sendTest(
    line: string,
    position: TestPosition,
    cms: DiagnosticTestSummaryCmsModel,
  ): Promise<TestOutcome | undefined> {
    const used = await this.attempts.usedToday(ATTEMPTS, line).catch(() => Infinity);
    if (used >= cms.numMaxAttempts) return { kind: 'failure', text: cms.literalMaxAttempts };
    const answer = await within(PATIENCE, this.tests.postDataCoverage(line, cms.idTest, position)).catch(
      () => undefined,
    );
    if (!answer) return undefined;
    // Whatever was answered has been run, also when it says nothing or nobody waits for it any more.
    await this.attempts.count(ATTEMPTS, line);
    return outcomeOf(answer, cms);
  }
}
