import { ErrorHandler, Injector } from '@angular/core';
import { AlertController } from '@ionic/angular/alert-controller';
import DOMPurify from 'dompurify';
import { AlertAction, AlertButton, AlertContent } from './alert-content';

/** Larger letters that an editor wrote into a text break the small frame of an alert. */
const MAX_FONT_SIZE = 16;

/** Builds an alert's element, hidden still. Loaded with the first alert, or when the app is idle. */
export async function drawAlert(injector: Injector, content: AlertContent): Promise<HTMLIonAlertElement> {
  const runOnce = once(injector.get(ErrorHandler));
  const element = await injector.get(AlertController).create({
    header: plainText(content.title),
    message: content.message == null ? undefined : '',
    cssClass: content.cssClass,
    mode: content.look ?? 'ios',
    backdropDismiss: content.enableBackdropDismiss ?? true,
    inputs: content.inputs ?? [],
    buttons: content.buttons.map((button) => ({
      text: button.text ?? '',
      role: button.role,
      cssClass: button.cssClass,
      htmlAttributes: attributes(button),
      handler: () => runOnce(button.handler),
    })),
  });
  writeMessage(element, content, runOnce);
  hideFromKeyboard(element.querySelector('.imageImport'));
  return element;
}

/**
 * A second tap while the alert closes does nothing, and a handler that fails doesn't keep it open.
 * Nothing is returned either: the framework would wait for a promise before it closes the alert.
 */
function once(errors: ErrorHandler): (action?: AlertAction) => void {
  let done = false;
  return (action) => {
    if (done) return;
    done = true;
    try {
      action?.();
    } catch (error) {
      errors.handleError(error);
    }
  };
}

function attributes({ text, name, picture }: AlertButton): Record<string, string> {
  const marks: Record<string, string> = picture ? { 'data-picture': '' } : {};
  if (text?.trim() || !name) return marks;
  // A blank in place of a text asks for the usual word, which the style sheet writes.
  return { ...marks, 'aria-label': name, ...(text === ' ' ? { 'data-label': name } : {}) };
}

function plainText(html: string | undefined): string | undefined {
  if (!html || !/[<&]/.test(html)) return html;
  const { body } = new DOMParser().parseFromString(html.replace(/<br\s*\/?>|<\/p>/gi, ' '), 'text/html');
  return body.textContent.replace(/\s+/g, ' ').trim();
}

/** Written by hand, for the framework's own cleaning drops styles and pictures along with the scripts. */
function writeMessage(element: HTMLElement, content: AlertContent, runOnce: (action?: AlertAction) => void): void {
  const message = element.querySelector<HTMLElement>('.alert-message');
  if (!message || content.message == null) return;
  message.innerHTML = DOMPurify.sanitize(content.message, { ADD_ATTR: ['target'] });
  for (const part of message.querySelectorAll<HTMLElement>('[style*="font-size"]'))
    if (Number(part.style.fontSize.replace(/\D/g, '')) > MAX_FONT_SIZE) part.style.fontSize = `${MAX_FONT_SIZE}px`;
  if (content.messageAction) makeTappable(message, () => runOnce(content.messageAction));
}

function makeTappable(message: HTMLElement, run: () => void): void {
  message.setAttribute('role', 'button');
  message.tabIndex = 0;
  message.addEventListener('click', (event) => {
    // The editor's markup may hold a link of its own, which would open as well.
    event.stopPropagation();
    run();
  });
  message.addEventListener('keydown', (event) => {
    if (event.key !== 'Enter' && event.key !== ' ') return;
    event.preventDefault();
    run();
  });
}

/** A picture that closes the alert when tapped is no stop for the keyboard; the alert has real buttons. */
function hideFromKeyboard(picture: Element | null): void {
  picture?.setAttribute('tabindex', '-1');
  picture?.setAttribute('aria-hidden', 'true');
}
