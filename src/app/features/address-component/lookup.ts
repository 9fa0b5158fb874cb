import { DestroyRef, Injectable, inject, signal } from '@angular/core';
import { AddressFailure } from './client/domiqa-api.service';

const COMMON_FAILURE = 'Ha ocurrido un error inesperado intentelo mas tarde';

interface Complaint {
  readonly errorMessage: string;
  /** For a failure that may pass. */
  readonly retry?: () => void;
}

/** What `domq-alert` shows: the latest failure of the screens around it. */
@Injectable()
export class SearchAlert {
  readonly complaint = signal<Complaint | undefined>(undefined);
}

/**
 * A screen's questions to the backend. Only the newest counts: the answer to an earlier one is dropped, and the
 * complaint about it goes. Create it in a field of the component.
 */
export class Lookup {
  private readonly alert = inject(SearchAlert);
  private readonly waiting = signal(false);
  readonly isBusy = this.waiting.asReadonly();
  private newest = 0;
  private complaint?: Complaint;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.cancel());
  }

  async run<T>(ask: () => Promise<T>, use: (answer: T) => void): Promise<void> {
    this.cancel();
    const turn = this.newest;
    this.waiting.set(true);
    const outcome = await ask().then(
      (answer) => () => use(answer),
      (failure: unknown) => () => this.complain(failure, () => void this.run(ask, use)),
    );
    if (turn !== this.newest) return;
    this.waiting.set(false);
    outcome();
  }

  cancel(): void {
    this.newest++;
    this.waiting.set(false);
    this.alert.complaint.update((shown) => (shown === this.complaint ? undefined : shown));
  }

  private complain(failure: unknown, retry: () => void): void {
    const reason = failure instanceof AddressFailure && failure.message;
    this.complaint = reason ? { errorMessage: reason } : { errorMessage: COMMON_FAILURE, retry };
    this.alert.complaint.set(this.complaint);
  }
}
