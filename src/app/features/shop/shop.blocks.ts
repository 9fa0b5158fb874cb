import { BlockTable } from '@app/cms/block/block-table';

export const shopBlocks: BlockTable = {
  Funcional: {
    iframeJix: () => import('./iframe-jix/iframe-jix.component').then((m) => m.IframeJixComponent),
  },
};
