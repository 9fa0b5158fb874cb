import { Json, JsonRecord, readFlag, readList, readRecord, readText } from '@app/shell/json/read-json';

export enum LivePersonAction {
  OPEN_CONVERSATION = 'abreConversacionConLivePerson',
  READ_MESSAGES = 'lecturaMensajeConLivePerson',
  SEND_MESSAGE = 'envioMensajeConLivePerson',
  CHECK_CONVERSATION = 'compruebaConversacionConLivePerson',
  CLOSE_CONVERSATION = 'terminarChatConLivePerson',
}

interface LivePersonCustomerModel {
  name?: string;
  lastname?: string;
  lineNumber?: string;
  documentNumber?: string;
}

interface LivePersonConversationModel {
  id?: string;
  dialogId?: string;
}

export interface LivePersonRequestModel {
  customerInformation?: LivePersonCustomerModel;
  conversationInformation?: LivePersonConversationModel;
  message?: string;
  agentMotive?: string;
  skill?: string;
  initialContext?: Json;
  /** The assistant's conversation, which the agent takes over. */
  idConversation?: string;
}

const withoutEmpty = (json: JsonRecord): JsonRecord =>
  Object.fromEntries(Object.entries(json).filter(([, value]) => value !== undefined && value !== ''));

export function createRequest(request: LivePersonRequestModel): JsonRecord {
  const { customerInformation: customer = {}, conversationInformation: conversation = {} } = request;
  return withoutEmpty({
    cliente: withoutEmpty({
      apellidos: customer.lastname,
      nombre: customer.name,
      numeroLinea: customer.lineNumber,
      // The service spells it so.
      nunDocumento: customer.documentNumber,
    }),
    conversacion: withoutEmpty({ idConversacion: conversation.id, dialogId: conversation.dialogId }),
    app: 'app',
    mensaje: request.message,
    motivoAgente: request.agentMotive,
    skill: request.skill,
    contextoInicial: request.initialContext ?? {},
    conversation_id: request.idConversation,
  });
}

export interface LivePersonMessageModel {
  conversationId: string;
  dialogId: string;
  sendTime: string;
  /** HTML, or an attachment written as JSON. */
  message: string;
  from: string;
  urlAvatar: string;
}

function readMessage(value: Json): LivePersonMessageModel {
  const json = readRecord(value);
  return {
    conversationId: readText(json['conversation_id']),
    dialogId: readText(json['dialogId']),
    sendTime: readText(json['send_time']),
    message: readText(json['message']),
    from: readText(json['from']),
    urlAvatar: readText(json['urlAvatar']),
  };
}

/** A read answers a list of messages; everything else, the state of the conversation. */
export class LivePersonResponseModel {
  readonly error: boolean;
  readonly open: boolean;
  /** The answer says so. A list says nothing of it, and so is neither open nor closed. */
  readonly closed: boolean;
  readonly conversationId: string;
  readonly unreadMessages: LivePersonMessageModel[];

  constructor(body: Json) {
    const json = readRecord(body);
    this.error = readFlag(json['hayError']);
    this.open = readFlag(json['estaAbierta']);
    this.closed = json['estaAbierta'] === false;
    this.conversationId =
      readText(json['conversation_id']) || readText(readRecord(json['additionalProperties'])['conversation_id']);
    this.unreadMessages = readList(body, readMessage);
  }
}
