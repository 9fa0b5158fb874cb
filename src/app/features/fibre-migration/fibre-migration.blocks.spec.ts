import { fillAddress } from '@testing/trials/trial-steps';
import { tryBlocks } from '@testing/trials/try-blocks';
import { fibreMigrationBlocks } from './fibre-migration.blocks';

const adslLine = { customer: '23000002W', line: '962300003' };

tryBlocks(fibreMigrationBlocks, {
  fiberMigration: { ...adslLine, silent: true },
  fiberMigrationAddress: { ...adslLine, taps: [...fillAddress(), 'Pedir la fibra'], isAbout: ['callejero'] },
});
