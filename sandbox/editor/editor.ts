import { isRecord, Json, listPageFiles, PageFile, readPageFile, recordsIn } from './page-files';
import { fill } from './placeholders';
import { choose, Face, isFor, Reader } from './reader';
import { expand, pageDefaults } from './shorthand';

/** The app asks for these under one id in each face; a file named after the pair serves both. */
export const twins: Record<string, { pair: string; face: Face } | undefined> = {
  dashboardApp: { pair: 'dashboard', face: 'phone' },
  dashboardWeb: { pair: 'dashboard', face: 'desktop' },
  menuPrivate: { pair: 'menu', face: 'phone' },
  menuPrivateWeb: { pair: 'menu', face: 'desktop' },
};

/** Further ids of some pages: a stored message names the first, and the app knows the others too. */
const aliases: Record<string, string | undefined> = {
  milinea: 'myLine',
  agreementDetails: 'myAgreementDetails',
  planDetails2: 'planDetails',
  paginabasica_feedback_baja_qtv: 'paginabasica_feedback_baja',
  mobileInsurance: 'insuranceContract',
  moduleContest: 'contests',
  landingTamselTv: 'landingTv',
};

const linkedPageOf = (link: Json) => /ruRavorav\/([\w-]+)\.json/.exec(String(link['url']))?.[1];

const isSeparator = (module?: Json) => module?.['type'] === 'separatorColum';
const isEmptySlot = (module: Json) => '$slot' in module && !recordsIn(module['Enlaces']).length;
const orderOf = (entry: unknown) => (isRecord(entry) ? Number(entry['$order'] ?? 50) : 50);

/** Whether an entry is about this one of the page: it names its `cid`, or as `$into` its slot or type. */
const isAbout = (entry: Json, { cid, tipo, type, $slot }: Json): boolean =>
  '$into' in entry ? [tipo, type, $slot].includes(entry['$into']) : cid !== undefined && cid === entry['cid'];

/** Lists grow, an entry that is about existing ones is merged into them, everything else is replaced. */
function merge(target: Json, addition: Json): void {
  for (const [key, value] of Object.entries(addition)) {
    const current = target[key];
    if (Array.isArray(value) && Array.isArray(current)) {
      for (const entry of value as unknown[]) {
        const same = isRecord(entry) ? recordsIn(current).filter((other) => isAbout(entry, other)) : [];
        same.forEach((other) => merge(other, structuredClone(entry) as Json));
        if (!same.length) current.push(entry);
      }
    } else if (key !== '$into') {
      target[key] = value;
    }
  }
}

/** Keys that begin with "$" are the sandbox's own. */
function withoutOwnKeys(value: unknown): unknown {
  if (Array.isArray(value)) return value.map(withoutOwnKeys);
  if (!isRecord(value)) return value;
  const entries = Object.entries(value).filter(([key]) => !key.startsWith('$'));
  return Object.fromEntries(entries.map(([key, inner]) => [key, withoutOwnKeys(inner)]));
}

/** Puts pages together from the features' files, as they are when it is created. */
export class Editor {
  private readonly contents = new Map<PageFile, Json>();

  constructor(readonly files = listPageFiles()) {}

  /** The page as the CMS sends it to this reader; nothing when no feature has it. */
  publish(pageId: string, reader: Reader): Json | undefined {
    const page = this.edit(aliases[pageId] ?? pageId, { ...reader, face: twins[pageId]?.face ?? reader.face }, []);
    return page && (withoutOwnKeys(page) as Json);
  }

  /** The page with all that features add to it, for every reader at once. */
  assemble(pageId: string, variant = ''): Json | undefined {
    const file = this.findFile(pageId, variant);
    if (!file) return undefined;
    const page = { ...pageDefaults(pageId), ...(this.expanded(file)['Page'] as Json) };
    const additions = this.filesOf(pageId, variant).filter(({ isAddition }) => isAddition);
    additions.forEach((addition) => merge(page, this.expanded(addition)));
    return { ...page, Modulos: recordsIn(page['Modulos']).map((module) => this.withCopied(module)) };
  }

  isPublic(pageId: string): boolean {
    const file = this.findFile(pageId);
    return !!file && (file.isBuiltIn || this.read(file)['public'] === true);
  }

  findFile(pageId: string, variant = ''): PageFile | undefined {
    return this.filesOf(pageId, variant).find(({ isAddition }) => !isAddition);
  }

  expanded(file: PageFile): Json {
    return expand(this.read(file), `${file.folder}/${file.name}/${file.isAddition}`, (id) => this.isPublic(id)) as Json;
  }

  /** The page, or a variant of it, and what features add to that. */
  filesOf(pageId: string, variant = ''): PageFile[] {
    const names = [pageId, twins[pageId]?.pair].map((id) => (variant ? `${id}.${variant}` : id));
    return this.files.filter(({ name }) => names.includes(name));
  }

  private read(file: PageFile): Json {
    const content = this.contents.get(file) ?? readPageFile(file);
    this.contents.set(file, content);
    return content;
  }

  /** `$copyOf`, "page/cid" or "page/type", takes over that module, but not its place and its readers. */
  private withCopied(module: Json): Json {
    if (typeof module['$copyOf'] !== 'string') return module;
    const [pageId = '', name] = module['$copyOf'].split('/');
    const source = this.filesOf(pageId)
      .map((file) => this.expanded(file))
      .flatMap((content) => recordsIn(((content['Page'] ?? content) as Json)['Modulos']))
      .find((other) => !('$copyOf' in other) && [other['cid'], other['type']].includes(name));
    const copied = Object.entries(source ?? {}).filter(([key]) => !key.startsWith('$'));
    const copy = { ...Object.fromEntries(copied), ...module };
    // A copy with a link of its own still needs those that the keys which it took over name.
    for (const list of ['Enlaces', 'Imagenes'].filter((key) => key in module)) {
      const stillNamed = recordsIn(source?.[list]).filter(({ cid }) => Object.values(copy).includes(cid));
      copy[list] = [...recordsIn(module[list]), ...stillNamed];
    }
    return copy;
  }

  /** `above` are the pages whose links led here: hubs may link to each other. */
  private edit(pageId: string, reader: Reader, above: string[]): Json | undefined {
    const variant = [...reader.segments, reader.profile].find((name) => this.findFile(pageId, name));
    const assembled = this.assemble(pageId, variant);
    if (!assembled) return undefined;
    const page = this.select(assembled, reader, [...above, pageId]) as Json;
    const modules = recordsIn(page['Modulos']).filter((module) => !isEmptySlot(module) && !('$into' in module));
    if (isSeparator(modules.at(-1))) modules.pop();
    return { ...page, Modulos: modules };
  }

  /** Leaves out what is meant for others and the links to empty hubs, sorts, and fills the texts. */
  private select(given: unknown, reader: Reader, above: string[]): unknown {
    const value = choose(given, reader);
    if (typeof value === 'string') return fill(this.withModuleLists(value), reader);
    if (Array.isArray(value)) {
      return value
        .filter((entry) => isFor(entry, reader) && !(isRecord(entry) && this.leadsToEmptyHub(entry, reader, above)))
        .map((entry) => this.select(entry, reader, above))
        .sort((one, other) => orderOf(one) - orderOf(other));
    }
    if (!isRecord(value)) return value;
    return Object.fromEntries(Object.entries(value).map(([key, inner]) => [key, this.select(inner, reader, above)]));
  }

  private leadsToEmptyHub(link: Json, reader: Reader, above: string[]): boolean {
    const pageId = linkedPageOf(link) ?? '';
    const file = this.findFile(pageId);
    if (!file || this.read(file)['hub'] !== true || above.includes(pageId)) return false;
    return recordsIn(this.edit(pageId, reader, above)?.['Modulos']).every(isSeparator);
  }

  /** "{{modulos:dashboardWeb.Baja}}" lists the numbers of that page's modules, as the app's configuration wants them. */
  private withModuleLists(text: string): string {
    return text.replace(/\{\{modulos:(\w+)\.?(\w*)\}\}/g, (_, pageId: string, variant: string) =>
      recordsIn(this.assemble(pageId, variant)?.['Modulos'])
        .map(({ cid }) => cid)
        .join(),
    );
  }
}
