import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { formatDate } from '@app/shell/format/dates';
import { ChatAttachmentModel, ChatFileType, ChatMessageViewModel, NoticeOrigin } from '../conversation/chat-row';
import { Conversation } from '../conversation/conversation';
import { NotificationsAdvice } from '../conversation/notifications-advice';
import { ASSISTANT } from '../conversation/row-building';
import { ChatOptionsComponent } from './chat-options.component';
import { ChatbotCmsModel } from './chatbot.cms-model';

const IMAGE_TYPES: string[] = [ChatFileType.JPEG, ChatFileType.JPG, ChatFileType.PNG];

/** One row of the conversation, of whatever kind. */
@Component({
  selector: 'chat-row',
  imports: [ChatOptionsComponent],
  templateUrl: './chat-row.component.html',
  styleUrl: './chat-row.component.css',
  host: { '(click)': 'handleAnchorClick($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatRowComponent {
  readonly message = input.required<ChatMessageViewModel>();
  readonly cms = input.required<ChatbotCmsModel>();
  readonly hasAvatar = input(true);
  /** With the address as the message wrote it. */
  readonly linkTapped = output<string>();
  readonly attachmentTapped = output<ChatAttachmentModel>();

  protected readonly conversation = inject(Conversation);
  protected readonly notifications = inject(NotificationsAdvice);
  protected readonly assistant = ASSISTANT;
  protected readonly formattedTime = computed(() => formatDate(this.message().sendTime, 'HH:mm'));

  protected iconOf(origin: NoticeOrigin): string {
    const { iconInfo, iconCrossRed, iconWarningChat, iconCheck } = this.cms();
    return {
      INFOWATSON: iconInfo,
      INFOAGENT: iconInfo,
      INFOERROR: iconCrossRed,
      INFOWARNINGAPPNOTIFICATIONS: iconWarningChat,
      INFOOKAPPNOTIFICATIONS: iconCheck,
    }[origin].url;
  }

  protected nameOf({ fileType }: ChatAttachmentModel): string {
    if (IMAGE_TYPES.includes(fileType)) return 'Ver imagen';
    return fileType === ChatFileType.PDF ? 'Abrir PDF' : 'Abrir archivo';
  }

  protected handleAnchorClick(event: Event): void {
    const href = (event.target as Element).closest('a')?.getAttribute('href');
    if (typeof href !== 'string') return;
    event.stopPropagation();
    if (href) this.linkTapped.emit(href);
  }
}
