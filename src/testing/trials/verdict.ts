import { findPlanted } from './planted-markup';

/** What followed a tap, or a visit to another page. */
export interface Tap {
  requests: string[];
  /** What had been chosen before, and doesn't stand there any more. */
  lostChoices: string[];
}

/** How one run of a block ended. */
export interface Outcome {
  requests: string[];
  taps: Tap[];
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
  /** After the answer was lost, a second tap has sent the change again by itself. */
  isSentAgain: boolean;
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

/** Who really has none reads nothing of the kind. */
const confession = /No hemos podido|No sabemos|Ahora no|Inténtalo de nuevo/;

/** Whether there is a sentence that nobody reads on a good day: neither who has it all nor, in `without`, who has none. */
const tellsMore = ({ texts }: Outcome, good: Outcome, without?: Outcome) =>
  texts.some(
    (text) =>
      sentence.test(text) && !good.texts.includes(text) && (!without?.texts.includes(text) || confession.test(text)),
  );

/** Either the customer misses nothing, or reads that something has failed. */
export function judgeBadDay(outcome: Outcome, good: Outcome, without: Outcome, maySayNothing: boolean): string[] {
  const missesNothing = good.texts.every((text) => outcome.texts.includes(text));
  const isTold = outcome.showsFailure || tellsMore(outcome, good, without);
  const isSilent = !missesNothing && !isTold && !maySayNothing;
  return [...judgeAnyDay(outcome), ...(isSilent ? [`says nothing of it (\`silent\`?): ${quoted(outcome)}`] : [])];
}

/** That the change may have been made, in the words of every change or in its own. */
const doubt = /No nos ha llegado la confirmación|aún no consta/;

const isRead = (request: string) => request.startsWith('GET');

/** Whatever customers have chosen and typed is theirs, and what they send next is made of it. */
function judgeChoices(taps: readonly Tap[]): string[] {
  const lost = taps.flatMap(({ lostChoices }) => lostChoices);
  return lost.length ? [`forgets what was chosen: "${lost.join('", "')}"`] : [];
}

/** The change got no answer and wasn't made: whoever repeats it finds the form as it was. */
export const judgeForm = ({ taps }: Outcome, change: string): string[] =>
  judgeChoices(taps.filter(({ requests }) => requests.includes(change)));

/** The customer comes back from another page, on which a change was made. */
export const judgeReturn = (outcome: Outcome): string[] => [
  ...judgeAnyDay(outcome),
  ...judgeChoices(outcome.taps.slice(-1)),
];

/**
 * Who takes a lost answer for a refusal orders the same again. A block that reads again when its customer comes back
 * from a change shows what changes alter, and so reads again here too.
 */
export function judgeLostAnswer(outcome: Outcome, request: string, returned: Outcome, mayRepeat: boolean): string[] {
  const saysSo = outcome.texts.some((text) => doubt.test(text));
  const showsState = returned.taps.at(-1)?.requests.some(isRead);
  const readsAgain = outcome.requests.slice(outcome.requests.indexOf(request)).some(isRead);
  return [
    ...judgeAnyDay(outcome),
    ...(outcome.isSentAgain && !mayRepeat ? ['sends it again at the next tap (`once`, `mayRepeat`?)'] : []),
    ...(showsState && !readsAgain ? ['goes on showing what was true before'] : []),
    ...(saysSo ? [] : [`doesn't say that it may have been done: ${quoted(outcome)}`]),
  ];
}

/** Nobody can decide on a price that couldn't be read, nor send back the rest of a list. */
export function judgeBlindOrder(outcome: Outcome, orders: readonly string[]): string[] {
  const sent = orders.find((order) => outcome.requests.includes(order));
  return sent ? [`sends ${sent} all the same (\`canDoWithout\`?)`] : [];
}

const amount = /\d,\d\d|\d ?€/;

/**
 * What an answer leaves out has its default: that is no failure, unless the page is about just that, and keeps no order
 * from going out but for want of the price above it.
 */
export function judgeSparseDay(
  outcome: Outcome,
  good: Outcome,
  orders: readonly string[],
  isSubject: boolean,
): string[] {
  const isOrdered = orders.some((order) => outcome.requests.includes(order));
  const price = isOrdered && good.texts.find((text) => amount.test(text) && !outcome.texts.includes(text));
  return [
    ...judgeAnyDay(outcome),
    ...(outcome.showsFailure && !isSubject ? [`takes it for a failure (\`isAbout\`?): ${quoted(outcome)}`] : []),
    ...(price ? [`orders without the price "${price}" (\`canDoWithout\`?)`] : []),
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
