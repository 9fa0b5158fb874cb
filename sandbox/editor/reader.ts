import { Line } from '../world/customer';
import { isRecord } from './page-files';

export type Face = 'phone' | 'desktop';

/** Who asks for a page. */
export interface Reader {
  profile: string;
  segments: string[];
  face: Face;
  today: Date;
  lines: Line[];
}

const listOf = (value: unknown) => [value ?? []].flat() as string[];

/** `$withLines` asks for any line, for none, or for one of the kinds that it lists. */
function hasLines(wanted: unknown, lines: Line[]): boolean {
  if (Array.isArray(wanted)) return lines.some(({ kind }) => wanted.includes(kind));
  return wanted === undefined || wanted === lines.length > 0;
}

/** Whether an entry of a list is meant for this reader. */
export function isFor(entry: unknown, { profile, segments, face, lines }: Reader): boolean {
  if (!isRecord(entry)) return true;
  const hasSegment = (key: string) => listOf(entry[key]).some((segment) => segments.includes(segment));
  return (
    (!entry['$profiles'] || listOf(entry['$profiles']).includes(profile)) &&
    (!entry['$segment'] || hasSegment('$segment')) &&
    !hasSegment('$notSegment') &&
    (entry['$face'] ?? face) === face &&
    hasLines(entry['$withLines'], lines) &&
    !(entry['$withoutLines'] && hasLines(entry['$withoutLines'], lines))
  );
}

/** `{ "$by": { "Fijo": …, "desktop": …, "else": … } }` is the first value whose profile, segment or face fits. */
export function choose(value: unknown, { profile, segments, face }: Reader): unknown {
  if (!isRecord(value) || !isRecord(value['$by'])) return value;
  const fitting = [profile, face, ...segments, 'else'];
  return Object.entries(value['$by']).find(([key]) => fitting.includes(key))?.[1];
}
