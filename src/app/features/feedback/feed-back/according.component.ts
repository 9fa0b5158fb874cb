import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { FeedBackCmsModel } from './feed-back.cms-model';
import { FollowUp } from './follow-up';

/** After a page has helped: room for a comment. */
@Component({
  selector: 'according',
  imports: [ModuleBodyHtmlComponent, TextAreaComponent],
  template: `
    <div class="head">
      @if (cms().iconConfirmAccording.url; as icon) {
        <img [src]="icon" alt="" />
      }
      <div>
        <h2>{{ cms().textTitleConfirmAccording }}</h2>
        <module-body-html class="soft" [htmlBody]="cms().textParagraphConfirmAccording" />
      </div>
    </div>
    <app-text-area
      label="Tu comentario"
      [placeholder]="cms().placeHolderTextArea"
      [maxlength]="cms().maxCharacters"
      [counterUnit]="cms().literalCharacters"
      [(value)]="comments"
    />
    <div class="buttons">
      <button class="button secondary" type="button" (click)="skipped.emit()">{{ cms().textButtonCancel }}</button>
      <button class="button" type="button" (click)="according.emit({ reasonDetail: comments() })">
        {{ cms().textButtonConfirm }}
      </button>
    </div>
  `,
  styleUrl: './feed-back.css',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordingComponent {
  readonly cms = input.required<FeedBackCmsModel>();
  readonly according = output<FollowUp>();
  readonly skipped = output<void>();

  protected readonly comments = signal('');
}
