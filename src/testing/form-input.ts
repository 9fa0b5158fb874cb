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
  field.dispatchEvent(new Event('input'));
  await fixture.whenStable();
}
