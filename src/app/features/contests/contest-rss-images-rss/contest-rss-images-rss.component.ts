import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule, onPageEntered } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageHint } from '@app/cms/navigation/page-param';
import { injectShareLink, isOnlyForPhones } from '@app/cms/navigation/sharing';
import { Analytics } from '@app/shell/analytics/analytics';
import { closeAnsweredFormParam } from '../answer-form/contest-answer';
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
  private readonly openLink = injectOpenLink();
  private readonly shareLink = injectShareLink();

  protected readonly hiddenModule = this.cms.linksComplete.some(isOnlyForPhones);
  protected readonly networks = this.cms.imagesComplete
    .map(({ url, alternativeText }, index) => {
      const link = this.cms.linksComplete.at(index);
      return { url, link, name: alternativeText || link?.rrss || link?.title };
    })
    .filter(({ url }) => url);

  constructor() {
    // Back must not lead to the form. It can go once this page stands.
    let closeForm = injectPageHint(closeAnsweredFormParam);
    onPageEntered(() => {
      void closeForm?.();
      closeForm = undefined;
    });
  }

  protected onClick(link?: CmsLinkModel): void {
    if (link?.share) {
      link.eventAnalytic.sendEvent(this.analytics);
      void this.shareLink(link, link.title);
    } else if (link) void this.openLink(link);
  }
}
