import { tryBlocks } from '@testing/trials/try-blocks';
import { contestsBlocks } from './contests.blocks';

const entry = { 'Tu teléfono': '600100101', 'Tu respuesta': 'En la playa' };

tryBlocks(contestsBlocks, {
  contestApp: { taps: [{ ...entry, 'Tu correo': 'ana@correo.test' }, 'Participar'] },
  contestRss: { taps: [entry, 'Participar'] },
  contestRssImagesRss: { face: 'phone' },
  // It only reads the answers that `participateContest` sends.
  moduleContest: { sendsElsewhere: true },
  participateContest: { taps: [entry, 'Enviar mi respuesta'] },
});
