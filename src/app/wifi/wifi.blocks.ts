import { BlockTable } from '@app/cms/block/block-table';

export const wifiBlocks: BlockTable = {
  Funcional: { wifiList: () => import('./wifi-list/wifi-list.component').then((m) => m.WifiListComponent) },
};
