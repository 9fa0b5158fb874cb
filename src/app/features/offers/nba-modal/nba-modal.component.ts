import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { Analytics } from '@app/shell/analytics/analytics';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { readNumber } from '@app/shell/json/read-json';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { injectTurn } from '@app/cms/block/turn';
import { NbaModalDefaultComponent } from './nba-modal-default.component';
import { NbaModalCmsModel } from './nba-modal.cms-model';

/** One counter for all these modals. It outlasts a restart, but not the session. */
const OPEN_TIMES_KEY = 'nbaModalOpenTimes';

/** Opens an editors' campaign as a card over the page. */
@Component({
  selector: 'nba-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NbaModalComponent {
  private readonly cms = injectCmsModule(new NbaModalCmsModel());
  private readonly link = this.cms.links.getAll().at(0);
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly modals = inject(ModalProvider);
  private readonly analytics = inject(Analytics);
  private readonly inTurn = injectTurn();

  constructor() {
    const openLink = injectOpenLink();
    onBusEvent(AppEvents.redirectNbaModal, (link: CmsLinkModel) => {
      // The launchers of the pages beneath hear it too.
      if (link === this.link) void openLink(link);
    });
    void this.openWithinLimit();
  }

  private async openWithinLimit(): Promise<void> {
    const { maxViews } = this.cms;
    if (!(await this.inTurn())) return;
    const openTimes = maxViews ? await this.readOpenTimes() : 0;
    if (openTimes === undefined || openTimes >= readNumber(maxViews, Infinity)) return;
    await this.inTurn(() => {
      // A count that isn't stored only allows one more opening.
      this.countOpening().catch(() => undefined);
      this.openModal();
    });
  }

  /** Reads anew, since another modal may have had its turn meanwhile. A module without a limit resets the count. */
  private async countOpening(): Promise<void> {
    const openTimes = this.cms.maxViews ? readNumber(await this.store.get(OPEN_TIMES_KEY)) + 1 : 0;
    await this.store.set(OPEN_TIMES_KEY, String(openTimes));
  }

  private readOpenTimes(): Promise<number | undefined> {
    return this.store.get(OPEN_TIMES_KEY).then(readNumber, () => undefined);
  }

  private openModal(): void {
    const { title, htmlBody1, htmlBody2, textButton, timeNum, images, backdrop, backdropDismiss } = this.cms;
    const texts = { title, htmlBody1, htmlBody2, textButton };
    void this.modals.createAndPresentModalWithOptions(
      NbaModalDefaultComponent,
      { id: 'nbaModal', ...texts, link: this.link, image: images.cmsImages.at(0), timeoutOfClose: 1000 * timeNum },
      { enableBackdropDismiss: backdropDismiss, showBackdrop: backdrop, cssClass: 'nba-modal-default' },
    );
    this.cms.eventAnalytic.sendEvent(this.analytics);
  }
}
