import { Provider } from '@angular/core';
import type { AlertOptions } from '@ionic/angular';
import { AlertController } from '@ionic/angular/alert-controller';

/** A spec may hold an alert's entrance: the framework's can be tapped before it has ended. */
export const comingIn: { done?: Promise<void> } = {};

/** Builds alerts out of plain elements, closed by their buttons as the framework's are. */
export const plainAlerts: Provider = {
  provide: AlertController,
  useValue: {
    create: async ({ header, inputs = [], buttons = [] }: AlertOptions) => {
      const alert = document.createElement('ion-alert');
      const dismissed = new Promise<void>((resolve) =>
        Object.assign(alert, {
          present: async () => {
            document.body.append(alert);
            await comingIn.done;
          },
          dismiss: async () => {
            alert.remove();
            resolve();
          },
        }),
      );
      Object.assign(alert, { onDidDismiss: () => dismissed });
      alert.innerHTML = `<h2>${header}</h2><p class="alert-message"></p>`;
      for (const { id, type, checked, label, handler } of inputs) {
        const input = Object.assign(document.createElement('input'), { id, type, checked });
        input.onclick = () => handler?.({ type: 'radio', label } as never);
        alert.append(input);
      }
      for (const button of buttons) {
        if (typeof button === 'string') continue;
        const element = document.createElement('button');
        element.textContent = button.text || 'cross';
        element.className = String(button.cssClass);
        element.onclick = () => {
          void button.handler?.(undefined);
          void alert.dismiss();
        };
        alert.append(element);
      }
      return alert;
    },
  },
};
