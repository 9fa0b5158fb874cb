import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** Leads to the long description of a consent, where it has one. */
@Component({
  selector: 'app-more-info-link',
  template: `
    @if (description() && text()) {
      <button
        class="text-link"
        type="button"
        [attr.aria-label]="about() ? text() + ': ' + about() : null"
        (click)="open()"
      >
        {{ text() }}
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
  readonly text = input.required<string>();
  readonly link = input.required<CmsLinkModel>();
  readonly description = input.required<string>();
  /** Tells the links of one page apart for screen readers. */
  readonly about = input('');
  private readonly openLink = injectOpenLink();

  protected open(): void {
    void this.openLink(this.link(), give(SharedNavParamKey.moreInfoPolicyPrivacy, this.description()));
  }
}
