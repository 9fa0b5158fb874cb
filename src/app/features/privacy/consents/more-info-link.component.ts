import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** Leads to the long description of a consent, where it has one. */
@Component({
  selector: 'app-more-info-link',
  template: `
    @if (consent().description && cms().moreInfo) {
      <button
        class="text-link"
        type="button"
        [attr.aria-label]="consent().title ? cms().moreInfo + ': ' + consent().title : null"
        (click)="open()"
      >
        {{ cms().moreInfo }}
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      margin-block: -8px;
      padding: 0;
      color: var(--ink-soft);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MoreInfoLinkComponent {
  readonly cms = input.required<{ readonly moreInfo: string; readonly urlMoreInfo: CmsLinkModel }>();
  /** Its title tells the links of one page apart for screen readers. */
  readonly consent = input.required<{ readonly title?: string; readonly description: string }>();
  private readonly openLink = injectOpenLink();

  protected open(): void {
    void this.openLink(
      this.cms().urlMoreInfo,
      give(SharedNavParamKey.moreInfoPolicyPrivacy, this.consent().description),
    );
  }
}
