/*
 * Adds two customers for trying out a move, one for each way of searching for the new home. Their
 * lines point to their accounts by id, and each account carries an address. Dates are counted back
 * from today, so the contracts have the same age whenever the world is built.
 */
import { account, beach, customer, home, line, plans } from '../customers';
import { addMonths } from '../dates';
import { WorldShare } from '../share';

/**
 * Adds the optional field to the shared `Customer` type only; it does nothing at run time, and
 * customers elsewhere need not set it.
 */
declare module '../customer' {
  interface Customer {
    /** How the search of a new home begins; with the map unless this says otherwise. */
    addressSearch?: 'FAST' | 'GUIADO';
  }
}

export const share: WorldShare = {
  customers(today) {
    // Most lines here are 28 months old. The ADSL landline starts six months later, so it is 22
    // months old, and it has the beach account to itself, which keeps it out of the other
    // landline's pack.
    const since = addMonths(today, -28);
    return [
      customer({
        document: '23000001R',
        about: 'Mudanza con la búsqueda rápida, donde se puede crear una vivienda que falta',
        firstName: 'Nerea',
        lastName: 'Blasco Prat',
        phone: { value: '602300001', changed: since },
        addressSearch: 'FAST',
        accounts: [account('72300001', 'Nerea Blasco Prat', home)],
        lines: [
          line('landline', '912300001', '72300001', since, plans.landline, { technology: 'FTTH' }),
          line('broadband', '612300001', '72300001', since, plans.fibre600, { technology: 'FTTH' }),
        ],
      }),
      customer({
        document: '23000002W',
        about: 'Mudanza con la búsqueda guiada; de sus dos fijos, uno es ADSL y puede pedir la fibra',
        firstName: 'Andrés',
        lastName: 'Calvo Ruano',
        phone: { value: '602300002', changed: since },
        addressSearch: 'GUIADO',
        accounts: [account('72300002', 'Andrés Calvo Ruano', home), account('72300003', 'Andrés Calvo Ruano', beach)],
        lines: [
          line('landline', '912300002', '72300002', since, plans.landline, { technology: 'FTTH' }),
          line('broadband', '612300002', '72300002', since, plans.fibre600, { technology: 'FTTH' }),
          line('landline', '962300003', '72300003', addMonths(since, 6), plans.adsl, { technology: 'ADSL' }),
        ],
      }),
    ];
  },
};
