import { ChangeDetectionStrategy, Component, computed, inject, input, output } from '@angular/core';
import { Outbox } from '../conversation/outbox';
import { ChatbotCmsModel } from './chatbot.cms-model';

/** Where the customer writes. Enter sends; with Shift it begins a new line. */
@Component({
  selector: 'chat-input',
  template: `
    <textarea
      #field
      rows="2"
      aria-label="Tu mensaje"
      enterkeyhint="send"
      data-kept
      [value]="textAtStart"
      [placeholder]="cms().literalPlaceholder"
      [attr.maxlength]="cms().limiteCaracteres || null"
      (input)="inputUserMessage.set(field.value)"
      (keydown.enter)="onEnter($event, field)"
    ></textarea>
    <small class="soft">{{ inputUserMessage().length }}/{{ cms().limiteCaracteres }}</small>
    <!-- The field keeps the focus, and so the keyboard stays up. -->
    <button type="button" aria-label="Enviar" (mousedown)="$event.preventDefault()" (click)="send(field)">
      @if (icon()) {
        <img alt="ico" [src]="icon()" />
      } @else {
        Enviar
      }
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-s);
      padding: var(--space-s) var(--space-m) calc(var(--space-s) + var(--ion-safe-area-bottom, 0px));
      background: var(--card);
      box-shadow: 0 -2px 12px rgb(36 35 71 / 8%);
    }

    :host([hidden]) {
      display: none;
    }

    textarea {
      min-width: 0;
      flex: 1;
      max-height: 6lh;
      padding: 11px 12px;
      border: 1px solid var(--field-line);
      border-radius: var(--radius-m);
      outline-offset: -1px;
      outline-width: 2px;
      background: var(--card);
      color: var(--ink);
      font: var(--text-typed) / 1.3 var(--ion-font-family);
      field-sizing: content;
      resize: none;
    }

    textarea::placeholder {
      color: var(--ink-soft);
    }

    small {
      min-width: 7ch;
      font-size: var(--text-xs);
      font-variant-numeric: tabular-nums;
      text-align: center;
    }

    /* With large letters the count stands below. */
    @container page (width < 18rem) {
      :host {
        flex-wrap: wrap;
      }

      small {
        width: 100%;
        order: 1;
        text-align: end;
      }
    }

    button {
      min-width: var(--tap);
      height: var(--tap);
      border-radius: 22px;
    }

    img {
      display: block;
      width: var(--tap);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChatInputComponent {
  readonly cms = input.required<ChatbotCmsModel>();
  readonly sent = output<string>();

  protected readonly inputUserMessage = inject(Outbox).draft;
  protected readonly textAtStart = this.inputUserMessage();
  protected readonly icon = computed(() => (this.inputUserMessage() ? this.cms().iconSendOk : this.cms().iconSend).url);

  protected onEnter(event: Event, field: HTMLTextAreaElement): void {
    // This Enter confirms a word that is still being composed. A phone's "send" does so too, and says that it is Enter.
    if ((event as KeyboardEvent).keyCode === 229) return;
    event.preventDefault();
    this.send(field);
  }

  protected send(field: HTMLTextAreaElement): void {
    const text = field.value.trim();
    if (!text) return;
    field.value = '';
    this.inputUserMessage.set('');
    this.sent.emit(text);
  }
}
