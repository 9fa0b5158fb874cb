import { injectOpenLink } from '@app/cms/navigation/open-link';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** `simReason`, a `SimReasonCode`, asks for the offices and prices of a SIM; without it they are those of a device. */
type OpenOfficePicker = (link: CmsLinkModel, phoneNumber: string, simReason?: string) => Promise<boolean>;

/**
 * For a block that offers delivery to a post office. The handler gets the whole site once the customer has confirmed
 * one, and nothing when they go back.
 *
 * ```ts
 * protected readonly pickOffice = injectOfficePicker((office) => this.office.set(office));
 * // <button type="button" (click)="pickOffice(cms.linkSelectOffices, line.number, reason)">
 * ```
 */
export function injectOfficePicker(onChosen: (office: GeographicSiteModel) => void): OpenOfficePicker {
  const openLink = injectOpenLink();
  onBusEvent(AppEvents.changeOffice, onChosen);
  return (link, phoneNumber, simReason = '') =>
    openLink(
      link,
      give(SharedNavParamKey.msisdn, phoneNumber),
      give(SharedNavParamKey.operationSubtypeNumber, simReason),
    );
}
