import { tryBlocks } from '@testing/trials/try-blocks';
import { friendPlanBlocks } from './friend-plan.blocks';

tryBlocks(friendPlanBlocks, {
  friendPlanAccess: { customer: '22000002L', silent: true },
  friendPlanActivate: {
    customer: '22000002L',
    taps: [{ 'Fijo de tu amigo': '910100100', 'CIF de tu amigo': '12345678Z' }, 'Acepto', 'Activar'],
  },
  // A friend who gets the same e-mail twice is invited once.
  friendPlanEmail: { taps: [{ 'Correo de tu amigo': 'ana@correo.test' }, 'Enviar invitación'], mayRepeat: true },
  friendPlanGuestDiscount: { customer: '22000003C', silent: true },
});
