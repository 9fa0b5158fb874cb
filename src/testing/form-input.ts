import { RenderedBlock, readText } from './render-block';

/** Taps, one after the other, the options and tick boxes whose labels hold these words. */
export async function pick({ element, fixture }: RenderedBlock<unknown>, ...names: string[]): Promise<void> {
  for (const name of names) {
    const label = [...element.querySelectorAll('label')].find((one) => readText(one).includes(name));
    if (!label) throw new Error(`no option "${name}" in "${readText(element)}"`);
    label.click();
    await fixture.whenStable();
  }
}

/** Fills the block's first field for text. */
export async function type({ element, fixture }: RenderedBlock<unknown>, text: string): Promise<void> {
  const field = element.querySelector<HTMLInputElement>('textarea, app-field input')!;
  field.value = text;
  field.dispatchEvent(new Event('input', { bubbles: true }));
  await fixture.whenStable();
}

/** Fills fields for text, each found by the words of its label. */
export async function fill({ element, fixture }: RenderedBlock<unknown>, texts: Record<string, string>): Promise<void> {
  for (const [name, text] of Object.entries(texts)) {
    const label = [...element.querySelectorAll('label')].find((one) => readText(one).includes(name));
    const field = label?.control as HTMLInputElement | undefined;
    if (!field) throw new Error(`no field "${name}" in "${readText(element)}"`);
    field.value = text;
    field.dispatchEvent(new Event('input'));
  }
  await fixture.whenStable();
}
