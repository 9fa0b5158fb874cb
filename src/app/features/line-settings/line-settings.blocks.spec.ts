import { tryBlocks } from '@testing/trials/try-blocks';
import { lineSettingsBlocks } from './line-settings.blocks';

tryBlocks(lineSettingsBlocks, {
  myLineConfiguration: { taps: ['Datos móviles'] },
  myLandlineConfiguration: { taps: ['Contestador'] },
  voiceMail: { taps: ['Si estoy hablando'] },
});
