import { ChangeDetectionStrategy, Component, input, viewChild } from '@angular/core';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { NoticeCardComponent } from '@app/shell/overlays/notice-card.component';

/** What all the windows about rating the app show; the texts are the editors' own. */
export interface RateAppModalData {
  title: string;
  htmlBody: string;
}

@Component({
  selector: 'rate-app-card',
  imports: [ModuleBodyHtmlComponent, NoticeCardComponent],
  template: `
    <notice-card [id]="id()" [title]="data().title">
      <module-body-html class="soft" [htmlBody]="data().htmlBody" />
      <ng-content />
    </notice-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RateAppCardComponent {
  /** Names the window for closing it. */
  readonly id = input.required<string>();
  readonly data = input.required<RateAppModalData>();
  private readonly card = viewChild.required(NoticeCardComponent);

  /** The next window opens before this one closes, so that the page beneath does not shine through. */
  choose(handler: () => void): void {
    handler();
    this.closeModal();
  }

  closeModal(): void {
    this.card().closeModal();
  }
}
