import { element } from './element';
import type { PhoneOwner } from './owner';
import { permissionList } from './permission-list';
import type { Phone } from './phone';
import { ROUTER_QR_TEXT } from './router/home-router';

const styles = `
  :host { position: fixed; z-index: 2147483000; font: 15px/1.4 system-ui, 'DejaVu Sans', sans-serif; color: #1d1d1f }
  dialog { box-sizing: border-box; width: min(320px, 86vw); max-height: 86vh; padding: 22px; border: 0; border-radius: 24px;
    background: #f4f4f6; color: inherit; box-shadow: 0 12px 48px #0006 }
  dialog.wide { width: 94vw; height: 88vh }
  dialog::backdrop { background: #0007 }
  h2 { margin: 0 0 10px; font-size: 17px; line-height: 1.3 }
  p { margin: 0 0 14px; overflow-wrap: anywhere; white-space: pre-line }
  textarea { box-sizing: border-box; width: 100%; margin-bottom: 14px; font: 13px monospace }
  iframe { width: 100%; height: calc(100% - 90px); border: 0; background: #fff }
  menu { display: flex; gap: 8px; justify-content: flex-end; margin: 0; padding: 0 }
  button { min-height: 44px; padding: 0 16px; border: 0; border-radius: 22px; background: #dfe3ea; color: inherit; font: inherit; cursor: pointer }
  menu button:last-child { background: #1f4fa3; color: #fff }
  label { display: flex; justify-content: space-between; align-items: center; min-height: 40px }
  .message { position: fixed; inset: 12px 12px auto; display: block; width: calc(100vw - 24px); height: auto; padding: 12px 16px;
    border-radius: 18px; background: #fffffff2; box-shadow: 0 6px 28px #0005; text-align: left }
  .message b { display: block }`;

/** The person at the screen holds the phone: its own dialogs appear above the app. */
export class Person implements PhoneOwner {
  private screen?: ShadowRoot;
  private busy?: HTMLDialogElement;

  constructor(private readonly phone: Phone) {}

  allows(question: string): Promise<boolean> {
    return this.ask(question, [], { 'No permitir': false, Permitir: true });
  }

  async scans(): Promise<string | undefined> {
    const code = Object.assign(element('textarea'), { value: ROUTER_QR_TEXT, rows: 3 });
    code.setAttribute('aria-label', 'Texto del código');
    const scanned = await this.ask('Código delante de la cámara', [code], { Cancelar: false, Escanear: true });
    return scanned ? code.value : undefined;
  }

  shares(where: string, text: string): Promise<boolean> {
    return this.ask(where, [element('p', text)], { Cancelar: false, Enviar: true });
  }

  reads(title: string, text: string): Promise<void> {
    return this.ask(title, [element('p', text)], { Aceptar: undefined });
  }

  async looksAt(fileName: string, file: Blob): Promise<void> {
    const viewer = Object.assign(element('iframe'), { src: URL.createObjectURL(file), title: fileName });
    await this.ask(fileName, [viewer], { Cerrar: undefined }, 'wide');
    URL.revokeObjectURL(viewer.src);
  }

  opensSettings(): void {
    this.phone.pause();
    void this.ask('Ajustes de Mi Brivona', [permissionList(this.phone)], { Volver: undefined }).then(() =>
      this.phone.resume(),
    );
  }

  isNotified(title: string, text: string, tapped: () => void): void {
    const message = element('button');
    message.className = 'message';
    message.append(element('b', title), text);
    message.onclick = () => {
      message.remove();
      tapped();
    };
    this.show(message);
    setTimeout(() => message.remove(), 8000);
  }

  waits(text: string): void {
    this.busy = element('dialog', text);
    this.show(this.busy).showModal();
  }

  stopsWaiting(): void {
    this.busy?.remove();
  }

  leaves(): void {
    void this.ask('La aplicación está cerrada', [], { Abrir: undefined }).then(() => this.phone.restart());
  }

  /** The first choice is also that of the Escape key. */
  private ask<T>(title: string, content: HTMLElement[], choices: Record<string, T>, look = ''): Promise<T> {
    const dialog = this.show(element('dialog'));
    const menu = element('menu');
    dialog.className = look;
    dialog.append(element('h2', title), ...content, menu);
    return new Promise((resolve) => {
      const choose = (choice: T) => {
        dialog.remove();
        resolve(choice);
      };
      for (const [label, choice] of Object.entries(choices)) {
        const button = element('button', label);
        button.onclick = () => choose(choice);
        menu.append(button);
      }
      dialog.oncancel = () => choose(Object.values(choices)[0]);
      dialog.showModal();
    });
  }

  private show<E extends HTMLElement>(what: E): E {
    if (!this.screen) {
      const host = document.body.appendChild(element('div'));
      this.screen = host.attachShadow({ mode: 'open' });
      this.screen.append(element('style', styles));
    }
    this.screen.append(what);
    return what;
  }
}
