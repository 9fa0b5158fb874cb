import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, onPageEntered } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { PageExit, injectPlace } from '@app/cms/navigation/page-exit';
import { injectShareLink, isOnlyForPhones } from '@app/cms/navigation/sharing';
import { Analytics } from '@app/shell/analytics/analytics';
import { pagesOf } from '@app/shell/navigation/page-stack';
import { ContestRSSImagesRSSCmsModel } from './contest-rss-images-rss.cms-model';

/** The networks on which to tell of a contest, on the page that follows its form. */
@Component({
  selector: 'contest-rss-images-rss',
  template: `
    @if (networks.length && !hiddenModule) {
      <section class="card stack">
        <p>{{ cms.text }}</p>
        <div class="networks">
          @for (network of networks; track $index) {
            <button type="button" [attr.aria-label]="network.name" (click)="onClick(network.link)">
              <img alt="" [src]="network.url" />
            </button>
          }
        </div>
      </section>
    }
  `,
  styles: `
    p {
      text-align: center;
    }

    .networks {
      display: flex;
      flex-wrap: wrap;
      justify-content: center;
      gap: var(--space-m);
    }

    button {
      padding: var(--space-xs);
      border: 0;
      background: none;
      cursor: pointer;
    }

    img {
      display: block;
      width: 40px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContestRSSImagesRSSComponent {
  protected readonly cms = injectCmsModule(new ContestRSSImagesRSSCmsModel());
  private readonly analytics = inject(Analytics);
  private readonly exit = inject(PageExit);
  private readonly openLink = injectOpenLink();
  private readonly shareLink = injectShareLink();
  private readonly place = injectPlace();
  private isFirstEntry = true;

  protected readonly hiddenModule = this.cms.linksComplete.some(isOnlyForPhones);
  protected readonly networks = this.cms.imagesComplete
    .map(({ url, alternativeText }, index) => {
      const link = this.cms.linksComplete.at(index);
      return { url, link, name: alternativeText || link?.rrss || link?.title };
    })
    .filter(({ url }) => url);

  constructor() {
    onPageEntered(() => {
      if (this.isFirstEntry) void this.removeAnsweredForm();
      this.isFirstEntry = false;
    });
  }

  protected onClick(link?: CmsLinkModel): void {
    if (link?.share) {
      link.eventAnalytic.sendEvent(this.analytics);
      void this.shareLink(link, link.title);
    } else if (link) void this.openLink(link);
  }

  /** Back must not lead to it. A message may have opened another page above it, which stays, as does the block's own. */
  private async removeAnsweredForm(): Promise<void> {
    const { stack, element: own } = this.place;
    const others = (await pagesOf(stack)).filter(({ element }) => !element?.contains(own));
    const forms = others.map(({ element }) => element?.querySelector('contest-answer-form'));
    const element = forms.filter((form) => form instanceof HTMLElement).at(-1);
    if (element) await this.exit.remove({ stack, element }, { stack, element });
  }
}
