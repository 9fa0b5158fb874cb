import { JsonRecord } from '@app/shell/json/read-json';
import { CmsModuleKeys } from '../models/cms-page.model';

const SEPARATOR = 'separatorColum';

/**
 * How many of a page's modules stand in its first column. The separator heads the second one; without it,
 * or when it comes first, there is a single column.
 */
export function firstColumnLength(modules: readonly JsonRecord[]): number {
  const separator = modules.findIndex((module) => module[CmsModuleKeys.MODULE_APP_CONTENT_TYPE] === SEPARATOR);
  return separator > 0 ? separator : modules.length;
}
