import { formatAmount } from '@app/shell/format/amount.pipe';

/** A price for a text that is shown as HTML. The currency is the editors', with its blank if they want one. */
export function priceHtml(price: number, currency: string, isStruck = false): string {
  const text = formatAmount(price) + currency;
  return isStruck ? `<span class="strike"><span class="strike-cross">${text}</span></span>` : text;
}
