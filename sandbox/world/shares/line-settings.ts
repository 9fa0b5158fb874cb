/*
 * Provides two customers for the settings of a line: one whose services start out blocked or
 * fixed, and one who is in arrears. The first case is kept on each line, through `services` and
 * the `refusedService` that is merged into `Line` here. The second is kept on the customer, so it
 * doesn't depend on which line is looked at.
 */
import { Customer } from '../customer';
import { account, customer, home, line, plans } from '../customers';
import { addMonths } from '../dates';
import { WorldShare } from '../share';

declare module '../customer' {
  interface Line {
    /** The service that the network never switches on this line. */
    refusedService?: string;
  }
}

/**
 * The refused service is not among the services that the mobile starts with, so `refusedService`
 * says nothing about its state, only that a change fails. The landline names its service with a
 * number; as an object key it becomes the string "99".
 */
function withBlockedLines(today: Date): Customer {
  const since = addMonths(today, -16);
  return customer({
    document: '13000001X',
    about: 'Un móvil y un fijo con los números especiales bloqueados; el roaming del móvil nunca se deja cambiar',
    firstName: 'Teresa',
    lastName: 'Quintana Mora',
    phone: { value: '601300001', changed: since },
    accounts: [account('71300001', 'Teresa Quintana Mora', home)],
    lines: [
      line('mobile', '601300001', '71300001', since, plans.mobile20, {
        services: { BLOQUEO_PREMIUM: 'Alta', LLAMADA_ESPERA: 'Alta' },
        refusedService: 'PRECIOS_ROAMING',
      }),
      line('landline', '911300001', '71300001', since, plans.landline, {
        technology: 'FTTH',
        services: { 99: 'Alta' },
      }),
    ],
  });
}

/**
 * The line itself is plain and has no mark of the debt. The characteristic carries the whole case,
 * and without it this would be an ordinary landline.
 */
function landlineInArrears(today: Date): Customer {
  return customer({
    document: '13000002B',
    about: 'Un fijo a punto de caer en impago: no puede cambiar sus ajustes',
    firstName: 'Ramón',
    lastName: 'Esteve Luna',
    accounts: [account('71300002', 'Ramón Esteve Luna', home)],
    lines: [line('landline', '911300002', '71300002', addMonths(today, -30), plans.landline, { technology: 'FTTH' })],
    characteristics: { ESTADO_COBRO: 'PREVENCION_IMPAGO' },
  });
}

export const share: WorldShare = {
  customers: (today) => [withBlockedLines(today), landlineInArrears(today)],
};
