import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { NoticeCardComponent } from '@app/shell/overlays/notice-card.component';

/** Tells that the bill has changed. The box that opened it follows its link, on the page beneath. */
@Component({
  selector: 'invoice-excess-info-modal',
  imports: [ModuleBodyHtmlComponent, NoticeCardComponent],
  template: `
    <notice-card [id]="id()" [title]="title()" [closesAfter]="timeoutOfClose()">
      <module-body-html [htmlBody]="htmlBody()" />
      <button class="button" type="button" (click)="onClick()">Consultar</button>
    </notice-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InvoiceExcessInfoModalComponent {
  readonly id = input.required<string>();
  readonly title = input.required<string>();
  readonly htmlBody = input('');
  readonly link = input.required<CmsLinkModel>();
  /** In milliseconds; 0 for never. */
  readonly timeoutOfClose = input(0);
  private readonly modals = inject(ModalProvider);
  private readonly bus = inject(EventBus);

  protected onClick(): void {
    this.modals.closeModalById(this.id());
    this.bus.publish(AppEvents.redirectExcessInvoiceModal, this.link());
  }
}
