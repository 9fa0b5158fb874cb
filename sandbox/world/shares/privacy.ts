/*
 * Supplies two customers who are asked about their privacy permissions on entry, one who never
 * answered and one whose refusal is old. They differ in `consentHistory`, which names the case and
 * holds no date. The consents module is imported without names, so it is there only for what
 * loading it brings.
 */
import '../consents';
import { account, customer, home, line, plans } from '../customers';
import { addMonths } from '../dates';
import { WorldShare } from '../share';

/**
 * The second line is 30 months old, which leaves room for a refusal of more than a year ago. The
 * first is 14 months old.
 */
export const share: WorldShare = {
  customers: (today) => [
    customer({
      document: '27000001W',
      about: 'Nunca ha revisado sus permisos de privacidad: se le pregunta al entrar',
      firstName: 'Irene',
      lastName: 'Cuesta Marín',
      consentHistory: 'neverAnswered',
      accounts: [account('72700001', 'Irene Cuesta Marín', home)],
      lines: [line('mobile', '602700011', '72700001', addMonths(today, -14), plans.mobile20)],
    }),
    customer({
      document: '27000002A',
      about: 'Rechazó las ofertas a su medida hace más de un año: se le vuelve a preguntar al entrar',
      firstName: 'Tomás',
      lastName: 'Aranda Gil',
      consentHistory: 'refusedLongAgo',
      accounts: [account('72700002', 'Tomás Aranda Gil', home)],
      lines: [line('mobile', '602700021', '72700002', addMonths(today, -30), plans.mobile20)],
    }),
  ],
};
