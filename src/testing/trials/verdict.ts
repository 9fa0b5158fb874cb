import { findPlanted } from './planted-markup';

/** How one run of a block ended. */
export interface Outcome {
  requests: string[];
  /** Those of them that followed a tap. */
  tapped: string[];
  /** It has a control that sends a change, and none was sent. */
  leavesChangeUntried: boolean;
  /** What the customer reads, in the block and in alerts, piece by piece. */
  texts: string[];
  /** The same as HTML, with the questions. */
  html: string[];
  /** How often it opened another page or closed its own. */
  moves: number;
  hasPicture: boolean;
  isWaiting: boolean;
  showsFailure: boolean;
  errors: unknown[];
}

export function textsIn(node: Node): string[] {
  if (node instanceof Text) return node.data.trim() ? [node.data.trim()] : [];
  return node instanceof HTMLElement && node.hidden ? [] : [...node.childNodes].flatMap(textsIn);
}

const rubbish = /\b(undefined|null|NaN|Invalid Date)\b|\[object |\$\d/;
/** A figure or a lone word, such as "0,00 €", explains nothing. */
const sentence = /\p{L}{2,} \p{L}{2,}/u;

const quoted = ({ texts }: Outcome) => `"${texts.join(' ').slice(0, 200)}"`;
const describe = (error: unknown) => (error instanceof Error ? error.stack?.split('\n', 3).join('') : String(error));

export function judgeMarkup({ html }: Outcome): string[] {
  const around = html.map(findPlanted).find((words) => words !== undefined);
  return around === undefined ? [] : [`lets the backend's markup in, at "${around}"`];
}

function judgeAnyDay(outcome: Outcome): string[] {
  const { errors, isWaiting, texts } = outcome;
  const nonsense = texts.find((text) => rubbish.test(text));
  return [
    ...errors.slice(0, 1).map((error) => `throws ${describe(error)}`),
    ...(isWaiting ? ['waits for ever'] : []),
    ...(nonsense ? [`shows "${nonsense}"`] : []),
    ...judgeMarkup(outcome),
  ];
}

/** A block that doesn't work with the true answers would pass every bad day without having been tried. */
export function judgeGoodDay(outcome: Outcome, mayBeUnseen: boolean): string[] {
  const isUnseen = !outcome.texts.length && !outcome.hasPicture;
  return [
    ...judgeAnyDay(outcome),
    ...(outcome.showsFailure ? [`fails on a good day (is it handed what it needs?): ${quoted(outcome)}`] : []),
    ...(isUnseen && !mayBeUnseen ? ['shows nothing on a good day (another customer or line? `unseen`?)'] : []),
  ];
}

const tellsMore = ({ texts }: Outcome, good: Outcome) =>
  texts.some((text) => sentence.test(text) && !good.texts.includes(text));

/** Either the customer misses nothing, or reads something that they don't read on a good day. */
export function judgeBadDay(outcome: Outcome, good: Outcome, maySayNothing: boolean): string[] {
  const missesNothing = good.texts.every((text) => outcome.texts.includes(text));
  const isSilent = !missesNothing && !tellsMore(outcome, good) && !maySayNothing;
  return [...judgeAnyDay(outcome), ...(isSilent ? [`says nothing of it (\`silent\`?): ${quoted(outcome)}`] : [])];
}

/** That the change may have been made, in the words of every change or in its own. */
const doubt = /No nos ha llegado la confirmación|aún no consta/;

/** Who takes a lost answer for a refusal orders the same again. */
export function judgeLostAnswer(outcome: Outcome, good: Outcome, request: string, showsState: boolean): string[] {
  const saysSo = outcome.texts.some((text) => doubt.test(text));
  const isRead = (each: string) => each.startsWith('GET');
  const hasRead = good.requests.slice(0, good.requests.indexOf(good.tapped[0])).some(isRead);
  const readsAgain = outcome.requests.slice(outcome.requests.indexOf(request)).some(isRead);
  return [
    ...judgeAnyDay(outcome),
    ...(showsState && hasRead && !readsAgain ? ['goes on showing what was true before'] : []),
    ...(saysSo ? [] : [`doesn't say that it may have been done: ${quoted(outcome)}`]),
  ];
}

/** A write that fails or times out is told of, and isn't sent again. */
export function judgeFailedWrite(outcome: Outcome, good: Outcome, request: string, maySayNothing: boolean): string[] {
  const isSilent = !tellsMore(outcome, good) && !maySayNothing;
  return [
    ...judgeSecondTap(outcome, good, request),
    ...(isSilent ? [`says nothing of it (\`silent\`?): ${quoted(outcome)}`] : []),
  ];
}

/** Whatever a failure withholds from the customer, a refusal withholds too: the thanks, the result, the next page. */
export function judgeRefusal(outcome: Outcome, good: Outcome, failed: Outcome): string[] {
  const thanks = outcome.texts.find((text) => good.texts.includes(text) && !failed.texts.includes(text));
  const isQuiet =
    failed.texts.some((text) => !good.texts.includes(text)) && outcome.texts.every((text) => good.texts.includes(text));
  const isTakenForDone = thanks !== undefined || isQuiet || outcome.moves > failed.moves;
  return [...judgeAnyDay(outcome), ...(isTakenForDone ? [`takes it for done: "${thanks ?? ''}"`] : [])];
}

export function judgeSecondTap(outcome: Outcome, good: Outcome, request: string): string[] {
  const times = ({ requests }: Outcome) => requests.filter((each) => each === request).length;
  return [...judgeAnyDay(outcome), ...(times(outcome) > times(good) ? ['sends it again'] : [])];
}
