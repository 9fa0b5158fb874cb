import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import { Customer, LineKind } from './customer';

interface AssistantReply {
  texts: string[];
  /** Keys for the context, such as the one that hands over to an agent. */
  context?: Record<string, unknown>;
}

const buttons = (kind: 'h' | 'v', ...labels: string[]) =>
  `<div class="respuestaboton${kind}">${labels.map((label) => `<button>${label}</button>`).join('')}</div>`;

const menu = buttons('v', 'Mi consumo', 'Mi factura', 'Mis líneas', 'Hablar con un agente');
const wasItUseful = ['¿Te he ayudado?', buttons('h', 'Sí', 'No')];

const profiles: Partial<Record<LineKind, number>> = { mobile: 1, landline: 2, broadband: 6 };
const linesOf = ({ lines }: Customer) => lines.filter(({ kind }) => profiles[kind]);

function askForLine(customer: Customer): AssistantReply {
  const options = linesOf(customer).map(({ number }) => `<option value="${number}">${number}</option>`);
  if (!options.length) return { texts: ['Ahora mismo no tienes ninguna línea con nosotros.', menu] };
  return { texts: [`¿Qué línea quieres ver?<select>${options.join('')}</select>`] };
}

export function greet({ firstName }: Customer, reason: unknown): AssistantReply {
  if (reason === 'reinicio') return { texts: ['Empezamos de nuevo. ¿En qué te ayudo?', menu] };
  if (reason !== 'inicio') return { texts: ['Sigo por aquí. ¿Te ayudo con algo más?', menu] };
  const hello = firstName ? `¡Hola, ${firstName}!` : '¡Hola!';
  return { texts: [`${hello} Soy el asistente de Brivona.`, 'Escríbeme tu duda o elige un tema.', menu] };
}

/** The assistant goes by key words. */
export function assistantReply(customer: Customer, text: string): AssistantReply {
  const line = linesOf(customer).find(({ number }) => text.includes(number));
  if (line) {
    const address = `/linea?profile=${profiles[line.kind]}&phone=${line.number}`;
    return {
      texts: [`Tarifa, servicios y ajustes: <a href="${address}">ver la línea ${line.number}</a>.`, ...wasItUseful],
    };
  }
  if (/agente|persona/i.test(text)) {
    const context = { Agente: true, Skill: 'atencion', MotivoAgente: 'Lo pide el cliente' };
    return {
      texts: ['Te paso con alguien del equipo.'],
      context: { ...context, ContextoInicial: { mensajes: [text] } },
    };
  }
  if (/consumo|datos|gigas/i.test(text))
    return { texts: ['Tus datos y llamadas, al día, están en <a href="/consumo">Mi consumo</a>.', ...wasItUseful] };
  if (/factura|pag[oa]|recibo/i.test(text))
    return { texts: ['Puedes verla y descargarla en <a href="/facturas">Facturas</a>.', ...wasItUseful] };
  if (/l[ií]nea|tarifa/i.test(text)) return askForLine(customer);
  if (/tienda/i.test(text))
    return { texts: ['Busca la más cercana en <a href="https://www.brivona.example/tiendas">nuestra web</a>.'] };
  if (/^s[ií]$|gracias/i.test(text)) return { texts: ['¡Me alegro! Aquí estoy si necesitas algo más.'] };
  if (/^no$/i.test(text)) {
    const texts = ['Vaya. ¿Cómo quieres seguir?', buttons('h', 'Otro tema', 'Hablar con un agente')];
    return { texts, context: { OcultarInput: true } };
  }
  if (/hola|otro tema/i.test(text)) return { texts: ['¿En qué te ayudo?', menu] };
  return { texts: ['No te he entendido. Dímelo con otras palabras o elige un tema.', menu] };
}

export const PICTURE_PATH = 'adjuntos/router.png';
export const GUIDE_PATH = 'adjuntos/guia-wifi.pdf';

function attachment(preview: string, fileType: string, relativePath: string, caption: string): string {
  const type = preview.endsWith('.svg') ? 'image/svg+xml' : 'image/png';
  const data = readFileSync(join(import.meta.dirname, '../images', preview), 'base64');
  return JSON.stringify({ preview: `data:${type};base64,${data}`, fileType, relativePath, caption });
}

export const agentGreeting = ['Hola, soy Marta, de Atención al cliente. Cuéntame, ¿qué ocurre?'];

/** Whatever the trouble is, Marta blames the router. Thanks or a goodbye end the conversation. */
export function agentReply(text: string, turn: number): { texts: string[]; ends?: boolean } {
  if (/gracias|adi[oó]s|nada más/i.test(text)) return { texts: ['Gracias a ti. ¡Hasta pronto!'], ends: true };
  if (turn > 1) return { texts: [`Tomo nota. ¿Necesitas algo más?${buttons('h', 'Sí, otra cosa', 'Nada más')}`] };
  return {
    texts: [
      'Vamos a empezar por reiniciar el router.',
      attachment('chat-router.png', 'PNG', PICTURE_PATH, 'Es el botón redondo de la derecha.'),
      attachment('chat-documento.svg', 'PDF', GUIDE_PATH, 'Y aquí tienes una guía, por si vuelve a pasar.'),
    ],
  };
}

/** What the regular of the chat asked, by how many days ago. */
export const pastQuestions: [daysAgo: number, questions: string[]][] = [
  [12, ['¿Cuántos gigas me quedan?', 'Sí']],
  [9, ['Hola', 'Mis líneas', '602400002', 'Sí']],
  [4, ['¿Dónde hay una tienda?', 'Quiero ver mi factura', 'Gracias']],
  [1, ['Hola', 'Mi consumo', 'Sí', '¿Y el último recibo?']],
];
