import DOMPurify from 'dompurify';
import { readRecord, readText } from '@app/shell/json/read-json';
import { ChatAttachmentModel, ExtractMode } from './chat-row';

interface MessageParts {
  /** The text without its buttons or list, cleaned; empty when nothing of it would show. */
  html: string;
  choice?: { extractMode: ExtractMode; options: string[] };
}

const INTERACTIVE = '.respuestabotonh, .respuestabotonv, div.select, select';
const FORMATTING =
  'b strong i em u s small sub sup span p div br hr ul ol li blockquote h1 h2 h3 h4 h5 h6 table thead tbody tr th td';

function clean(html: string): string {
  const body = DOMPurify.sanitize(html, {
    ALLOWED_TAGS: [...FORMATTING.split(' '), 'a', 'img'],
    ALLOWED_ATTR: ['href', 'src', 'alt'],
    ALLOW_DATA_ATTR: false,
    ALLOW_ARIA_ATTR: false,
    // A link may lead to another app. Those that run a script or hold data go all the same.
    ALLOW_UNKNOWN_PROTOCOLS: true,
    RETURN_DOM: true,
  }) as HTMLElement;
  return body.textContent.trim() || body.querySelector('img') ? body.innerHTML.trim() : '';
}

function readChoice(part: Element): MessageParts['choice'] {
  const extractMode = (['respuestabotonh', 'respuestabotonv'] as const).find((name) => part.classList.contains(name));
  const labels = extractMode
    ? [...part.querySelectorAll('button')].map((button) => button.textContent)
    : [...part.querySelectorAll('option')].map((option) => option.value);
  const options = labels.map((label) => label.trim()).filter(Boolean);
  return options.length ? { extractMode: extractMode ?? 'select', options } : undefined;
}

/** Parts a message of the assistant or an agent into what is read and what is answered. */
export function readMessageParts(text: string): MessageParts {
  // In a parsed document nothing loads and nothing runs, unlike in an element of the page.
  const { body } = new DOMParser().parseFromString(text, 'text/html');
  const parts = [...body.querySelectorAll(INTERACTIVE)];
  const choices = parts.flatMap((part) => readChoice(part) ?? []);
  const options = [...new Set(choices.flatMap((choice) => choice.options))];
  for (const part of parts) part.remove();
  return { html: clean(body.innerHTML), choice: choices.length ? { ...choices[0], options } : undefined };
}

/** A file travels as a message that is a JSON object with a preview. */
export function readAttachment(text: string, conversationId: string): ChatAttachmentModel | undefined {
  let json;
  try {
    json = readRecord(JSON.parse(text));
  } catch {
    return undefined;
  }
  const base64Image = readText(json['preview']);
  if (!base64Image) return undefined;
  return {
    base64Image,
    caption: readText(json['caption']),
    relativePath: readText(json['relativePath']),
    fileType: readText(json['fileType']).toUpperCase(),
    conversationId,
  };
}
