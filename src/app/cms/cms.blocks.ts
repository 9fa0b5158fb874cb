import { BlockTable } from './block/block-table';

export const cmsBlocks: BlockTable = {
  Generico: () => import('./modules/module-generic/module-generic.component').then((m) => m.ModuleGenericComponent),
};
