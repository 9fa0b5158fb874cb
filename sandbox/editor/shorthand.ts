import { createHash } from 'node:crypto';
import { isRecord, Json, recordsIn } from './page-files';

const picture = (name: unknown) =>
  `/public/ruRavorav/imagen/${String(name)}${String(name).includes('.') ? '' : '.svg'}`;

/** The same place in the same file always gets the same number. */
const cidAt = (place: string) =>
  `9${String(createHash('sha1').update(place).digest().readUIntBE(0, 6) % 1e12).padStart(12, '0')}`;

/** What the short forms stand for. */
function spelledOut(entry: Json, isPublic: (pageId: string) => boolean): Json {
  const { $page, $url, $icon, $image, $card } = entry;
  const address = (pageId: string) => `${isPublic(pageId) ? '/public' : ''}/ruRavorav/${pageId}.json`;
  return {
    ...(typeof $page === 'string' && {
      tipo: 'Interno',
      url: address($page),
      tipoPagina: 'PaginaBasica',
      Target: '_self',
    }),
    ...($url !== undefined && { tipo: 'Externo', url: $url, Target: '_blank' }),
    ...($icon !== undefined && { Imagen: picture($icon) }),
    ...($image !== undefined && { tipo: 'Imagen', TextoAlternativo: '', Imagen: picture($image) }),
    ...($card !== undefined && { tipo: 'Generico', estiloTitulo: 'Nuevo', gridLinks: $card === 'grid' ? 'SI' : 'NO' }),
  };
}

/** The list of a module into which a link or a picture goes that stands in place of its number. */
function listFor(value: unknown): string | undefined {
  if (!isRecord(value)) return undefined;
  if ('$image' in value) return 'Imagenes';
  return '$page' in value || '$url' in value ? 'Enlaces' : undefined;
}

/** Writes a file's short forms out as the CMS would send them; `place` names the file. */
export function expand(value: unknown, place: string, isPublic: (pageId: string) => boolean): unknown {
  if (Array.isArray(value)) return value.map((entry, index) => expand(entry, `${place}/${index}`, isPublic));
  if (!isRecord(value)) return value;
  const implied = spelledOut(value, isPublic);
  const record: Json = { ...('tipo' in implied && { cid: cidAt(place) }), ...implied };
  for (const [key, inner] of Object.entries(value)) {
    const marked = key === 'Modulos' ? recordsIn(inner).map((module, index) => asModule(module, place, index)) : inner;
    record[key] = expand(marked, `${place}/${key}`, isPublic);
  }
  for (const [key, inner] of Object.entries(record)) {
    const list = listFor(inner);
    if (!list) continue;
    record[list] = [...recordsIn(record[list]), inner];
    record[key] = (inner as Json)['cid'];
  }
  return record;
}

/** What only adds to another module brings no number and no kind of its own. */
function asModule(module: Json, place: string, index: number): Json {
  if ('$into' in module) return module;
  const isBlock = 'type' in module && !('$copyOf' in module);
  return { cid: cidAt(`${place}/Modulos/${index}`), ...(isBlock && { tipo: 'Funcional' }), ...module };
}

/** A page needs to say no more than its title and its modules. */
export const pageDefaults = (pageId: string): Json => ({
  cid: cidAt(pageId),
  name: pageId,
  tipo: 'PaginaBasica',
  EsModal: 'No',
  Modulos: [],
});
