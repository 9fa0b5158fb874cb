import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Hono } from 'hono';
import { CmsProfile } from '../src/app/shell/session/line-profile';
import { bases, SandboxEnv } from './http';
import { State } from './state';
import { Line, LineKind } from './world/customer';
import { addDays, isoDay, spanishDay } from './world/dates';

const pagesFolder = join(import.meta.dirname, 'cms');
const builtInFolder = join(import.meta.dirname, '../src/assets/cms/PRO/Default');
const imagesFolder = join(import.meta.dirname, 'images');
/** Where the app looks for the pictures that pages name. */
const images = `${bases.urlCmsImages}/public/ruRavorav/imagen`;

type Json = Record<string, unknown>;

interface Reader {
  profile: string;
  segments: string[];
  today: Date;
  /** Those of the customer who asks. */
  lines: Line[];
  /** How often this page was asked for before, this time included. */
  visit: number;
}

const isRecord = (value: unknown): value is Json =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function readFile(name: string): Json | undefined {
  const folders = [...readdirSync(pagesFolder).map((feature) => join(pagesFolder, feature)), builtInFolder];
  const found = folders.map((folder) => join(folder, `${name}.json`)).find((path) => existsSync(path));
  return found === undefined ? undefined : (JSON.parse(readFileSync(found, 'utf8')) as Json);
}

/** What other features add to a page, each in a file of its own folder. */
function readAdditions(pageId: string): Json[] {
  return readdirSync(pagesFolder)
    .sort()
    .map((feature) => join(pagesFolder, feature, `${pageId}.add.json`))
    .filter((path) => existsSync(path))
    .map((path) => JSON.parse(readFileSync(path, 'utf8')) as Json);
}

/** Whether an entry is about this one of the page: it names its `cid`, or as `$into` its type. */
const isAbout = (entry: Json, { cid, tipo, type }: Json): boolean =>
  entry['$into'] === undefined ? cid !== undefined && cid === entry['cid'] : [tipo, type].includes(entry['$into']);

/** Lists grow, an entry that is about an existing one is merged into it, everything else is replaced. */
function merge(target: Json, addition: Json): void {
  for (const [key, value] of Object.entries(addition)) {
    const current = target[key];
    if (!Array.isArray(value) || !Array.isArray(current)) {
      target[key] = value;
      continue;
    }
    for (const entry of value as unknown[]) {
      const same = current.find((other) => isRecord(other) && isRecord(entry) && isAbout(entry, other));
      if (isRecord(entry) && isRecord(same)) {
        merge(same, entry);
      } else {
        current.push(entry);
      }
    }
  }
}

/** A module with `$copyOf` has what that module of another page has, "page/cid", unless it says otherwise itself. */
function complete(module: Json): Json {
  const [pageId = '', cid] = String(module['$copyOf'] ?? '').split('/');
  const page = readFile(pageId)?.['Page'] as { Modulos: Json[] } | undefined;
  return { ...page?.Modulos.find((other) => other['cid'] === cid), ...module };
}

function isFor(entry: unknown, { profile, segments, lines, visit }: Reader): boolean {
  if (!isRecord(entry)) {
    return true;
  }
  const profiles = entry['$profiles'] as string[] | undefined;
  const segment = entry['$segment'] as string | undefined;
  return (
    (profiles?.includes(profile) ?? true) &&
    (segment === undefined || segments.includes(segment)) &&
    (!entry['$withLines'] || lines.length > 0) &&
    visit >= Number(entry['$fromVisit'] ?? 1)
  );
}

const orderOf = (entry: unknown) => (isRecord(entry) ? Number(entry['$order'] ?? 50) : 50);

const profiles: Record<LineKind, CmsProfile> = {
  mobile: CmsProfile.MOBILE,
  landline: CmsProfile.LANDLINE,
  broadband: CmsProfile.BROADBAND,
  tv: CmsProfile.TV,
  tvBriv: CmsProfile.TV_BRIV,
};

/** Each line as a link to its own page. In a browser such an address makes the line the active one. */
function listLines(lines: Line[]): string {
  const row = `display: flex; justify-content: space-between; gap: 16px; padding: 14px 0; color: inherit;
    text-decoration: none; border-top: 1px solid var(--line)`;
  const items = lines.map(({ kind, number, plan }) => {
    const address = `#/Home/dashboardWeb/CmsPage/myLine/${profiles[kind]}/${number}`;
    const name = kind.startsWith('tv') ? 'Televisión' : number.replace(/(...)(...)/, '$1 $2 ');
    return `<li><a href="${address}" style="${row}"><strong style="flex: none">${name}</strong> <span>${plan.name} ›</span></a></li>`;
  });
  return `<ul style="max-height: 344px; margin: 0; padding: 0; overflow: auto; list-style: none">${items.join('')}</ul>`;
}

/**
 * "{{dia+3}}" is a Spanish date, "{{fecha-2}}" an ISO date, counted from today; "{{imagenes}}" is where pictures lie,
 * "{{lineas}}" the list of the customer's lines.
 */
function fill(text: string, { today, lines }: Reader): string {
  return text
    .replaceAll('{{imagenes}}', images)
    .replaceAll('{{lineas}}', () => listLines(lines))
    .replace(/\{\{(dia|fecha)([+-]\d+)?\}\}/g, (_, form: string, days = '0') => {
      const date = addDays(today, Number(days));
      return form === 'dia' ? spanishDay(date) : isoDay(date);
    });
}

/** Leaves out what is meant for others, sorts, and drops the "$" keys, which are the sandbox's own. */
function edit(value: unknown, reader: Reader): unknown {
  if (typeof value === 'string') {
    return fill(value, reader);
  }
  if (Array.isArray(value)) {
    return value
      .filter((entry) => isFor(entry, reader))
      .sort((one, other) => orderOf(one) - orderOf(other))
      .map((entry) => edit(entry, reader));
  }
  return isRecord(value)
    ? Object.fromEntries(
        Object.entries(value)
          .filter(([key]) => !key.startsWith('$'))
          .map(([key, inner]) => [key, edit(inner, reader)]),
      )
    : value;
}

/** The page as this reader gets it; nothing when no feature has it, or when it is private and only public ones count. */
function findPage(pageId: string, reader: Reader, onlyPublic = false): Json | undefined {
  const names = [...reader.segments, reader.profile].map((variant) => `${pageId}.${variant}`);
  const answer = [...names, pageId].reduce<Json | undefined>((found, name) => found ?? readFile(name), undefined);
  if (!answer || !isRecord(answer['Page']) || (onlyPublic && answer['public'] !== true && !isBuiltIn(pageId))) {
    return undefined;
  }
  readAdditions(pageId).forEach((addition) => merge(answer['Page'] as Json, addition));
  const page = { ...answer['Page'], Modulos: (answer['Page']['Modulos'] as Json[]).map(complete) };
  return { Page: edit(page, reader), profile: reader.profile };
}

/** Copies that the app carries are those that it needs before anybody has signed in. */
const isBuiltIn = (pageId: string) => existsSync(join(builtInFolder, `${pageId}.json`));

function countVisit(state: State, pageId: string): number {
  const visits = state.keep('pageVisits', () => new Map<string, number>());
  visits.set(pageId, (visits.get(pageId) ?? 0) + 1);
  return visits.get(pageId) ?? 1;
}

const safeName = (name: string) => (/^[\w-]+(\.[\w-]+)*$/.test(name) ? name : '');
const missing = { Page: { error: '104' } };

export const cms = new Hono<SandboxEnv>();

cms.get(`${images}/:name`, (c) => {
  const asked = safeName(c.req.param('name') ?? '');
  const name = asked.includes('.') || !asked ? asked : `${asked}.svg`;
  const path = join(imagesFolder, name);
  if (!name || !existsSync(path)) {
    return c.notFound();
  }
  return c.body(readFileSync(path), 200, {
    'Content-Type': name.endsWith('.svg') ? 'image/svg+xml' : 'image/png',
    'Cache-Control': 'max-age=60',
  });
});

for (const [base, onlyPublic] of [
  [bases.urlCmsPublic, true],
  [bases.urlCms, false],
] as const) {
  cms.get(`${base}:file`, (c) => {
    const pageId = safeName((c.req.param('file') ?? '').replace(/\.json$/, ''));
    const profile = safeName(c.req.query('profile') ?? '') || 'Default';
    const segments = (c.req.query('segments') ?? '')
      .split(',')
      .map((segment) => safeName(segment.replace(/^ruRavorav_/, '')))
      .filter(Boolean);
    const state = c.get('state');
    const lines = c.get('session')?.customer.lines ?? [];
    const reader = { profile, segments, lines, today: state.now(), visit: countVisit(state, pageId) };
    const page = pageId && findPage(pageId, reader, onlyPublic);
    return c.json(page || missing);
  });
}

/** The copies on the static server, which answer while the CMS is down. */
cms.get(`${bases.urlCmsBackup}:environment/:profile/:file`, (c) => {
  const pageId = safeName((c.req.param('file') ?? '').replace(/\.json$/, ''));
  const reader = {
    profile: safeName(c.req.param('profile') ?? ''),
    segments: [],
    lines: c.get('session')?.customer.lines ?? [],
    today: c.get('state').now(),
    visit: 1,
  };
  const page = pageId && findPage(pageId, reader);
  return page ? c.json(page) : c.notFound();
});
