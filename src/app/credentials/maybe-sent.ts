/** What stands beside a code's field when nobody knows whether the code was sent. */
export const MAYBE_SENT = 'No sabemos si el código ha salido. Si te llega, escríbelo aquí. Si no, pide otro.';
