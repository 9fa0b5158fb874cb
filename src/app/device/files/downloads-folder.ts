import { within } from '@app/shell/within';
import { PublishedPlugins } from '../published-plugins';

/** In the phone's data folder. All that the app downloads lies here, and goes with the customer. */
export const DOWNLOADS_FOLDER = 'downloads';

/** Signing in and out waits for it: a phone that gives no answer must not hold that up for ever. */
const PATIENCE = 5000;

/** Leaves no bill and no document to the next customer. */
export const forgetDownloads = (plugins: PublishedPlugins): Promise<void> => within(PATIENCE, removeFolder(plugins));

async function removeFolder(plugins: PublishedPlugins): Promise<void> {
  const { Directory, Filesystem } = await plugins.filesystem();
  const folder = { directory: Directory.Data, path: DOWNLOADS_FOLDER };
  // The first download makes it.
  const isThere = await Filesystem.stat(folder).then(
    () => true,
    () => false,
  );
  if (isThere) await Filesystem.rmdir({ ...folder, recursive: true });
}
