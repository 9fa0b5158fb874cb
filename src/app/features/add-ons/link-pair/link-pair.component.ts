import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { Analytics } from '@app/shell/analytics/analytics';

/** Two links side by side, each as its picture. */
@Component({
  selector: 'link-pair',
  imports: [ModuleImageComponent],
  template: `
    @for (link of links(); track $index) {
      <button class="card" type="button" (click)="goToLink(link)">
        <module-image class="wide" [src]="link.urlCmsImage" />
        <span [class.visually-hidden]="!showTitles()">{{ link.title }}</span>
      </button>
    }
  `,
  styles: `
    module-image {
      --picture-ratio: 16 / 9;
    }

    :host {
      display: grid;
      gap: var(--space-m);
      grid-template-columns: repeat(auto-fit, minmax(min(100%, max(34%, 6.5rem)), 1fr));
    }

    :host(:empty) {
      display: none;
    }

    button {
      position: relative;
      display: grid;
      align-content: start;
      gap: 12px;
      padding: 12px;
      color: var(--ink);
      font: 600 var(--text-s) / 1.3 var(--ion-font-family);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LinkPairComponent {
  readonly links = input.required<readonly CmsLinkModel[]>();
  readonly showTitles = input(true);
  readonly eventCategory = input.required<string>();
  readonly eventAction = input.required<string>();
  private readonly openLink = injectOpenLink();
  private readonly analytics = inject(Analytics);
  private readonly activeUser = inject(ActiveUserProvider);

  protected goToLink(link: CmsLinkModel): void {
    void this.openLink(link);
    const label = `${this.activeUser.getLiteralCmsProfile()}:${link.title}`;
    this.analytics.sendEventTrack(this.eventCategory(), this.eventAction(), label);
  }
}
