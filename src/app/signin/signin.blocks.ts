import { BlockTable } from '@app/cms/block/block-table';

export const signinBlocks: BlockTable = {
  Funcional: {
    loggingOut: () => import('./logout/logging-out/logging-out.component').then((m) => m.LoggingOutComponent),
    modalLogoutPomel: () =>
      import('./logout/modal-logout-pomel/modal-logout-pomel.component').then((m) => m.ModalLogoutPomelComponent),
  },
};
