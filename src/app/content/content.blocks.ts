/*
 * Maps content types of "Funcional" modules to functions that import their component, so a block's
 * code is fetched only when its function is called.
 */
import { BlockTable } from '@app/cms/block/block-table';

/** Blocks of every page that must know the customer. */
export const contentBlocks: BlockTable = {
  Funcional: {
    linkByCondition: () =>
      import('./link-by-condition/link-by-condition.component').then((m) => m.LinkByConditionComponent),
    linkPlatform: () => import('./link-platform/link-platform.component').then((m) => m.LinkPlatformComponent),
    iframeJix: () => import('./iframe-jix/iframe-jix.component').then((m) => m.IframeJixComponent),
  },
};
