import { Hono } from 'hono';
import {
  CHAT_HISTORY_API,
  COMMUNICATON_WITH_LIVEPERSON,
  COMMUNICATON_WITH_WATSON_API,
  REPORT_TO_WATSON_API,
} from '../../src/app/shell/http/resource-paths';
import { images } from '../editor/placeholders';
import { bases, failure, SandboxContext, SandboxEnv } from '../http';
import {
  agentGreeting,
  agentReply,
  assistantReply,
  greet,
  GUIDE_PATH,
  pastQuestions,
  PICTURE_PATH,
} from '../world/chat-script';
import { Customer } from '../world/customer';
import { addDays } from '../world/dates';
import { documentsAddress } from './documents';

/** The virtual assistant, the live agent, and the history that both write. */
export const chat = new Hono<SandboxEnv>();

interface StoredMessage {
  conversation_id: string;
  dialogId: string;
  from: string;
  message: string;
  send_time: string;
}

interface AgentChat {
  id: string;
  /** Each is handed out once, and enters the history then. */
  unread: string[];
  turns: number;
  /** It ends when the last unread message is out. */
  isEnding: boolean;
}

interface Chat {
  history: StoredMessage[];
  conversations: number;
  /** The last conversation with an agent, until the assistant speaks again. */
  agent?: AgentChat;
}

/** Pages are cut by time, so no two messages share one. */
function record({ history }: Chat, id: string, from: string, message: string, now: Date): StoredMessage {
  const time = Math.max(now.getTime(), Date.parse(history.at(-1)?.send_time ?? '') + 1 || 0);
  const stored = { conversation_id: id, dialogId: id, from, message, send_time: new Date(time).toISOString() };
  history.push(stored);
  return stored;
}

function createChat(customer: Customer, now: Date): Chat {
  const created: Chat = { history: [], conversations: 0 };
  for (const [daysAgo, questions] of customer.hasChatted ? pastQuestions : []) {
    const id = `asistente-${++created.conversations}`;
    questions.forEach((question, index) => {
      const time = addDays(new Date(now.getTime() + index * 60_000), -daysAgo);
      record(created, id, 'CONSUMER', question, time);
      for (const text of assistantReply(customer, question).texts) record(created, id, 'WATSON', text, time);
    });
  }
  return created;
}

function chatOf(c: SandboxContext): Chat {
  const { customer } = c.get('session');
  return c.get('state').keep(`chat ${customer.id}`, () => createChat(customer, c.get('state').now()));
}

const say = (c: SandboxContext, id: string, from: string, message: string) =>
  record(chatOf(c), id, from, message, c.get('state').now());

const base = bases.urlMicroServicesOpenapi;

chat.get(`${base}${CHAT_HISTORY_API}`, (c) => {
  const { history, agent } = chatOf(c);
  const before = Number(c.req.query('timestamp'));
  const earlier = history.filter(({ send_time }) => Date.parse(send_time) < before);
  return c.json({
    messages: earlier.slice(-(Number(c.req.query('numMessages')) || 15)),
    lastOriginMessage: { ...history.at(-1), ...(agent && { conversation_id: agent.id, dialogId: agent.id }) },
    talkedWithLP: !!agent,
  });
});

chat.post(`${base}${COMMUNICATON_WITH_WATSON_API}`, async (c) => {
  const { input, context = {} } = await c.req.json<{ input?: { text: string }; context?: Record<string, unknown> }>();
  const { customer } = c.get('session');
  const text = input?.text ?? '';
  const isGreeting = !context['conversation_id'] && text === 'Hola';
  const id = String(context['conversation_id'] ?? `asistente-${++chatOf(c).conversations}`);
  const reply = isGreeting ? greet(customer, context['inicio']) : assistantReply(customer, text);
  chatOf(c).agent = undefined;
  if (!isGreeting) say(c, id, 'CONSUMER', text);
  for (const answer of reply.texts) say(c, id, 'WATSON', answer);
  return c.json({
    output: { text: reply.texts },
    context: { ...context, conversation_id: id, Agente: false, OcultarInput: false, ...reply.context },
  });
});

chat.post(`${base}${REPORT_TO_WATSON_API}`, async (c) => {
  const report = await c.req.json<{ conversacion: { idConversacion: string }; mensaje: string; origen: string }>();
  const { history } = chatOf(c);
  const id = report.conversacion.idConversacion;
  const notice = say(c, id, report.origen, report.mensaje);
  // The end of an agent's conversation is reported after the greeting that follows it, and belongs before it.
  const greeting = history.findIndex(({ conversation_id }) => conversation_id === id);
  if (report.origen === 'INFOWATSON' && history[greeting] !== notice) {
    notice.send_time = new Date(Date.parse(history[greeting]?.send_time ?? '') - 1).toISOString();
    history.splice(greeting, 0, ...history.splice(-1));
  }
  return c.json({});
});

const agents = `${base}${COMMUNICATON_WITH_LIVEPERSON}api/liveperson/`;
const isOpen = (agent?: AgentChat): agent is AgentChat => !!agent && (!agent.isEnding || agent.unread.length > 0);
const stateOf = (agent?: AgentChat) => ({ hayError: false, estaAbierta: isOpen(agent), conversation_id: agent?.id });

/** The conversation that the request names, if it is the customer's last. */
async function named(c: SandboxContext): Promise<AgentChat | undefined> {
  const { conversacion } = await c.req.json<{ conversacion?: { idConversacion?: string } }>();
  const { agent } = chatOf(c);
  return agent?.id === conversacion?.idConversacion ? agent : undefined;
}

chat.post(`${agents}abreConversacionConLivePerson`, (c) => {
  const own = chatOf(c);
  own.agent = { id: `agente-${++own.conversations}`, unread: [...agentGreeting], turns: 0, isEnding: false };
  return c.json(stateOf(own.agent));
});

chat.post(`${agents}compruebaConversacionConLivePerson`, async (c) => c.json(stateOf(await named(c))));

chat.post(`${agents}lecturaMensajeConLivePerson`, async (c) => {
  const agent = await named(c);
  if (!isOpen(agent)) return c.json(stateOf(agent));
  const urlAvatar = `${images}/chat-agente.svg`;
  return c.json(agent.unread.splice(0).map((text) => ({ ...say(c, agent.id, 'HUMANAGENT', text), urlAvatar })));
});

chat.post(`${agents}envioMensajeConLivePerson`, async (c) => {
  const agent = await named(c);
  if (!isOpen(agent)) return c.json(stateOf(agent));
  const { mensaje = '' } = await c.req.json<{ mensaje?: string }>();
  const reply = agentReply(mensaje, ++agent.turns);
  say(c, agent.id, 'CONSUMER', mensaje);
  agent.unread.push(...reply.texts);
  agent.isEnding = !!reply.ends;
  return c.json(stateOf(agent));
});

chat.post(`${agents}terminarChatConLivePerson`, async (c) => {
  const agent = await named(c);
  if (agent) Object.assign(agent, { unread: [], isEnding: true });
  return c.json(stateOf(agent));
});

const files = new Map([
  [PICTURE_PATH, `${images}/chat-router.png`],
  [GUIDE_PATH, `${documentsAddress}/guia-wifi.pdf`],
]);

chat.get(`${agents}rutaFicheroLivePerson`, (c) => {
  const fileDownloadURL = files.get(c.req.query('path') ?? '');
  return fileDownloadURL ? c.json({ fileDownloadURL }) : failure(c, 404, 404, 'No existe el archivo');
});
