import { HttpErrorResponse } from '@angular/common/http';
import { Signal, inject, signal } from '@angular/core';
import { injectIsAway, onPageEntered } from '@app/cms/block/block';
import { FlowKind } from '@app/cms/flow/flow';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { TestPosition } from '@app/domain/service-tests/test-management.provider';
import { injectChange } from '@app/shell/change/change';
import { readRecord, readText } from '@app/shell/json/read-json';
import { give, navParam } from '@app/shell/navigation/nav-param';
import { Notice } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';

/** The customer chooses the line within the flow, whichever is the active one. */
export const coverageTestFlow = new FlowKind<{ diagnosticTestLine: string }>({ anyLine: true });

/** Not in the flow's record: one result page takes it, so a confirmed place pays for one test and no more. */
export const coordinatesParam = navParam<TestPosition>('diagnosticTestCoordinates');

/** The values stay as their source gave them, texts or numbers. */
function readPosition(coordinates: unknown): TestPosition | undefined {
  const { latitude, longitude } = readRecord(coordinates);
  return readText(latitude).trim() && readText(longitude).trim() ? { latitude, longitude } : undefined;
}

interface TestStart {
  readonly locked: Signal<boolean>;
  /** Opens the result page for the coordinates that `locate` finds, or tells that there are none. */
  at(locate: () => Promise<unknown>): Promise<void>;
}

const REGISTER_FAILED: Notice = {
  kind: 'error',
  title: 'No hemos podido comprobar la dirección',
  message: 'Inténtalo de nuevo en unos minutos. No has gastado ninguna prueba.',
};

/** How both address steps end. Tests are counted, so it stays locked until the result page is there. */
export function injectTestStart(resultLink: CmsLinkModel, notFound: Notice): TestStart {
  const lookup = injectChange();
  const openLink = injectOpenLink();
  const alerts = inject(AlertProvider);
  const isAway = injectIsAway();
  const locked = signal(false);
  // A link that another one overtakes never settles.
  onPageEntered(() => locked.set(false));

  async function at(locate: () => Promise<unknown>): Promise<void> {
    if (locked()) return;
    locked.set(true);
    let position: TestPosition | undefined;
    let reason: Notice = { kind: 'error', ...notFound };
    const isAnswered = await lookup.run({
      send: () =>
        locate().then(readPosition, (failure) => {
          // What the register didn't say is no fault of the address.
          if (failure instanceof HttpErrorResponse) reason = REGISTER_FAILED;
          return undefined;
        }),
      onDone: (found) => (position = found),
    });
    if (isAnswered && !isAway()) {
      if (position) await openLink(resultLink, give(coordinatesParam, position));
      else await alerts.tell(reason);
    }
    locked.set(false);
  }

  return { locked: locked.asReadonly(), at };
}
