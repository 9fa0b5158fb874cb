import { Injectable, inject } from '@angular/core';
import { within } from '@app/shell/within';
import { PublishedPlugins } from '../published-plugins';

/** A phone that gives no answer must not hold up for ever what waits for it. */
const PATIENCE = 5000;

/** All that the app downloads lies here, and goes with the customer. */
@Injectable({ providedIn: 'root' })
export class DownloadsFolder {
  /** In the phone's data folder. */
  readonly path = 'downloads';
  private readonly plugins = inject(PublishedPlugins);
  /** A download waits for it, or would go too. Never rejects. */
  emptied: Promise<unknown> = Promise.resolve();

  /** Leaves no bill and no document to the next customer. */
  forget(): Promise<void> {
    const removal = within(PATIENCE, this.remove());
    this.emptied = removal.catch(() => undefined);
    return removal;
  }

  private async remove(): Promise<void> {
    const { Directory, Filesystem } = await this.plugins.filesystem();
    const folder = { directory: Directory.Data, path: this.path };
    // The first download makes it.
    const isThere = await Filesystem.stat(folder).then(
      () => true,
      () => false,
    );
    if (isThere) await Filesystem.rmdir({ ...folder, recursive: true });
  }
}
