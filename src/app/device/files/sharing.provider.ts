/*
 * Passes a message and its link to a social network's app or to the share sheet. `share` picks the
 * way and throws on failure; `selectedSocialNetwork` decides what the customer sees: nothing after
 * success or a change of mind, otherwise an alert. Its promise resolves in these cases alike, so
 * callers cannot tell them apart.
 */
import { Injectable, inject } from '@angular/core';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { PublishedPlugins } from '../published-plugins';

/**
 * Callers pass these values as plain text, and upper and lower case count: 'Whatsapp' goes to the
 * app, 'WhatsApp' to the share sheet.
 */
enum SocialNetwork {
  TWITTER = 'Twitter',
  FACEBOOK = 'Facebook',
  INSTAGRAM = 'Instagram',
  WHATSAPP = 'Whatsapp',
}

type Callback = (answer?: unknown) => void;
type ShareLink = (message: string, image: null, url: string, success: Callback, failure: Callback) => void;

/** The social-sharing plugin, which the phone's shell puts on the window; it is no module of ours. */
interface SocialSharing {
  shareViaTwitter: ShareLink;
  shareViaFacebook: ShareLink;
  shareViaWhatsApp: ShareLink;
  shareViaInstagram(message: string, image: null, success: Callback, failure: Callback): void;
}

declare global {
  interface Window {
    plugins?: { socialsharing?: SocialSharing };
  }
}

/**
 * As text an Error carries its name and its message, so 'AbortError' is recognised by the name and
 * 'Share canceled' by the message.
 */
const isCancelled = (error: unknown) => /cancel|abort/i.test(String(error));

/** Shares a link through one network's own app, or lets the customer choose in the phone's share sheet. */
@Injectable({ providedIn: 'root' })
export class SharingProvider {
  private readonly plugins = inject(PublishedPlugins);
  private readonly alerts = inject(AlertProvider);

  async selectedSocialNetwork(network: string, url: string, message: string): Promise<void> {
    try {
      await this.share(network, url, message);
    } catch (error) {
      if (isCancelled(error)) return;
      this.alerts.presentInfoBrivonaStyle('Advertencia', 'No dispone de la aplicación requerida instalada');
    }
  }

  private async share(network: string, url: string, message: string): Promise<void> {
    if (!Object.values<string>(SocialNetwork).includes(network)) {
      const { Share } = await this.plugins.share();
      await Share.share({ text: message, url });
      return;
    }
    const social = window.plugins?.socialsharing;
    if (!social) throw new Error('no social-sharing plugin');
    // Turns the plugin's callbacks into a promise, so its failure reaches the same catch as other
    // errors. After the check above only Instagram is left for the last branch; a network added to
    // the enum needs a branch of its own, or it would end up there.
    await new Promise<unknown>((success, failure) => {
      if (network === SocialNetwork.TWITTER) social.shareViaTwitter(message, null, url, success, failure);
      else if (network === SocialNetwork.FACEBOOK) social.shareViaFacebook(message, null, url, success, failure);
      else if (network === SocialNetwork.WHATSAPP) social.shareViaWhatsApp(message, null, url, success, failure);
      else social.shareViaInstagram(message, null, success, failure);
    });
  }
}
