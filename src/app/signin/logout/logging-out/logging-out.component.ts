import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { LogoutCmsModel } from './logging-out.cms-model';
import { ModalLogoutPomelProvider } from '../modal-logout-pomel.provider';

/** Tells what signing out means, and offers to leave the app instead. */
@Component({
  selector: 'logging-out',
  imports: [ModuleBodyHtmlComponent],
  templateUrl: './logging-out.component.html',
  styleUrl: './logging-out.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LoggingOutComponent {
  private readonly notices = inject(ModalLogoutPomelProvider);
  private readonly modals = inject(ModalProvider);

  protected readonly cms = injectCmsModule(new LogoutCmsModel());
  /** There no app may close itself. */
  protected readonly isIos = inject(Platform).is('ios');
  protected readonly consequences = [
    { image: this.cms.imagenLogginOutLock, text: this.cms.logoutUserAndPassword },
    { image: this.cms.imagenLogginOutEnvelope, text: this.cms.logoutNotifications },
  ];

  protected leaveApp(): void {
    this.notices.exitApp();
  }

  protected logOutHandler(): void {
    this.modals.closeAllModals();
    this.notices.logOut();
  }
}
