import { Json, JsonRecord, readFlag, readList, readRecord, readText } from '@app/shell/json/read-json';

/** Why a conversation with the assistant begins; it greets accordingly. */
export enum ChatStartReason {
  BEGIN = 'inicio',
  RESET = 'reinicio',
  END_LIVE_PERSON = 'finlp',
  ERROR_LIVE_PERSON = 'errorlp',
}

/** One turn: what the customer says, with the context of the last answer as it came. */
export class WatsonRequestModel {
  constructor(
    readonly input = '',
    readonly context: JsonRecord = {},
  ) {}

  toJson(): JsonRecord {
    return { ...(this.input && { input: { text: this.input } }), context: this.context };
  }
}

/** The keys of the assistant's context that the app acts on. */
export class WatsonContextModel {
  readonly conversationId: string;
  /** The assistant hands the customer to a live agent. */
  readonly agent: boolean;
  readonly skill: string;
  readonly agentMotive: string;
  /** What the agent gets to read first. */
  readonly contextoInicialMensajes: Json;
  readonly hideInput: boolean;
  readonly msisdn: string;
  readonly channel: string;

  constructor(json: JsonRecord) {
    this.conversationId = readText(json['conversation_id']);
    this.agent = readFlag(json['Agente'], 'true');
    this.skill = readText(json['Skill']);
    this.agentMotive = readText(json['MotivoAgente']);
    this.contextoInicialMensajes = readRecord(json['ContextoInicial'])['mensajes'] ?? '';
    this.hideInput = readFlag(json['OcultarInput'], 'true');
    this.msisdn = readText(json['MSISDN']);
    this.channel = readText(json['canal']);
  }
}

export class WatsonResponseModel {
  readonly contextRaw: JsonRecord;
  readonly context: WatsonContextModel;
  /** The assistant's texts: HTML that may hold buttons or a list. */
  readonly output: { text: string[] };

  constructor(body: Json) {
    const json = readRecord(body);
    this.contextRaw = readRecord(json['context']);
    this.context = new WatsonContextModel(this.contextRaw);
    this.output = { text: readList(readRecord(json['output'])['text'], (text) => readText(text)) };
  }
}

/** Writes a notice of the app into the stored history, beside the answer that it belongs to. */
export class WatsonReportRequestModel {
  constructor(
    private readonly answer: WatsonResponseModel,
    private readonly mensaje: string,
    private readonly numDocumento: string,
  ) {}

  toJson(): JsonRecord {
    const { context, contextRaw } = this.answer;
    return {
      conversacion: { idConversacion: context.conversationId },
      cliente: { numeroLinea: context.msisdn, numDocumento: this.numDocumento },
      canal: context.channel,
      mensaje: this.mensaje,
      contextoInicial: JSON.stringify(contextRaw),
      motivoAgente: context.agentMotive,
      origen: context.agent ? 'INFOAGENT' : 'INFOWATSON',
    };
  }
}
