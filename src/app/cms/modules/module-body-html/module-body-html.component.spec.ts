import { TestBed } from '@angular/core/testing';
import { ModuleBodyHtmlComponent } from './module-body-html.component';

it.each([
  ['.note{color:red}', '.note{color:red}'],
  // These reached the text too before its styles were kept inside, and must go on doing so.
  ['<!-- html > body .note, body p{color:red} -->', ' .note, p{color:red} '],
  [':root{--ours:red}', ':scope{--ours:red}'],
  // This one was for the app around it.
  ['body{color:red}', 'body{color:red}'],
])("keeps an editor's %s inside the text", async (written, kept) => {
  const fixture = TestBed.createComponent(ModuleBodyHtmlComponent);
  fixture.componentRef.setInput('htmlBody', `<style media="all">${written}</style><p class="note">Hola</p>`);
  await fixture.whenStable();
  const element: HTMLElement = fixture.nativeElement;
  expect(element.querySelector('style')?.textContent).toBe(`@scope(module-body-html){${kept}}`);
});
