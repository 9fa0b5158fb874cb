import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { NoticeCardComponent } from '@app/shell/overlays/notice-card.component';

export interface LogoutModalParams {
  id: string;
  literalTitleHeader: string;
  htmlBody: string;
  button: string;
  /** Only closes the notice; without it there is one button. */
  button2?: string;
  image: string;
  clickButton: () => void;
  clickPromotion: () => void;
}

/** The notice before a customer signs out or leaves the app. Whatever is tapped closes it first. */
@Component({
  selector: 'modal-logout-app',
  imports: [ModuleImageComponent, NoticeCardComponent],
  templateUrl: './modal-logout-app.component.html',
  styleUrl: './modal-logout-app.component.css',
  host: { class: 'ion-page' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalLogoutAppComponent {
  readonly id = input('');
  readonly literalTitleHeader = input('');
  readonly htmlBody = input('');
  readonly button = input('');
  readonly button2 = input('');
  readonly image = input('');
  readonly clickButton = input.required<() => void>();
  readonly clickPromotion = input.required<() => void>();
}
