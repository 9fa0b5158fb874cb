import { MapPosition } from '@app/device/maps/maps-loader';
import { GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { readNumber } from '@app/shell/json/read-json';
import { AlertContent, closeCross } from '@app/shell/overlays/alert-content';

export function officeAddressOf({ address }: GeographicSiteModel): string {
  const street = [address.streetType, address.streetName, address.streetNr].filter(Boolean).join(' ');
  return [street, address.city, address.postcode, address.stateOrProvince].filter(Boolean).join(', ');
}

export function officePositionOf({ gpsLocation }: GeographicSiteModel): MapPosition | undefined {
  const [lat, lng] = [readNumber(gpsLocation.x, NaN), readNumber(gpsLocation.y, NaN)];
  return Number.isNaN(lat + lng) ? undefined : { lat, lng };
}

/** When a post office is open and how to call it: `alerts.presentAlert(officeHoursAlert(office))`. */
export function officeHoursAlert({ name, calendar, phoneNumber }: GeographicSiteModel): AlertContent {
  const facts = [
    ...calendar.map((times) => [times.day, times.openingTimesDescription]),
    ['Teléfono', formatPhoneNumber(phoneNumber)],
  ];
  const message = facts
    .filter(([, text]) => text)
    .map(([heading, text]) => `<p><strong>${escapeHtml(heading)}</strong><br>${escapeHtml(text)}</p>`)
    .join('');
  return {
    title: escapeHtml(name),
    message,
    cssClass: 'alert-default-background',
    buttons: [closeCross()],
    enableBackdropDismiss: true,
  };
}
