import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { FeedBackCmsModel } from './feed-back.cms-model';

/** The head and the two buttons around the question that follows a yes or a no. */
@Component({
  selector: 'follow-up-frame',
  imports: [ModuleBodyHtmlComponent],
  template: `
    <div class="head">
      @if (icon()) {
        <img [src]="icon()" alt="" />
      }
      <div>
        <h2>{{ heading() }}</h2>
        <module-body-html class="soft" [htmlBody]="paragraph()" />
      </div>
    </div>
    <ng-content />
    @if (showButtons()) {
      <div class="buttons">
        <button class="button secondary" type="button" (click)="skipped.emit()">{{ cms().textButtonCancel }}</button>
        <button class="button" type="button" (click)="confirmed.emit()">{{ cms().textButtonConfirm }}</button>
      </div>
    }
  `,
  styleUrl: './feed-back.css',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FollowUpFrameComponent {
  readonly cms = input.required<FeedBackCmsModel>();
  readonly icon = input.required<string>();
  readonly heading = input.required<string>();
  readonly paragraph = input.required<string>();
  readonly showButtons = input(true);
  readonly skipped = output<void>();
  readonly confirmed = output<void>();
}
