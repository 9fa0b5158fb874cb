import { Json, JsonRecord, readText } from '@app/shell/json/read-json';

/** What every object of the CMS has: its number and its type. */
export class CmsBaseModel {
  cid = '';
  moduleType = '';

  /** Reads the model from a CMS object; anything else leaves it as it is. */
  deserializeCmsData(json: Json): this {
    if (typeof json === 'object' && json !== null && !Array.isArray(json)) this.readFields(json);
    return this;
  }

  /** Where a model reads what is its own, after `super.readFields(json)`. */
  protected readFields(json: JsonRecord): void {
    this.cid = readText(json['cid']);
    this.moduleType = readText(json['tipo']);
  }
}

/** Whether an editor's list of numbers holds this one, whatever signs part them. What has no number is in none. */
export const isCidIn = (cid: string, list = ''): boolean => !!cid && list.split(/[\s,;|]+/).includes(cid);

/** A path of the CMS with the address before it that makes it whole; no path, no address. */
export const completeCmsPath = (base: string, path: unknown): string => (path ? base + readText(path) : '');
