/*
 * Fills the common `shares` list as it loads; the top-level await makes importers wait for it.
 */
import { loadFolder } from '../../load-folder';
import { shares, WorldShare } from '../share';

for (const { share } of await loadFolder(import.meta.dirname)) shares.push(share as WorldShare);
