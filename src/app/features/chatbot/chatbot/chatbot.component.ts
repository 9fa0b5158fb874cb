import { NgTemplateOutlet } from '@angular/common';
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  viewChild,
} from '@angular/core';
import { injectCmsModule, onPageEntered } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { AgentConversation } from '../conversation/agent-conversation';
import { ChatMessageViewModel } from '../conversation/chat-row';
import { Conversation } from '../conversation/conversation';
import { NotificationsAdvice } from '../conversation/notifications-advice';
import { Outbox } from '../conversation/outbox';
import { Transcript } from '../conversation/transcript';
import { injectOpenAttachment } from './attachments';
import { ChatInputComponent } from './chat-input.component';
import { ChatRowComponent } from './chat-row.component';
import { ChatbotCmsModel } from './chatbot.cms-model';
import { injectFollowMessageLink } from './message-links';
import { placeRows } from './row-layout';

/** So many pixels before the top the next page is asked for, to be there when the customer is. */
const NEAR_THE_TOP = 200;

/** The chat with the virtual assistant and, when it hands over, with a live agent. */
@Component({
  selector: 'chatbot',
  imports: [ChatInputComponent, ChatRowComponent, ModuleBodyHtmlComponent, NgTemplateOutlet],
  providers: [AgentConversation, Conversation, NotificationsAdvice, Outbox, Transcript],
  templateUrl: './chatbot.component.html',
  styleUrl: './chatbot.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatbotComponent {
  protected readonly cms = injectCmsModule(new ChatbotCmsModel());
  protected readonly conversation = inject(Conversation);
  protected readonly transcript = inject(Transcript);
  protected readonly followLink = injectFollowMessageLink(this.cms.listLinks);
  protected readonly openAttachment = injectOpenAttachment(this.cms);
  private readonly notifications = inject(NotificationsAdvice);
  private readonly publicId = inject(CustomerViewProvider).getDocIdWithoutDash();
  private readonly scrollMe = viewChild<ElementRef<HTMLElement>>('scrollMe');

  protected readonly showRestart = !this.cms.userIdsHideShowRestart.includes(this.publicId);

  /** Two lists, since a screen reader is to read out what is new, and not each older page. */
  protected readonly rows = computed(() => {
    const history = this.transcript.chatbotHistoricalMessages();
    const placed = placeRows([...history, ...this.transcript.chatbotMessages().filter((row) => this.stillHolds(row))]);
    return { history: placed.slice(0, history.length), visit: placed.slice(history.length) };
  });

  private previousScrollPosition = 0;

  constructor() {
    if (this.cms.showMaintenancePage) return;
    void this.conversation.open();
    onPageEntered(() => void this.conversation.open());
    afterRenderEffect(() => {
      this.transcript.chatbotMessages();
      this.conversation.loadingMsgFromWatson();
      this.scrollToBottom();
    });
  }

  /** The area counts from its end: 0 at the newest message, and less further up. */
  protected onScroll({ scrollTop, scrollHeight, clientHeight }: HTMLElement): void {
    const isGoingUp = scrollTop < this.previousScrollPosition;
    this.previousScrollPosition = scrollTop;
    const isNearTheTop = scrollHeight - clientHeight + scrollTop < NEAR_THE_TOP;
    if (isGoingUp && isNearTheTop && this.transcript.older() === 'more') void this.transcript.loadOlder();
  }

  private scrollToBottom(): void {
    const area = this.scrollMe()?.nativeElement;
    if (area) area.scrollTop = 0;
  }

  /** What was said about notifications shows only as long as it is true. */
  private stillHolds(row: ChatMessageViewModel): boolean {
    if (row.kind !== 'notice') return true;
    const outdated = this.notifications.notificationsDisabled()
      ? 'INFOOKAPPNOTIFICATIONS'
      : 'INFOWARNINGAPPNOTIFICATIONS';
    return row.origin !== outdated;
  }
}
