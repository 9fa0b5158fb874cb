import { Injectable, OnDestroy, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { BrowserHistory } from '@app/shell/navigation/browser-history';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { CommunicationWithWatsonProvider } from '../assistant/communication-with-watson.provider';
import {
  ChatStartReason,
  WatsonReportRequestModel,
  WatsonRequestModel,
  WatsonResponseModel,
} from '../assistant/watson.model';
import { ChatbotCmsModel } from '../chatbot/chatbot.cms-model';
import { AgentConversation } from './agent-conversation';
import { CustomerRow, OptionsRow } from './chat-row';
import { NotificationsAdvice } from './notifications-advice';
import { Outbox } from './outbox';
import { buildViewModelFromUser, buildViewModelFromWatson } from './row-building';
import { Transcript } from './transcript';

const STORED_CONTEXT = 'contextRaw';

const LEAVE_AGENT = {
  title: '¿Terminar de hablar con el agente?',
  message: 'Si empiezas de nuevo, se cierra esta conversación y te atiende el asistente virtual.',
  yes: 'Empezar de nuevo',
  no: 'Seguir con el agente',
};

/** A link may open the chat above another one. Only one of them may talk, or each would get half of the messages. */
@Injectable({ providedIn: 'root' })
class ChatFloor {
  holder?: Conversation;
}

/** One visit to the chat: where the conversation stands, and who gets the customer's next message. */
@Injectable()
export class Conversation implements OnDestroy {
  private readonly watson = inject(CommunicationWithWatsonProvider);
  private readonly agent = inject(AgentConversation);
  private readonly transcript = inject(Transcript);
  private readonly notifications = inject(NotificationsAdvice);
  private readonly alerts = inject(AlertProvider);
  private readonly customer = inject(CustomerViewProvider);
  private readonly activeUser = inject(ActiveUserProvider);
  private readonly deeplinks = inject(DeeplinkProvider);
  private readonly browserHistory = inject(BrowserHistory);
  private readonly store = inject(LocalStoreUtilsProvider);
  private readonly logs = inject(LogsProvider);
  private readonly floor = inject(ChatFloor);
  private readonly outbox = inject(Outbox);
  private readonly cms = injectCmsModule(new ChatbotCmsModel());

  readonly dataLoading = signal(true);
  readonly loadingMsgFromWatson = signal(false);
  readonly hideUserInput = signal(false);

  private contextRaw: JsonRecord = {};
  /** Goes up at every first turn and when the visit ends: what was asked before is then dropped. */
  private round = 0;
  /** Until the greeting comes, a second tap on the restart control would only store a second one. */
  private isRestarting = false;

  constructor() {
    this.agent.ended.subscribe((reason) => this.returnToAssistant(reason));
  }

  /** Shows the history and goes on where it ends. Does nothing while this chat is the one that talks. */
  async open(): Promise<void> {
    if (this.floor.holder === this) return;
    this.floor.holder?.leave();
    this.floor.holder = this;
    const round = this.round;
    this.dataLoading.set(true);
    const [history, stored, lastAgent] = await Promise.all([
      this.transcript.loadNewest().catch(() => undefined),
      this.store.get<JsonRecord>(STORED_CONTEXT).catch(() => undefined),
      this.agent.findLast(),
    ]);
    // The first turn names this page, whose address waits for a step back that is under way.
    await this.browserHistory.change(() => undefined);
    if (round !== this.round) return;
    this.dataLoading.set(false);
    this.contextRaw = stored ?? this.firstContext(ChatStartReason.BEGIN);
    if (!history) this.transcript.tell('INFOERROR', 'No hemos podido cargar tus mensajes anteriores.');
    this.outbox.showUndelivered(history);
    const agentThread = history?.talkedWithLP ? history.lastOriginMessage : !history && lastAgent;
    if (agentThread) this.outbox.startAfterLastVisit(this.agent.checkLivePersonConversationStatus(agentThread));
    else if (history && !stored) this.startCommunicationWithWatson(ChatStartReason.BEGIN);
  }

  async send(text: string): Promise<void> {
    const row = buildViewModelFromUser(text);
    this.transcript.add(row);
    row.delivery.set((await this.deliver(text)) ? 'sent' : 'failed');
  }

  /** The message moves to the end, where its answer will follow. */
  async sendAgain(row: CustomerRow): Promise<void> {
    if (row.delivery() !== 'failed') return;
    row.delivery.set('sending');
    this.transcript.remove(row);
    await this.send(row.text);
  }

  async sendInteractiveResponse(row: OptionsRow, option: string): Promise<void> {
    if (row.chosen()) return;
    row.chosen.set(option);
    if (!(await this.deliver(option))) row.chosen.set('');
  }

  async restart(): Promise<void> {
    if (this.isRestarting) return;
    this.isRestarting = true;
    const agent = this.agent.current;
    // Where they have gone meanwhile, the assistant has begun anew by itself.
    if (agent && !((await this.alerts.ask(LEAVE_AGENT)) && agent === this.agent.current)) {
      this.isRestarting = false;
      return;
    }
    const farewell = agent ? this.cms.literalInfoClose : '';
    this.transcript.tell('INFOAGENT', farewell);
    this.agent.close();
    this.startCommunicationWithWatson(ChatStartReason.RESET, farewell);
    void this.outbox.whenSent().finally(() => (this.isRestarting = false));
  }

  ngOnDestroy(): void {
    if (this.floor.holder === this) this.leave();
  }

  private leave(): void {
    this.outbox.leave();
    this.dropPending();
    this.floor.holder = undefined;
  }

  private dropPending(): void {
    this.round++;
    this.outbox.startAfter();
    this.agent.leave();
    this.loadingMsgFromWatson.set(false);
    this.hideUserInput.set(false);
  }

  private returnToAssistant(reason: ChatStartReason): void {
    const hasFailed = reason === ChatStartReason.ERROR_LIVE_PERSON;
    const { literalInfoWatson, literalErrorWatson, literalMicroError } = this.cms;
    if (hasFailed) this.transcript.tell('INFOERROR', literalErrorWatson || literalMicroError);
    else this.transcript.tell('INFOWATSON', literalInfoWatson);
    this.startCommunicationWithWatson(reason, hasFailed ? '' : literalInfoWatson);
  }

  private startCommunicationWithWatson(reason: ChatStartReason, reportText = ''): void {
    this.dropPending();
    // If this turn fails, the next must not carry the old context: it may still ask for an agent.
    this.contextRaw = this.firstContext(reason);
    this.outbox.startAfter(this.sendCommunicationWithWatson('Hola', reportText));
  }

  private firstContext(reason: ChatStartReason): JsonRecord {
    return {
      MSISDN: this.activeUser.getPhoneNumber() || this.customer.getTelephoneNumbersDefault(),
      canal: 'app',
      NumDocumento: this.customer.getDocId(),
      logado: true,
      inicio: reason,
      entradaCliente: `${this.deeplinks.getCurrentRelativePath()}?profile=${this.activeUser.getCmsProfile()}`,
    };
  }

  /** Tells whether the text has arrived. */
  private deliver(text: string): Promise<boolean> {
    const { round, agent } = this;
    const addressee = agent.current;
    return this.outbox.add(() => {
      const isHere = round === this.round;
      // An agent also gets what was written to them just before the customer left, but not after the session's end.
      const session = isHere ? agent.current : this.outbox.isSameCustomer && addressee;
      if (session) return agent.sendMessageToLivePerson(session, text, this.contextRaw);
      return isHere && this.sendCommunicationWithWatson(text);
    });
  }

  private async sendCommunicationWithWatson(input: string, reportText = ''): Promise<boolean> {
    const round = this.round;
    this.loadingMsgFromWatson.set(true);
    const request = new WatsonRequestModel(input, this.contextRaw);
    const answer = await this.watson.postCommunicationWitWatson(request).catch(() => undefined);
    if (round !== this.round) return !!answer;
    this.loadingMsgFromWatson.set(false);
    if (!answer) {
      this.transcript.tellFailure();
      return false;
    }
    this.insertToWatson(answer, reportText);
    await this.processWatsonMessage(answer);
    return true;
  }

  private async processWatsonMessage(answer: WatsonResponseModel): Promise<void> {
    this.contextRaw = answer.contextRaw;
    this.store.set(STORED_CONTEXT, answer.contextRaw).catch(() => this.logs.debugLog('Conversation', 'store KO'));
    this.hideUserInput.set(answer.context.hideInput);
    this.transcript.add(...buildViewModelFromWatson(answer.output.text));
    if (!answer.context.agent) return;
    this.transcript.tell('INFOAGENT', this.cms.literalInfoAgent);
    this.insertToWatson(answer, this.cms.literalInfoAgent);
    this.notifications.warnIfDisabled();
    await this.agent.openConversationWithLivePerson(answer.context);
  }

  /** Keeps a notice for later visits. The customer has read it by now, so a failure is only logged. */
  private insertToWatson(answer: WatsonResponseModel, text: string): void {
    if (!text) return;
    this.watson
      .postReportToWatson(new WatsonReportRequestModel(answer, text, this.customer.getDocId()))
      .catch(() => this.logs.debugLog('Conversation', 'report KO'));
  }
}
