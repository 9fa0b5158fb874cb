import { ChangeDetectionStrategy, Component, input, viewChild } from '@angular/core';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { NoticeCardComponent } from '@app/shell/overlays/notice-card.component';

/** What all the windows about rating the app show; the texts are the editors' own. */
export interface RateAppModalData {
  title: string;
  htmlBody: string;
}

@Component({
  selector: 'rate-app-card',
  imports: [NoticeCardComponent, SafePipe],
  template: `
    <notice-card [id]="id()" [title]="data().title">
      <div class="soft" [innerHTML]="data().htmlBody | safe: 'html'"></div>
      <ng-content />
    </notice-card>
  `,
  styles: `
    .soft {
      line-height: 1.5;
    }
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
