/*
 * Shows the consent from two layers: the value confirmed by the backend or by a save, and over it
 * the choice not yet saved. Saving sends the choice through the provider. Success moves it down
 * into the confirmed layer, and a refusal drops it, so the screen falls back to what was
 * confirmed.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectChange } from '@app/shell/change/change';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { CleanHtmlPipe } from '@app/shell/format/clean-html.pipe';
import { isUnanswered } from '@app/shell/http/refusal';
import { MoreInfoLinkComponent } from '../consents/more-info-link.component';
import { YesNoComponent } from '../consents/yes-no.component';
import { WhatsappConsentCmsModel } from './whatsapp-consent.cms-model';
import { WhatsappConsentProvider } from './whatsapp-consent.provider';

/** The consent to be contacted through WhatsApp: yes or no while it is pending, a switch afterwards. */
@Component({
  selector: 'whatsapp-consent',
  imports: [
    BlockFrameComponent,
    CleanHtmlPipe,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    MoreInfoLinkComponent,
    SwitchComponent,
    YesNoComponent,
  ],
  templateUrl: './whatsapp-consent.component.html',
  styleUrls: ['../consents/consent-screen.css', '../consents/consent-row.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WhatsappConsentComponent {
  protected readonly cms = injectCmsModule(new WhatsappConsentCmsModel());
  protected readonly openLink = injectOpenLink();
  protected readonly change = injectChange();
  private readonly whatsapp = inject(WhatsappConsentProvider);

  protected readonly data = blockData(() => this.whatsapp.getConsent());
  /**
   * Follows the loaded data but can be written too, so a successful save shows without loading
   * again. A new load overwrites it.
   */
  private readonly confirmed = linkedSignal(() => this.data.value()?.isGiven);
  /** Chosen and not yet saved. */
  protected readonly chosen = signal<boolean | undefined>(undefined);
  /**
   * A chosen "no" has to win, which is why only a missing choice falls through: with confirmed
   * true, chosen false gives false and chosen undefined gives true.
   */
  protected readonly shown = computed(() => this.chosen() ?? this.confirmed());

  protected save(): void {
    const { cms } = this;
    // Kept for the whole change, so what is confirmed afterwards is the value that was sent, even
    // if the choice has moved on.
    const value = this.chosen();
    // Only undefined means that there is nothing to save; false is an answer and goes on.
    if (value === undefined) return;
    void this.change.run({
      send: () => this.whatsapp.updateConsentWhatsapp(value),
      waitText: cms.literalSpinner,
      // Confirmed is set before the choice is cleared, so the shown value has no moment at which
      // it falls back to the old one.
      onDone: () => {
        this.confirmed.set(value);
        this.chosen.set(undefined);
      },
      done: { title: cms.literalTitleAlertOk, message: cms.literalMessageAlertOk },
      failed: (_code, failure) => {
        // Without an answer the choice may hold already, and waits to be saved again.
        if (!isUnanswered(failure)) this.chosen.set(undefined);
        return { title: cms.literalTitleAlertKo, message: cms.literalMessageAlertKo };
      },
    });
  }
}
