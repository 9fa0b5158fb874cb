/*
 * Ties block names to loaders under one profile key. Each loader imports its component only when
 * called, so the code of a step is not fetched before that step is needed.
 */
import { BlockTable } from '@app/cms/block/block-table';

export const addressTransferBlocks: BlockTable = {
  Funcional: {
    addressTransferLink: () =>
      import('./address-transfer-link/address-transfer.component').then((m) => m.AddressTransferComponent),
    confirmationTransferAddress: () =>
      import('./confirmation-transfer-address/confimation-application.component').then(
        (m) => m.ConfimationApplicationComponent,
      ),
    dataAddress: () => import('./data-address/data-address.component').then((m) => m.DataAddressComponent),
    transferDomiqa: () => import('./transfer-domiqa/transfer-domiqa.component').then((m) => m.TransferDomiqaComponent),
  },
};
