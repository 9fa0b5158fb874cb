/*
 * Supplies two sample customers for the chat, one with earlier conversations and one who finds it
 * under maintenance. `customers` builds both from the day it is given, so every date in them is
 * counted back from that day. The first is marked by a flag that this module merges into
 * `Customer`, the second by nothing but a segment.
 */
import { Customer } from '../customer';
import { account, customer, home, line, plans } from '../customers';
import { addMonths } from '../dates';
import { WorldShare } from '../share';

declare module '../customer' {
  interface Customer {
    /** Has used the chat on earlier days, and the inbox leads back to it. */
    hasChatted?: boolean;
  }
}

/**
 * The contact details and the first line share one start, 18 months back; the second line is 12
 * months younger.
 */
function regular(today: Date): Customer {
  const since = addMonths(today, -18);
  const holder = customer({
    document: '24000001F',
    about: 'Varios días de conversación con el asistente, y un aviso que lleva a ella',
    firstName: 'Nuria',
    lastName: 'Vidal Rey',
    email: { value: 'nuria.vidal@correo.test', changed: since },
    phone: { value: '602400001', changed: since },
    accounts: [account('72400001', 'Nuria Vidal Rey', home)],
    lines: [
      line('mobile', '602400001', '72400001', since, plans.mobile20),
      line('mobile', '602400002', '72400001', addMonths(today, -6), plans.mobile50),
    ],
  });
  // The flag is laid over a shallow copy, so the result still shares its accounts and lines with
  // `holder`.
  return { ...holder, hasChatted: true };
}

/**
 * No chat field is set here: the segment is what sets this customer apart, so a change to that
 * string must be matched wherever it is read.
 */
function shutOut(today: Date): Customer {
  const since = addMonths(today, -9);
  return customer({
    document: '24000002P',
    about: 'Encuentra el asistente en mantenimiento',
    firstName: 'Hugo',
    lastName: 'Prats León',
    email: { value: 'hugo.prats@correo.test', changed: since },
    phone: { value: '602400003', changed: since },
    accounts: [account('72400002', 'Hugo Prats León', home)],
    lines: [line('mobile', '602400003', '72400002', since, plans.mobile20)],
    segments: ['chat-en-mantenimiento'],
  });
}

export const share: WorldShare = { customers: (today) => [regular(today), shutOut(today)] };
