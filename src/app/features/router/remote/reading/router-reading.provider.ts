import { Injectable, inject, linkedSignal } from '@angular/core';
import { LegacyServiceTestId } from '@app/domain/service-tests/service-test.model';
import { TestManagementProvider } from '@app/domain/service-tests/test-management.provider';
import { HttpPendingRequestProvider } from '@app/shell/http/http-pending-request.provider';
import { SessionState } from '@app/shell/session/session-state';
import { KeptOut, RouterReading } from './router-reading.model';

/** Reads a line's router through the backend. That is slow, so blocks that ask at the same time share one test. */
@Injectable({ providedIn: 'root' })
export class RouterReadingProvider {
  private readonly tests = inject(TestManagementProvider);
  private readonly running = new Map<string, Promise<RouterReading>>();
  /** By line, what a reading without lists doesn't tell. The next customer finds none of it. */
  private readonly keptOut = linkedSignal({
    source: inject(SessionState).document,
    computation: () => new Map<string, KeptOut>(),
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

  /** Whom the line's router was last known to keep out. */
  getKeptOut(phoneNumber: string): KeptOut {
    return this.keptOut().get(phoneNumber) ?? [];
  }

  noteKeptOut(phoneNumber: string, keptOut: KeptOut): void {
    this.keptOut().set(phoneNumber, keptOut);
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
    const reading = new RouterReading(test, this.getKeptOut(phoneNumber));
    const keepsOut = !!reading.getMacFilterList();
    // A test that has partly failed doesn't prove that nobody is kept out.
    if (reading.hasMacFilter && (keepsOut || test.isWhole)) this.noteKeptOut(phoneNumber, keepsOut ? 'unknown' : []);
    return reading;
  }
}
