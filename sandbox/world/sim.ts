import { Line } from './customer';
import { NewOrder } from './orders';

declare module './customer' {
  interface Line {
    /** The card that was activated last; none while the line has its first. */
    iccid?: string;
  }
}

declare module './orders' {
  interface Order {
    /** What is printed on the card that it ships. */
    simIccid?: string;
  }
}

/** The 19 digits of a line's first, second or later card. */
export const iccidOf = (number: string, card: number): string => `893456${number}${String(card).padStart(4, '0')}`;

/** Digits that look like a SIM's, and always are the same for the same card. */
export function codesOf(iccid: string) {
  const earlierCards = Number(iccid.slice(-4)) - 1;
  const puk = String(Number(iccid.slice(6, 15)) + earlierCards * 13_572_469).slice(-8);
  return { iccid, pin: puk.slice(-4), puk };
}

export const simOf = ({ number, iccid }: Line) => codesOf(iccid ?? iccidOf(number, 1));

/** Nobody wants to wait for the post in a sandbox: a card has arrived as soon as it is ordered. */
export const cardOrder = (simIccid: string, now: Date): NewOrder => ({
  name: 'Cambio de SIM',
  simIccid,
  devices: [{ name: 'Tarjeta SIM', kind: 'SIM', state: 'EQRECLI', expected: now }],
});

export const esimOrder = (esimIccid: string): NewOrder => ({ name: 'Cambio a eSIM', esimIccid });
