import { Editor, twins } from './editor';
import { Json, PageFile, recordsIn } from './page-files';

/** A page, or one of its variants, with all that features add to it. */
export interface AssembledPage {
  pageId: string;
  variant: string;
  file: PageFile;
  modules: Json[];
}

const idsOf = ({ pageId }: PageFile) => {
  const ofPair = Object.keys(twins).filter((id) => twins[id]?.pair === pageId);
  return ofPair.length ? ofPair : [pageId];
};

/** Every page of the CMS. Plain pages come before variants, and the workshop's after those that customers use. */
export function allPages(editor: Editor): AssembledPage[] {
  const rank = ({ variant, file }: AssembledPage) => (file.folder === 'workshop' ? 2 : variant ? 1 : 0);
  return editor.files
    .filter(({ isAddition }) => !isAddition)
    .flatMap((file) =>
      idsOf(file).map((pageId) => {
        const variant = file.name.slice(file.pageId.length + 1);
        return { pageId, variant, file, modules: recordsIn(editor.assemble(pageId, variant)?.['Modulos']) };
      }),
    )
    .sort((one, other) => rank(one) - rank(other));
}

/** The modules that become blocks: a recommendation holds its own, for the readers that it is for. */
export const blocksIn = (modules: Json[]): Json[] =>
  modules.flatMap((module) =>
    module['tipo'] === 'Recomendacion'
      ? recordsIn(module['Recomendacion']).map((inner) => ({ ...module, ...inner }))
      : [module],
  );

/** The name under which a module's block stands in its table. */
export const blockNameOf = ({ tipo, type }: Json) =>
  String(tipo === 'Funcional' || tipo === 'ArrayModulos' ? type : tipo);
