import { tryBlocks } from '@testing/trials/try-blocks';
import { lineSettingsBlocks } from './line-settings.blocks';

tryBlocks(lineSettingsBlocks, {
  myLineConfiguration: { taps: ['Datos móviles'], mayRepeat: true },
  myLandlineConfiguration: { taps: ['Contestador'], mayRepeat: true },
  callForwarding: {
    taps: ['Si estoy hablando', { 'Desviar al número': '910100100' }, 'Guardar desvíos'],
    mayRepeat: true,
    resetsForm: true,
  },
  voiceMail: { taps: ['Si estoy hablando'], mayRepeat: true },
});
