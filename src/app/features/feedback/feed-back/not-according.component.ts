import { ChangeDetectionStrategy, Component, computed, input, output, signal } from '@angular/core';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { ChoicesComponent } from '@app/shell/form/choices.component';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { FeedBackCmsModel } from './feed-back.cms-model';
import { FollowUp } from './follow-up';
import { FollowUpFrameComponent } from './follow-up-frame.component';

/** After a page hasn't helped: why not, with a comment or, for the last reason, the offer of the assistant. */
@Component({
  selector: 'not-according',
  imports: [ChoicesComponent, FollowUpFrameComponent, TextAreaComponent],
  template: `
    <follow-up-frame
      [cms]="cms()"
      [icon]="cms().iconNotConfirmAccording.url"
      [heading]="cms().textTitleNotConfirmAccording"
      [paragraph]="cms().textParagraphNotConfirmAccording"
      [showButtons]="!showButtonChatBot()"
      (confirmed)="answer(showTextArea() ? comments() : '')"
      (skipped)="skipped.emit()"
    >
      <app-choices
        [legend]="cms().textTitleRadioForm"
        [showLegend]="true"
        [choices]="cms().listRadioButton"
        [(value)]="pickedId"
      />
      @if (showTextArea()) {
        <app-text-area
          label="Tu comentario"
          [placeholder]="cms().placeHolderTextArea"
          [maxlength]="cms().maxCharacters"
          [counterUnit]="cms().literalCharacters"
          [(value)]="comments"
        />
      }
      @if (showButtonChatBot()) {
        <p>{{ cms().textTitleChatBot }}</p>
        <div class="buttons">
          <button class="button secondary" type="button" (click)="answer(cms().literalForFeedBackNotOpenChatBot)">
            {{ cms().textButtonCancel }}
          </button>
          <button class="button" type="button" (click)="openChatBot()">
            @if (cms().iconButtonChatBot.url; as icon) {
              <img [src]="icon" alt="" />
            }
            {{ cms().textButtonChatBot }}
          </button>
        </div>
      }
    </follow-up-frame>
  `,
  styleUrl: './feed-back.css',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NotAccordingComponent {
  readonly cms = input.required<FeedBackCmsModel>();
  readonly notAccording = output<FollowUp>();
  readonly skipped = output<void>();

  protected readonly pickedId = signal('');
  protected readonly comments = signal('');
  private readonly picked = computed(() => this.cms().listRadioButton.find(({ value }) => value === this.pickedId()));
  private readonly isLastPicked = computed(
    () => !!this.picked() && this.picked() === this.cms().listRadioButton.at(-1),
  );
  protected readonly showButtonChatBot = computed(() => this.cms().optionChatbox && this.isLastPicked());
  protected readonly showTextArea = computed(
    () => this.cms().optionTextArea && !!this.picked() && !this.isLastPicked(),
  );
  private readonly openLink = injectOpenLink();

  protected answer(reasonDetail: string): void {
    this.notAccording.emit({ reasonDetail, wzqAccion: this.picked()?.label });
  }

  protected openChatBot(): void {
    void this.openLink(this.cms().linkChatBot);
    this.answer(this.cms().literalFoFeedBackOpenChatBot);
  }
}
