import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { Analytics } from '@app/shell/analytics/analytics';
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
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly modals = inject(ModalProvider);
  private readonly analytics = inject(Analytics);
  private readonly inTurn = injectTurn();
  private readonly openLink = injectOpenLink();

  constructor() {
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
    const { title, htmlBody1, htmlBody2, textButton, timeNum, images, links, backdrop, backdropDismiss } = this.cms;
    const link = links.getAll().at(0);
    const texts = { title, htmlBody1, htmlBody2, textButton };
    void this.modals.createAndPresentModalWithOptions(
      NbaModalDefaultComponent,
      {
        id: 'nbaModal',
        ...texts,
        image: images.cmsImages.at(0),
        timeoutOfClose: 1000 * timeNum,
        followLink: link && (() => this.openLink(link)),
      },
      { enableBackdropDismiss: backdropDismiss, showBackdrop: backdrop, cssClass: 'nba-modal-default' },
    );
    this.cms.eventAnalytic.sendEvent(this.analytics);
  }
}
