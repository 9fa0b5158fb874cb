import { tryBlocks } from '@testing/trials/try-blocks';
import { lineSettingsBlocks } from './line-settings.blocks';

tryBlocks(lineSettingsBlocks, {
  myLineConfiguration: { taps: ['Datos móviles'] },
  myLandlineConfiguration: { taps: ['Contestador'] },
  callForwarding: { taps: ['Si estoy hablando', { 'Desviar al número': '910100100' }, 'Guardar desvíos'] },
  voiceMail: { taps: ['Si estoy hablando'] },
});
