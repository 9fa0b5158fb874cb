import { Injectable, inject } from '@angular/core';
import { Subject } from 'rxjs';
import { injectCmsModule } from '@app/cms/block/block';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { LongAbsence } from '@app/customer/session-data/long-absence';
import { JsonRecord } from '@app/shell/json/read-json';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { ChatHistoryMessage } from '../assistant/chat-history.model';
import { ChatStartReason, WatsonContextModel } from '../assistant/watson.model';
import { ChatbotCmsModel } from '../chatbot/chatbot.cms-model';
import { LivePersonAction, LivePersonRequestModel, LivePersonResponseModel } from '../live-agent/live-person.model';
import { LivePersonProvider } from '../live-agent/live-person.provider';
import { AgentPoll } from './agent-poll';
import { injectForeground } from './foreground';
import { buildViewModelFromLivePerson } from './row-building';
import { Transcript } from './transcript';

const STORED_AGENT = 'agentConversation';

/** What an agent's conversation is found by. */
type AgentThread = Pick<ChatHistoryMessage, 'conversationId' | 'dialogId'>;

/** One conversation with an agent. Its id is empty until the service has opened it. */
export interface AgentSession {
  id: string;
  dialogId: string;
  poll?: AgentPoll<LivePersonResponseModel>;
  /** What the agent wrote may have been lost on its way. */
  mayMiss?: boolean;
  /** One of both has ended it: the customer has not merely left the page. */
  isClosed?: boolean;
}

/** The agent's side of the chat: opening, finding it still open, reading, writing and closing. */
@Injectable()
export class AgentConversation {
  private readonly livePerson = inject(LivePersonProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly transcript = inject(Transcript);
  private readonly absence = inject(LongAbsence);
  private readonly alerts = inject(AlertProvider);
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly cms = injectCmsModule(new ChatbotCmsModel());
  private readonly shouldCheckForAgentMessages = injectForeground();

  /** The agent has ended the conversation, or could not be reached. */
  readonly ended = new Subject<ChatStartReason>();

  /** An answer for any other session than this one is dropped. */
  private session?: AgentSession;

  get current(): AgentSession | undefined {
    return this.session;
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
    // The agent may be coming all the same, and whoever asks again waits from the start.
    const history = answer ? undefined : await this.transcript.lookAgain();
    if (history?.talkedWithLP && session === this.session)
      return this.checkLivePersonConversationStatus(history.lastOriginMessage);
    session.id = answer?.open ? answer.conversationId : '';
    // The customer restarted meanwhile: an agent would wait for nobody.
    if (session.isClosed) this.sendClose(session);
    else this.remember(session);
    if (session !== this.session) return;
    if (session.id) this.startLoopReadMessageFromLivePerson(session);
    else this.end(ChatStartReason.ERROR_LIVE_PERSON);
  }

  /** The agent with whom the last visit was talking. The history knows them too, but may be out of reach. */
  findLast(): Promise<AgentThread | undefined> {
    return this.store.get<AgentThread>(STORED_AGENT).catch(() => undefined);
  }

  async checkLivePersonConversationStatus({ conversationId, dialogId }: AgentThread): Promise<void> {
    const session = this.begin(conversationId, dialogId);
    const { phoneNumber } = this.customer.getCustomerPersonalData();
    const request = {
      customerInformation: { lineNumber: phoneNumber, documentNumber: this.customer.getDocId() },
      conversationInformation: { id: conversationId },
    };
    const answer = await this.livePerson
      .sendLivePersonInformation(LivePersonAction.CHECK_CONVERSATION, request)
      .catch((failure: unknown) => (failure instanceof LivePersonResponseModel ? failure : undefined));
    if (session !== this.session) return;
    if (answer && (answer.error || !answer.open)) {
      const hasEnded = answer.closed && !answer.error;
      return this.end(hasEnded ? ChatStartReason.END_LIVE_PERSON : ChatStartReason.ERROR_LIVE_PERSON);
    }
    // Without an answer the agent may still be waiting. If not, the next read or message tells.
    session.id = answer?.conversationId || conversationId;
    this.remember(session);
    this.startLoopReadMessageFromLivePerson(session);
  }

  /** Tells whether the agent has got the message. The customer may have left them by now. */
  async sendMessageToLivePerson(session: AgentSession, message: string, contextRaw: JsonRecord): Promise<boolean> {
    if (!session.id || session.isClosed) return false;
    const answer = await this.ask(LivePersonAction.SEND_MESSAGE, {
      conversationInformation: { id: session.id, dialogId: session.dialogId || session.id },
      message,
      initialContext: contextRaw,
    });
    if (session === this.session) {
      if (!answer) this.transcript.tellFailure();
      else if (answer.closed) this.end(ChatStartReason.END_LIVE_PERSON);
    }
    return !!answer && !answer.closed;
  }

  /** Ends the conversation for the agent too. */
  close(): void {
    if (!this.session) return;
    this.session.isClosed = true;
    this.sendClose(this.session);
    this.forget();
    this.leave();
  }

  /** Stops listening. The conversation stays open, and the agent's messages wait for the next visit. */
  leave(): void {
    this.session?.poll?.stop();
    // The agent may have changed a tariff, say.
    if (this.session?.id) void this.absence.lookForChanges();
    this.session = undefined;
  }

  private begin(id: string, dialogId: string): AgentSession {
    this.leave();
    return (this.session = { id, dialogId });
  }

  private end(reason: ChatStartReason): void {
    if (this.session) this.session.isClosed = true;
    this.forget();
    this.ended.next(reason);
  }

  private remember({ id: conversationId, dialogId }: AgentSession): void {
    if (conversationId) this.store.set<AgentThread>(STORED_AGENT, { conversationId, dialogId }).catch(() => undefined);
  }

  private forget(): void {
    this.store.remove(STORED_AGENT).catch(() => undefined);
  }

  private startLoopReadMessageFromLivePerson(session: AgentSession): void {
    session.poll = new AgentPoll({
      period: this.cms.agentReadMessageTimer,
      attempts: this.cms.nAttemptsError,
      mayRead: this.shouldCheckForAgentMessages,
      read: () => this.read(session),
      onAnswer: (answer) => this.showUnread(session, answer),
      onTrouble: () => this.transcript.tellFailure(),
      onRecovery: () => this.transcript.tell('INFOAGENT', this.cms.literalMicroOk),
    });
  }

  /** The service hands each message out once. After that only the history has it. */
  private async read(session: AgentSession): Promise<LivePersonResponseModel> {
    const { id, mayMiss } = session;
    session.mayMiss = true;
    const request = { conversationInformation: { id } };
    const answer = await this.livePerson.sendLivePersonInformation(LivePersonAction.READ_MESSAGES, request);
    this.transcript.hear(answer.unreadMessages.map(({ message }) => message));
    const missed = mayMiss ? await this.transcript.findMissed(id) : [];
    if (session === this.session) this.transcript.add(...missed);
    session.mayMiss = false;
    return answer;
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
    if (closed) this.end(ChatStartReason.END_LIVE_PERSON);
    else if (unreadMessages.length) this.remember(session);
  }

  private sendClose({ id }: AgentSession): void {
    if (id) void this.ask(LivePersonAction.CLOSE_CONVERSATION, { conversationInformation: { id } });
  }

  /** Gives nothing when the request fails. */
  private ask(action: LivePersonAction, request: LivePersonRequestModel): Promise<LivePersonResponseModel | undefined> {
    return this.livePerson.sendLivePersonInformation(action, request).catch(() => undefined);
  }
}
