import { Signal, inject, signal } from '@angular/core';
import { BlockLine } from '@app/customer/active-line/block-line';
import { LegacyServiceTestId, ServiceTestModel } from '@app/domain/service-tests/service-test.model';
import { TestManagementProvider } from '@app/domain/service-tests/test-management.provider';
import { isUnanswered } from '@app/shell/http/refusal';
import { LastReset } from './last-reset';

/** In place of a test whose answer never came. The router may have done what it asked for. */
export const unansweredTest = new ServiceTestModel();

/** For what may have been done all the same. */
export function nothingIfLost(failure: unknown): undefined {
  if (!isUnanswered(failure)) throw failure;
}

/** For a reset without an answer. */
export const PERHAPS_RESET = `<h2>No nos ha llegado la confirmación</h2>
  <p>Puede que tu router ya se esté reiniciando. Espera unos cinco minutos antes de repetirlo.</p>`;

/**
 * Runs a test once, as the block opens, and never again: no retry, since a test may restart the router or be counted.
 * Without a line, or after a failure, the result is a test without measures.
 */
export function runTestOnOpening(
  testId: LegacyServiceTestId,
  line: BlockLine | undefined,
): Signal<ServiceTestModel | undefined> {
  const failed = new ServiceTestModel();
  const result = signal(line ? undefined : failed);
  const lastReset = inject(LastReset);
  if (line)
    void inject(TestManagementProvider)
      .postData(line.phoneNumber, testId)
      .catch((failure: unknown) => (isUnanswered(failure) ? unansweredTest : failed))
      .then((test) => {
        const mayBeDone = test === unansweredTest || !test.isTestMeasureError;
        if (testId === LegacyServiceTestId.RESET && mayBeDone) void lastReset.note(line.phoneNumber);
        result.set(test);
      });
  return result;
}
