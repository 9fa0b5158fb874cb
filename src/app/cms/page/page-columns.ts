import { JsonRecord } from '@app/shell/json/read-json';
import { CmsModuleKeys } from '../models/cms-page.model';

/** The content type of the module that begins a new column, and shows nothing itself. */
export const COLUMN_SEPARATOR = 'separatorColum';

export const isColumnSeparator = (module: JsonRecord): boolean =>
  module[CmsModuleKeys.MODULE_APP_CONTENT_TYPE] === COLUMN_SEPARATOR;

/**
 * The modules of a page, column by column. The separator heads the second one; without it, or when it comes first,
 * there is a single column.
 */
export function columnsOf(modules: readonly JsonRecord[]): (readonly JsonRecord[])[] {
  const separator = modules.findIndex(isColumnSeparator);
  if (separator > 0) return [modules.slice(0, separator), modules.slice(separator)];
  return modules.length ? [modules] : [];
}
