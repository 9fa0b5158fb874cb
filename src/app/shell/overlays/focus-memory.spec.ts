import { TestBed } from '@angular/core/testing';
import { FocusMemory } from './focus-memory';

it.each([
  ['the button that was tapped, also where a browser gave it none', 'button', ['blur', 'tap']],
  ['the field from which the Enter key has sent a form', 'input', ['tap', 'blur']],
])('the focus returns to %s', (_, place, steps) => {
  document.body.innerHTML = '<div class="ion-page"><input /><button></button></div>';
  const [field, button] = document.querySelectorAll<HTMLElement>('input, button');
  const memory = TestBed.inject(FocusMemory);
  field.focus();
  for (const step of steps) {
    if (step === 'tap') button.click();
    else field.blur();
  }
  memory.restore();
  expect(document.activeElement).toBe(document.querySelector(place));
  document.body.replaceChildren();
});

it('the focus waits for a control that rests, and goes to the heading if it is gone', async () => {
  document.body.innerHTML = '<div class="ion-page"><h1></h1><button></button></div>';
  const button = document.querySelector('button')!;
  const memory = TestBed.inject(FocusMemory);
  button.focus();
  button.click();
  button.disabled = true;
  button.blur();
  memory.restore();
  button.disabled = false;
  await vi.waitFor(() => expect(document.activeElement).toBe(button));
  button.remove();
  memory.restore();
  await vi.waitFor(() => expect(document.activeElement).toBe(document.querySelector('h1')));
  document.body.replaceChildren();
});

it('the focus stays where the customer has gone while a control rests', async () => {
  document.body.innerHTML = '<div class="ion-page"><button></button></div><nav><button></button></nav>';
  const [button, elsewhere] = document.querySelectorAll('button');
  const memory = TestBed.inject(FocusMemory);
  button.focus();
  button.disabled = true;
  button.blur();
  memory.restore();
  elsewhere.focus();
  button.disabled = false;
  await Promise.resolve();
  expect(document.activeElement).toBe(elsewhere);
  document.body.replaceChildren();
});

it('the focus stays in a chat that a tag manager has put beside the app', () => {
  document.body.innerHTML = '<ion-app><div class="ion-page"><button></button></div></ion-app><input />';
  const [button, chat] = document.querySelectorAll<HTMLElement>('button, input');
  const memory = TestBed.inject(FocusMemory);
  for (const place of [button, chat]) place.focus();
  memory.restore();
  expect(document.activeElement).toBe(chat);
  document.body.replaceChildren();
});

it.each([
  ['<button></button>', 'Enter', false],
  ['<button></button>', ' ', false],
  ['<input />', 'Enter', false],
  ['<input />', ' ', true],
])('%s beneath a notice hears "%s" that was meant for the notice: %s', async (control, key, isHeard) => {
  document.body.innerHTML = `<div class="ion-page">${control}</div><button></button>`;
  const [place, notice] = document.querySelectorAll('.ion-page > *, body > button');
  const memory = TestBed.inject(FocusMemory);
  const heard = vi.fn();
  place.addEventListener('keydown', heard);
  const press = (target: Element, repeat = false) =>
    target.dispatchEvent(new KeyboardEvent('keydown', { key, repeat, bubbles: true, cancelable: true }));
  press(notice);
  expect(press(place, true)).toBe(isHeard);
  memory.returnAfter(Promise.resolve());
  await Promise.resolve();
  expect(press(place)).toBe(isHeard);
  expect(heard).toHaveBeenCalledTimes(isHeard ? 2 : 0);
  place.dispatchEvent(new KeyboardEvent('keydown', { key: 'Tab', bubbles: true }));
  expect(press(place)).toBe(true);
  document.body.replaceChildren();
});

it.each([
  [
    'a modal that leaves takes no press',
    '<ion-modal style="pointer-events: none"><button></button></ion-modal>',
    false,
  ],
  [
    'a page that leaves takes no press',
    '<div class="ion-page" style="pointer-events: none"><button></button></div>',
    false,
  ],
  [
    'a page that is on its way in takes a press',
    '<main class="ion-page" style="pointer-events: none"><button></button></main>',
    true,
  ],
  [
    'a pop-up that lets taps through takes a press',
    '<ion-alert style="pointer-events: none"><button></button></ion-alert>',
    true,
  ],
])('%s', (_, overlay, isTaken) => {
  document.body.innerHTML = overlay;
  TestBed.inject(FocusMemory);
  document.querySelector('div.ion-page')?.dispatchEvent(new Event('ionViewDidEnter'));
  const press = new KeyboardEvent('keydown', { key: 'Enter', bubbles: true, cancelable: true });
  expect(document.querySelector('button')!.dispatchEvent(press)).toBe(isTaken);
  document.body.replaceChildren();
});

it('only what lies beneath an alert is out of reach', () => {
  document.body.innerHTML =
    '<ion-modal></ion-modal><ion-alert></ion-alert><ion-modal></ion-modal><ion-alert></ion-alert>';
  const [lower, upper] = document.querySelectorAll<HTMLElement>('ion-modal');
  const [first, second] = document.querySelectorAll<HTMLElement & { presented?: boolean }>('ion-alert');
  TestBed.inject(FocusMemory);
  const coveredAfter = (alert: typeof first, presented: boolean) => {
    alert.presented = presented;
    document.dispatchEvent(new Event(presented ? 'ionAlertWillPresent' : 'ionAlertWillDismiss'));
    return [lower.inert, upper.inert];
  };
  expect(coveredAfter(first, true)).toEqual([true, false]);
  expect(coveredAfter(second, true)).toEqual([true, true]);
  expect(coveredAfter(second, false)).toEqual([true, false]);
  expect(coveredAfter(first, false)).toEqual([false, false]);
  // On an iPhone what lies beneath a pop-up stays in use.
  second.className = 'custom-nba-info';
  expect(coveredAfter(second, true)).toEqual([false, false]);
  document.body.replaceChildren();
});
