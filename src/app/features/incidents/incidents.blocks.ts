import { BlockTable } from '@app/cms/block/block-table';

export const incidentsBlocks: BlockTable = {
  Funcional: {
    detailIncidents: () => import('./detail-incidents/detail-incidents.component').then((m) => m.DetailIncidents),
    detailIncidentsLink: () =>
      import('./detail-incidents-link/detail-incidents-link.component').then((m) => m.DetailIncidentsLink),
  },
};
