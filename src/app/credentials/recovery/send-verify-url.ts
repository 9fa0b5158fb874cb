import { inject, signal } from '@angular/core';
import { isUnanswered } from '@app/shell/http/refusal';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { CredentialProvider } from '../credential/credential.provider';
import { ReceiverCmsModel } from './receiver.cms-model';
import { injectRecoveryFlow } from './recovery-flow';

/** What the customer can do with a contact: have the code sent there, or go on to where it is typed. */
export function injectSendVerifyUrl(cms: ReceiverCmsModel) {
  const flow = injectRecoveryFlow();
  const alerts = inject(AlertProvider);
  const credentials = inject(CredentialProvider);
  const document = flow.take(SharedNavParamKey.documentNewPassword);
  const isSending = signal(false);

  const notify = (title: string, message: string, button: string, cssClass: string) => {
    const close = () => undefined;
    alerts.presentNotification(title, close, message, close, button, true, `${cssClass} custom-cancel-chanel`);
  };
  const notifyFailure = (title = cms.literalTituloKo, message = cms.literalMenssageKo) =>
    notify(title, message, cms.literalCerrar, 'clean-alert-notification-error');

  return {
    isSending: isSending.asReadonly(),

    getContacts: () => credentials.getData(document),

    async sendUrl(receiver: string): Promise<void> {
      if (isSending()) return;
      isSending.set(true);
      try {
        await credentials.tokenManager(receiver, document);
        if (flow.isLeft()) return;
        notify(cms.literalTituloOk, cms.literalMenssageOk, cms.literalAceptar, 'clean-alert-notification');
        void flow.returnAfterAlert();
      } catch (failure) {
        if (flow.isLeft()) return;
        if (isUnanswered(failure)) notifyFailure('No hemos podido confirmarlo', 'Mira si te ha llegado el código.');
        else notifyFailure();
      } finally {
        isSending.set(false);
      }
    },

    /** The next screen sends the code itself. */
    async goToCode(receiver: string, eventLabel: string): Promise<void> {
      const data = [
        give(SharedNavParamKey.emailMsisdnPassword, receiver),
        give(SharedNavParamKey.documentNewPassword, document),
      ];
      if (await flow.open(cms.urlLinkTokenPassword, ...data)) flow.sendEvent(eventLabel);
      else if (!flow.isLeft()) notifyFailure();
    },
  };
}
