import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectPage } from '@app/cms/block/block';
import { GlobalAppConfigProvider } from '@app/cms/config/global-app-config.provider';
import { CmsModuleKeys } from '@app/cms/models/cms-page.model';
import { CmsModuleToComponentProvider } from '@app/cms/placement/cms-module-to-component.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { MenuButtonComponent } from '../side-menu/menu-button/menu-button.component';

/**
 * Says to a former customer who is signed in. On a phone their dashboard has no line selector; this block then
 * takes its place in the page's head, with the way into the menu.
 */
@Component({
  selector: 'baja-dashboard-header',
  imports: [MenuButtonComponent],
  template: `
    @if (isHead()) {
      <menu-button />
    }
    @if (image().url) {
      <span class="picture"><img [src]="image().url" alt="" /></span>
    }
    @if (isHead()) {
      <h1>{{ loginUser }}</h1>
    } @else {
      <strong>{{ loginUser }}</strong>
    }
  `,
  styleUrl: './baja-dashboard-header.component.css',
  host: { '[class.head]': 'isHead()', '[class.card]': '!isHead()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BajaDashboardHeader {
  private readonly page = injectPage();
  private readonly config = inject(GlobalAppConfigProvider);

  protected readonly loginUser = inject(LoginProvider).getLoginDataModel().userId;
  protected readonly image = computed(() => this.config.getConfigModel().imageMobile);
  protected readonly isHead = computed(() => {
    const type = CmsModuleToComponentProvider.dashboardHeaderAppContentTypeId;
    return !this.page.cmsPage()?.modules.some((module) => module[CmsModuleKeys.MODULE_APP_CONTENT_TYPE] === type);
  });
}
