import { BlockTable } from '@app/cms/block/block-table';

/** For those who build the app: no page for customers holds these. */
export const workshopBlocks: BlockTable = {
  Funcional: {
    piecesGallery: () => import('./pieces-gallery/pieces-gallery.component').then((m) => m.PiecesGalleryComponent),
  },
};
