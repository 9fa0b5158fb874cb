import { Injectable, inject, linkedSignal } from '@angular/core';
import { LegacyServiceTestId } from '@app/domain/service-tests/service-test.model';
import { TestManagementProvider } from '@app/domain/service-tests/test-management.provider';
import { HttpPendingRequestProvider } from '@app/shell/http/http-pending-request.provider';
import { SessionState } from '@app/shell/session/session-state';
import { RouterReading } from './router-reading.model';

/** Reads a line's router through the backend. That is slow, so blocks that ask at the same time share one test. */
@Injectable({ providedIn: 'root' })
export class RouterReadingProvider {
  private readonly tests = inject(TestManagementProvider);
  private readonly running = new Map<string, Promise<RouterReading>>();
  /**
   * The lines whose router was last known to keep some device out, with the list where the app has changed it since the
   * router last told one. The next customer finds none of it.
   */
  private readonly keepingOut = linkedSignal({
    source: inject(SessionState).document,
    computation: () => new Map<string, string>(),
  });

  constructor() {
    // A cancelled test never ends, and nobody must come to wait for it.
    inject(HttpPendingRequestProvider).allCancelled.subscribe(() => this.running.clear());
  }

  /** Resolves also when the backend could not read the router. */
  read(phoneNumber: string): Promise<RouterReading> {
    return this.running.get(phoneNumber) ?? this.start(phoneNumber);
  }

  /** For what is written back to the router: a test that has partly failed may leave out what must stay. */
  async readOrFail(phoneNumber: string): Promise<RouterReading> {
    const reading = await this.read(phoneNumber);
    if (!reading.test.isWhole) throw new Error('the router was not read');
    return reading;
  }

  /** After a change: a test that began before it tells how things were. */
  forget(phoneNumber: string): void {
    this.running.delete(phoneNumber);
  }

  /** What a reading without lists doesn't tell. */
  noteMacFilter(phoneNumber: string, keepsOut: boolean, list = this.keepingOut().get(phoneNumber) ?? ''): void {
    if (keepsOut) this.keepingOut().set(phoneNumber, list);
    else this.keepingOut().delete(phoneNumber);
  }

  private start(phoneNumber: string): Promise<RouterReading> {
    const reading = this.measure(phoneNumber).finally(
      () => this.running.get(phoneNumber) === reading && this.forget(phoneNumber),
    );
    this.running.set(phoneNumber, reading);
    return reading;
  }

  private async measure(phoneNumber: string): Promise<RouterReading> {
    const test = await this.tests.postData(phoneNumber, LegacyServiceTestId.GETINFO);
    const reading = new RouterReading(test, this.keepingOut().get(phoneNumber));
    const keepsOut = !!reading.getMacFilterList();
    // A test that has partly failed doesn't prove that nobody is kept out.
    if (reading.hasMacFilter && (keepsOut || test.isWhole)) this.noteMacFilter(phoneNumber, keepsOut, '');
    return reading;
  }
}
