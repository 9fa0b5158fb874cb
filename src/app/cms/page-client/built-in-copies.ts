import { Json } from '@app/shell/json/read-json';

type Copy = () => Promise<{ default: Json }>;

const login: Copy = () => import('../../../assets/cms/PRO/Default/login.json');
const menuPublic: Copy = () => import('../../../assets/cms/PRO/Default/menuPublic.json');
const menuPublicEdit: Copy = () => import('../../../assets/cms/PRO_EDIT/Default/menuPublic.json');
const globalConfigurations: Copy = () => import('../../../assets/cms/PRO/Default/globalConfigurations.json');
const globalConfigurationsTest: Copy = () => import('../../../assets/cms/UAT/Default/globalConfigurations.json');

/** The pages that the app cannot do without, by environment. All are of the profile "Default". */
const copies = new Map<string, Copy>();
const addCopies = (environmentName: string, pages: Record<string, Copy>) => {
  for (const [pageId, copy] of Object.entries(pages)) copies.set(`./${environmentName}/Default/${pageId}.json`, copy);
};
addCopies('PRO', { globalConfigurations, login, menuPublic });
addCopies('PRO_EDIT', { globalConfigurations, login, menuPublic: menuPublicEdit });
for (const name of ['IC', 'UAT', 'UAT2']) {
  addCopies(name, { globalConfigurations: globalConfigurationsTest, login, menuPublic });
}

/** The copy of a CMS page that is built into the app, if there is one; each is loaded when it is first asked for. */
export async function readBuiltInCopy(environmentName: string, profileCode: string, pageId: string): Promise<Json> {
  return (await copies.get(`./${environmentName}/${profileCode}/${pageId}.json`)?.())?.default;
}
