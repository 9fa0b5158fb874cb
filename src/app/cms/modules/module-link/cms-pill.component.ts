import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { environment } from '@env';
import { IconComponent } from '@app/shell/icon/icon.component';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { CmsLinkModel } from '../../models/cms-link.model';
import { LinkNavigationProvider } from '../../navigation/link-navigation.provider';
import { NavigationProvider } from '../../navigation/navigation.provider';
import { SHARING } from './sharing';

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
  readonly doClick = input<() => void>();
  readonly backgroundColor = input<string>();

  private readonly stack = inject(IonNav);
  private readonly links = inject(LinkNavigationProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly sharing = inject(SHARING, { optional: true });
  private readonly logs = inject(LogsProvider);

  /** A browser has nothing to share with. */
  protected readonly isBrowserAndShared = computed(() => this.cmsModuleInput().share && environment.env.browserMode);
  protected readonly isShown = computed(() => {
    const { title, subtitle, url } = this.cmsModuleInput();
    return !this.isBrowserAndShared() && !!(title || subtitle || url);
  });

  protected async goToLink(): Promise<void> {
    const link = this.cmsModuleInput();
    const ownAction = this.doClick();
    if (ownAction) return ownAction();
    if (!link.title) return;
    try {
      if (link.share) return void (await this.sharing?.())?.selectedSocialNetwork(link.rrss, link.url, link.title);
      await this.links.navigateToLinkUrl(link, this.stack);
      const value = this.pageNavigationValue();
      if (this.pageNavigationKey() && value !== undefined && value !== null)
        this.navigation.writeSharedNavParams(this.pageNavigationKey(), value);
    } catch {
      this.logs.debugLog('CmsPillComponent', 'goToLink KO');
    }
  }
}
