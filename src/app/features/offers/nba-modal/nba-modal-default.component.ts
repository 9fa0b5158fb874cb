import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { NoticeCardComponent } from '@app/shell/overlays/notice-card.component';

/** The card that `nba-modal` opens. */
@Component({
  selector: 'nba-modal-default',
  imports: [ModuleBodyHtmlComponent, ModuleImageComponent, NoticeCardComponent],
  template: `
    <notice-card [id]="id()" [title]="title()" [closesAfter]="timeoutOfClose()">
      @if (htmlBody1()) {
        <module-body-html [htmlBody]="htmlBody1()" />
      }
      <module-image [src]="image()?.url" [alternativeText]="image()?.alternativeText ?? ''" />
      @if (htmlBody2()) {
        <module-body-html [htmlBody]="htmlBody2()" />
      }
      @if (textButton()) {
        <button class="button" type="button" (click)="onClick()">{{ textButton() }}</button>
      }
    </notice-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NbaModalDefaultComponent {
  readonly id = input.required<string>();
  readonly title = input('');
  readonly htmlBody1 = input('');
  readonly htmlBody2 = input('');
  readonly image = input<CmsImageModel>();
  readonly textButton = input('');
  /** For the button, which otherwise only closes the card. */
  readonly followLink = input<() => unknown>();
  /** In milliseconds; 0 for never. */
  readonly timeoutOfClose = input(0);
  private readonly modals = inject(ModalProvider);

  protected onClick(): void {
    this.modals.closeModalById(this.id());
    this.followLink()?.();
  }
}
