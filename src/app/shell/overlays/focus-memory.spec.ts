import { TestBed } from '@angular/core/testing';
import { FocusMemory } from './focus-memory';

it('the focus returns to the button that was tapped, also where a browser gave it none', () => {
  document.body.innerHTML = '<div class="ion-page"><input /><button></button></div>';
  const [field, button] = document.querySelectorAll<HTMLElement>('input, button');
  const memory = TestBed.inject(FocusMemory);
  field.focus();
  button.click();
  field.blur();
  memory.restore();
  expect(document.activeElement).toBe(button);
  document.body.replaceChildren();
});
