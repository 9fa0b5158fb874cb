import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { ModalLogoutPomelCmsModel } from './modal-logout-pomel.cms-model';
import { ModalLogoutPomelProvider } from '../modal-logout-pomel.provider';

/** Hands the sign-out notices over to the app; on the sign-out page it is also the way out itself. */
@Component({
  selector: 'modal-logout-pomel',
  imports: [ModuleImageComponent],
  template: `
    @if (cms.show) {
      @if (cms.image.url) {
        <button
          type="button"
          class="promotion"
          [attr.aria-label]="cms.image.alternativeText || 'Ver la promoción'"
          (click)="openLink(cms.linkPromotionsPomel)"
        >
          <module-image [src]="cms.image.url" />
        </button>
      }
      <button type="button" class="button" (click)="logOutMovilizado()">{{ cms.button }}</button>
    }
  `,
  styles: `
    .promotion {
      display: block;
      width: 100%;
      margin-bottom: var(--space-l);
      border-radius: var(--radius-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalLogoutPomelComponent {
  private readonly notices = inject(ModalLogoutPomelProvider);
  private readonly modals = inject(ModalProvider);
  protected readonly openLink = injectOpenLink();

  protected readonly cms = injectCmsModule(new ModalLogoutPomelCmsModel());

  constructor() {
    this.notices.setData(this.cms);
  }

  protected logOutMovilizado(): void {
    this.modals.closeAllModals();
    this.notices.logOut();
  }
}
