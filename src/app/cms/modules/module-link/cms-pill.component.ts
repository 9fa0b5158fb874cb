import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';
import { GivenParam, give } from '@app/shell/navigation/nav-param';
import { CmsLinkModel } from '../../models/cms-link.model';
import { injectOpenLink } from '../../navigation/open-link';
import { injectShareLink, isOnlyForPhones } from '../../navigation/sharing';

/** A row that follows a link of the CMS, or shares it. A figure given as its content stands at the end. */
@Component({
  selector: 'module-link',
  imports: [IconComponent],
  templateUrl: './cms-pill.component.html',
  styleUrl: './cms-pill.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CmsPillComponent {
  readonly cmsModuleInput = input(new CmsLinkModel());
  /** What the page that opens finds under this key of the shared parameters. */
  readonly pageNavigationKey = input('');
  readonly pageNavigationValue = input<unknown>();
  /** The same with their types, each made by `give`. */
  readonly params = input<GivenParam[]>([]);
  readonly doClick = input<() => void>();
  readonly backgroundColor = input<string>();

  private readonly openLink = injectOpenLink();
  private readonly shareLink = injectShareLink();

  protected readonly isShown = computed(() => {
    const link = this.cmsModuleInput();
    return !isOnlyForPhones(link) && !!(link.title || link.subtitle || link.url);
  });

  protected async goToLink(): Promise<void> {
    const link = this.cmsModuleInput();
    const ownAction = this.doClick();
    if (ownAction) return ownAction();
    if (!link.title) return;
    if (link.share) return this.shareLink(link, link.title);
    const key = this.pageNavigationKey();
    const value = this.pageNavigationValue() ?? undefined;
    await this.openLink(link, ...this.params(), ...(key && value !== undefined ? [give(key, value)] : []));
  }
}
