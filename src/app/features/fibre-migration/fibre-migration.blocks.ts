import { BlockTable } from '@app/cms/block/block-table';

export const fibreMigrationBlocks: BlockTable = {
  Funcional: {
    fiberMigration: () => import('./fiber-migration/fiber-migration.component').then((m) => m.FiberMigrationComponent),
    fiberMigrationAddress: () =>
      import('./fiber-migration-address/fiber-migration-address.component').then(
        (m) => m.FiberMigrationAddressComponent,
      ),
  },
};
