/*
 * Builds a function that puts a pack's picture, text, price and promotion into HTML and hands it
 * to the alert provider. The provider is injected when the outer function runs, so that call needs
 * an injection context, while the returned function can run later, on a click.
 */
import { inject } from '@angular/core';
import { escapeHtml } from '@app/shell/format/texts';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { TvPackItemModel } from '../contract-state/tv-pack-item.model';
import { priceHtml } from '../offer/price-html';

/** Shows a pack's alert. `isStruck` tells which promotions strike its price through. */
export function injectPackInfo(currency: string, isStruck: (pack: TvPackItemModel) => boolean) {
  const alerts = inject(AlertProvider);
  return (pack: TvPackItemModel): void => {
    const picture = pack.catalogImageUrl && `<p><img src="${escapeHtml(pack.catalogImageUrl)}" alt=""></p>`;
    // The non-breaking blank keeps the currency on the line of its amount.
    const price = priceHtml(pack.price, `&nbsp;${currency}`, isStruck(pack));
    const promotion = pack.promotion && `<br>${escapeHtml(pack.promotion)}`;
    alerts.presentAlert(
      imageAlert({
        title: escapeHtml(pack.planName || pack.title),
        message: `${picture}<div>${pack.modalText}</div><p class="bold-text-alert-config">${price}${promotion}</p>`,
        closeHandler: () => undefined,
        enableBackdropDismiss: true,
        cssClass: 'clean-alert',
      }),
    );
  };
}
