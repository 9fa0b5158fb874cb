import { Injectable, inject } from '@angular/core';
import { Subject } from 'rxjs';
import { injectCmsModule } from '@app/cms/block/block';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ChatHistoryMessage } from '../assistant/chat-history.model';
import { ChatStartReason, WatsonContextModel } from '../assistant/watson.model';
import { ChatbotCmsModel } from '../chatbot/chatbot.cms-model';
import { LivePersonAction, LivePersonRequestModel, LivePersonResponseModel } from '../live-agent/live-person.model';
import { LivePersonProvider } from '../live-agent/live-person.provider';
import { AgentPoll } from './agent-poll';
import { injectForeground } from './foreground';
import { buildViewModelFromLivePerson } from './row-building';
import { Transcript } from './transcript';

/** One conversation with an agent. Its id is empty until the service has opened it. */
interface AgentSession {
  id: string;
  dialogId: string;
  poll?: AgentPoll<LivePersonResponseModel>;
  /** The customer has ended it, and not merely left the page. */
  isClosed?: boolean;
}

/** The agent's side of the chat: opening, finding it still open, reading, writing and closing. */
@Injectable()
export class AgentConversation {
  private readonly livePerson = inject(LivePersonProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly transcript = inject(Transcript);
  private readonly alerts = inject(AlertProvider);
  private readonly cms = injectCmsModule(new ChatbotCmsModel());
  private readonly shouldCheckForAgentMessages = injectForeground();

  /** The agent has ended the conversation, or could not be reached. */
  readonly ended = new Subject<ChatStartReason>();

  /** An answer for any other session than this one is dropped. */
  private session?: AgentSession;

  get isActive(): boolean {
    return !!this.session;
  }

  async openConversationWithLivePerson(context: WatsonContextModel): Promise<void> {
    const session = this.begin('', '');
    const { name, surname, phoneNumber } = this.customer.getCustomerPersonalData();
    const documentNumber = this.customer.getDocIdWithoutDash();
    const answer = await this.ask(LivePersonAction.OPEN_CONVERSATION, {
      customerInformation: { name, lastname: surname, lineNumber: phoneNumber, documentNumber },
      agentMotive: context.agentMotive,
      skill: context.skill,
      initialContext: context.contextoInicialMensajes,
      idConversation: context.conversationId,
    });
    session.id = answer?.open ? answer.conversationId : '';
    // The customer restarted meanwhile: an agent would wait for nobody.
    if (session.isClosed) this.sendClose(session);
    if (session !== this.session) return;
    if (session.id) this.startLoopReadMessageFromLivePerson(session);
    else this.ended.next(ChatStartReason.ERROR_LIVE_PERSON);
  }

  async checkLivePersonConversationStatus({ conversationId, dialogId }: ChatHistoryMessage): Promise<void> {
    const session = this.begin(conversationId, dialogId);
    const { phoneNumber } = this.customer.getCustomerPersonalData();
    const answer = await this.ask(LivePersonAction.CHECK_CONVERSATION, {
      customerInformation: { lineNumber: phoneNumber, documentNumber: this.customer.getDocId() },
      conversationInformation: { id: conversationId },
    });
    if (session !== this.session) return;
    if (!answer?.open)
      return this.ended.next(answer?.closed ? ChatStartReason.END_LIVE_PERSON : ChatStartReason.ERROR_LIVE_PERSON);
    session.id = answer.conversationId || conversationId;
    this.startLoopReadMessageFromLivePerson(session);
  }

  /** Tells whether the agent has got the message. */
  async sendMessageToLivePerson(message: string, contextRaw: JsonRecord): Promise<boolean> {
    const session = this.session;
    if (!session) return false;
    const answer = await this.ask(LivePersonAction.SEND_MESSAGE, {
      conversationInformation: { id: session.id, dialogId: session.dialogId || session.id },
      message,
      initialContext: contextRaw,
    });
    if (session === this.session) {
      if (!answer) this.transcript.tellFailure();
      else if (answer.closed) this.ended.next(ChatStartReason.END_LIVE_PERSON);
    }
    return !!answer && !answer.closed;
  }

  /** Ends the conversation for the agent too. */
  close(): void {
    if (!this.session) return;
    this.session.isClosed = true;
    this.sendClose(this.session);
    this.leave();
  }

  /** Stops listening. The conversation stays open, and the agent's messages wait for the next visit. */
  leave(): void {
    this.session?.poll?.stop();
    this.session = undefined;
  }

  private begin(id: string, dialogId: string): AgentSession {
    this.leave();
    return (this.session = { id, dialogId });
  }

  private startLoopReadMessageFromLivePerson(session: AgentSession): void {
    const request = { conversationInformation: { id: session.id } };
    session.poll = new AgentPoll({
      period: this.cms.agentReadMessageTimer,
      attempts: this.cms.nAttemptsError,
      mayRead: this.shouldCheckForAgentMessages,
      read: () => this.livePerson.sendLivePersonInformation(LivePersonAction.READ_MESSAGES, request),
      onAnswer: (answer) => this.showUnread(session, answer),
      onTrouble: () => this.transcript.tellFailure(),
      onRecovery: () => this.transcript.tell('INFOAGENT', this.cms.literalMicroOk),
    });
  }

  private showUnread(session: AgentSession, { unreadMessages, closed }: LivePersonResponseModel): void {
    for (const message of unreadMessages) {
      session.dialogId = message.dialogId || session.dialogId;
      try {
        this.transcript.add(...buildViewModelFromLivePerson(message));
      } catch {
        this.alerts.presentError('Error', this.cms.literalProcessError);
      }
    }
    if (closed) this.ended.next(ChatStartReason.END_LIVE_PERSON);
  }

  private sendClose({ id }: AgentSession): void {
    if (id) void this.ask(LivePersonAction.CLOSE_CONVERSATION, { conversationInformation: { id } });
  }

  /** Gives nothing when the request fails. */
  private ask(action: LivePersonAction, request: LivePersonRequestModel): Promise<LivePersonResponseModel | undefined> {
    return this.livePerson.sendLivePersonInformation(action, request).catch(() => undefined);
  }
}
