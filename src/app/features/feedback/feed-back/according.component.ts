import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { FeedBackCmsModel } from './feed-back.cms-model';
import { FollowUp } from './follow-up';
import { FollowUpFrameComponent } from './follow-up-frame.component';

/** After a page has helped: room for a comment. */
@Component({
  selector: 'according',
  imports: [FollowUpFrameComponent, TextAreaComponent],
  template: `
    <follow-up-frame
      [cms]="cms()"
      [icon]="cms().iconConfirmAccording.url"
      [heading]="cms().textTitleConfirmAccording"
      [paragraph]="cms().textParagraphConfirmAccording"
      (confirmed)="according.emit({ reasonDetail: comments() })"
      (skipped)="skipped.emit()"
    >
      <app-text-area
        label="Tu comentario"
        [placeholder]="cms().placeHolderTextArea"
        [maxlength]="cms().maxCharacters"
        [counterUnit]="cms().literalCharacters"
        [(value)]="comments"
      />
    </follow-up-frame>
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AccordingComponent {
  readonly cms = input.required<FeedBackCmsModel>();
  readonly according = output<FollowUp>();
  readonly skipped = output<void>();

  protected readonly comments = signal('');
}
