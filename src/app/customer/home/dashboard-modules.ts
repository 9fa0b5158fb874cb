import { isCidIn } from '@app/cms/models/cms-base.model';
import { COLUMN_SEPARATOR } from '@app/cms/page/page-columns';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { withoutRecommendations } from '../dashboard/stored-pages';

/** For whom a browser's dashboard is; a phone shows every module of the line's page. */
export type DashboardAudience = 'phone' | 'formerCustomer' | 'withoutLines' | 'withLines';

interface DashboardSettings {
  fromStore: boolean;
  audience: DashboardAudience;
  /** The global configuration's lists of module numbers, separated by commas. */
  forFormerCustomers: string;
  forCustomersWithoutLines: string;
}

const typeIsOneOf = (module: JsonRecord, ...types: string[]) => types.includes(readText(module['type']));
const isListed = (module: JsonRecord, list: string) => isCidIn(readText(module['cid']), list);

export const headersOf = (modules: readonly JsonRecord[]): JsonRecord[] =>
  modules.filter((module) => typeIsOneOf(module, 'dashboardLineSelector'));

/** How many modules it takes to show the counters; none, if there are none or the head follows them. */
export function countersEndIn(modules: readonly JsonRecord[]): number {
  const end = modules.findIndex((module) => typeIsOneOf(module, 'consumptionsCounters')) + 1;
  return headersOf(modules.slice(end)).length ? 0 : end;
}

/** The modules of a dashboard page that this customer sees. */
export function modulesFor(all: readonly JsonRecord[], settings: DashboardSettings): JsonRecord[] {
  const { audience, forFormerCustomers, forCustomersWithoutLines } = settings;
  if (audience === 'formerCustomer')
    return all.filter((module) => typeIsOneOf(module, 'dashboardLineSelector') || isListed(module, forFormerCustomers));
  if (audience === 'withoutLines') {
    const types = ['noActiveServiceDashboard', 'dashboardLineSelector', COLUMN_SEPARATOR];
    return all.filter((module) => typeIsOneOf(module, ...types) || isListed(module, forCustomersWithoutLines));
  }
  const modules = settings.fromStore ? withoutRecommendations(all) : [...all];
  if (audience === 'phone') return modules;
  return modules.filter(
    (module) => !isListed(module, forFormerCustomers) && !isListed(module, forCustomersWithoutLines),
  );
}
