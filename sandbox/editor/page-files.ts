import { readdirSync, readFileSync } from 'node:fs';
import { basename, dirname, join } from 'node:path';

export type Json = Record<string, unknown>;

export const isRecord = (value: unknown): value is Json =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

export const recordsIn = (list: unknown): Json[] => (Array.isArray(list) ? list.filter(isRecord) : []);

const pagesFolder = join(import.meta.dirname, '../cms');
/** Copies that the app carries: those that it needs before anybody has signed in. */
const builtInFolder = join(import.meta.dirname, '../../src/assets/cms/PRO/Default');

export interface PageFile {
  path: string;
  /** The feature that it belongs to. */
  folder: string;
  /** "myLine", or "myLine.nuevo" for a variant. */
  name: string;
  pageId: string;
  isAddition: boolean;
  isBuiltIn: boolean;
}

/** Listed anew for each request, so that a page shows as soon as it is saved. The built-in copies come last. */
export function listPageFiles(root = pagesFolder): PageFile[] {
  const features = readdirSync(root).sort();
  return [...features.map((feature) => join(root, feature)), builtInFolder]
    .flatMap((folder) => readdirSync(folder).map((file) => join(folder, file)))
    .filter((path) => path.endsWith('.json'))
    .map((path) => {
      const name = basename(path).replace(/(\.add)?\.json$/, '');
      return {
        path,
        folder: basename(dirname(path)),
        name,
        pageId: name.replace(/\..*/, ''),
        isAddition: path.endsWith('.add.json'),
        isBuiltIn: dirname(path) === builtInFolder,
      };
    });
}

export const readPageFile = ({ path }: PageFile) => JSON.parse(readFileSync(path, 'utf8')) as Json;

/** Calls `visit` for every object within, the outer ones first. */
export function walk(value: unknown, visit: (record: Json) => void): void {
  if (isRecord(value)) visit(value);
  if (typeof value === 'object' && value !== null) Object.values(value).forEach((inner) => walk(inner, visit));
}
