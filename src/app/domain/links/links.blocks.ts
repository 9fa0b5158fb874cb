import { BlockTable } from '@app/cms/block/block-table';

/** Links of any page that depend on who the customer is. */
export const linksBlocks: BlockTable = {
  Funcional: {
    linkByCondition: () =>
      import('./link-by-condition/link-by-condition.component').then((m) => m.LinkByConditionComponent),
    linkPlatform: () => import('./link-platform/link-platform.component').then((m) => m.LinkPlatformComponent),
  },
};
