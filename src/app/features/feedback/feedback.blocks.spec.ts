import { tryBlocks } from '@testing/trials/try-blocks';
import { feedbackBlocks } from './feedback.blocks';

// Whoever gives an opinion is thanked in any case.
tryBlocks(feedbackBlocks, {
  FeedBack: { taps: ['Sí', 'Enviar'], silent: true },
  feedBack: { page: 'lineSettings', taps: ['No', 'Enviar'], silent: true },
  feedBackCancelChannel: { taps: ['Me parece caro', 'Enviar'], silent: true },
});
