import { readText } from '../render-block';

type Field = HTMLInputElement | HTMLSelectElement | HTMLTextAreaElement;
/** What each field, tick, radio, switch and select holds, by the words beside it. */
export type Choices = Map<string, string>;

const fieldsIn = (screen: HTMLElement) => [...screen.querySelectorAll<Field>('input, select, textarea')];
const isBox = (field: Field): field is HTMLInputElement => /checkbox|radio/.test(field.type);

function contentOf(field: Field): string {
  if (isBox(field)) return field.checked ? 'on' : 'off';
  return field instanceof HTMLSelectElement ? readText(field.selectedOptions[0] ?? field) : field.value;
}

/** The control that sends a change is none: it shows what becomes of it. */
export function readChoices(screen: HTMLElement, sender?: HTMLElement | null): Choices {
  const choices: Choices = new Map();
  for (const field of fieldsIn(screen)) {
    let name = field.getAttribute('aria-label') ?? [...(field.labels ?? [])].map(readText).join(' ');
    while (choices.has(name)) name += '’';
    choices.set(name, field === sender ? '' : contentOf(field));
  }
  return choices;
}

/** What the customer would have to choose or type again. An empty field may have been filled in meanwhile. */
export function findLost(before: Choices, screen: HTMLElement): string[] {
  const after = readChoices(screen);
  return [...before].filter(([name, held]) => held && after.get(name) !== held).map(([name]) => name);
}

/** Chooses and types wherever the customer can: what stands there by itself would also come back by itself. */
export function chooseAnew(screen: HTMLElement): void {
  const type = (field: Field, text: string, event: string) => {
    field.value = text;
    field.dispatchEvent(new Event(event, { bubbles: true }));
  };
  for (const field of fieldsIn(screen)) {
    if (!field.isConnected || field.matches(':disabled, [readonly], [type=file]')) continue;
    if (field instanceof HTMLSelectElement) {
      const other = [...field.options].reverse().find(({ disabled, selected }) => !disabled && !selected);
      if (other) type(field, other.value, 'change');
    } else if (!isBox(field)) {
      if (!field.value) type(field, '1', 'input');
    } else if (field.type === 'checkbox' || !field.checked) field.click();
  }
}
