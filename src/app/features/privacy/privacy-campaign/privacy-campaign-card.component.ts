/*
 * Shows a privacy campaign as a pop-up in one of two forms and reports the customer's answer
 * through a callback. The first form can be accepted or crossed away; the repeated one shows other
 * texts, can also be rejected, and reports being crossed away. An answer closes the card before
 * the callback runs. Escape closes it without any report, and asking for more information gives no
 * answer either.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { CmsLinkType } from '@app/cms/models/cms-link.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { NoticeCardComponent } from '@app/shell/overlays/notice-card.component';
import { injectOpenLinkBeneath } from '@app/signin/session/link-beneath';
import { PrivacyCampaignCmsModel } from './privacy-campaign.cms-model';

/**
 * Reject and Close come from the repeated form alone; Accept can come from both.
 */
export type CampaignAction = 'Accept' | 'Reject' | 'Close';

/** The pop-up. Only its buttons answer: whatever else closes it says nothing. */
@Component({
  selector: 'privacy-campaign-card',
  imports: [ModuleBodyHtmlComponent, ModuleImageComponent, NoticeCardComponent],
  template: `
    @let texts = cms();
    <notice-card [id]="id()" [title]="texts.alertTitle_16" (crossed)="onCross()">
      @if (asksAgain()) {
        <module-body-html class="soft" [htmlBody]="texts.text1_16" />
        <module-body-html class="soft" [htmlBody]="texts.text2_16" />
      } @else {
        <div class="intro">
          <module-image [src]="texts.urlImg.url" [alternativeText]="texts.urlImg.alternativeText" />
          <module-body-html class="soft" [htmlBody]="texts.text1" />
        </div>
      }
      @if (texts.infoButtonLiteral) {
        <button class="text-link" type="button" (click)="displayMoreInfo()">{{ texts.infoButtonLiteral }}</button>
      }
      @if (asksAgain()) {
        <module-image [src]="texts.urlImage16.url" [alternativeText]="texts.urlImage16.alternativeText" />
      }
      <div class="answers">
        @if (asksAgain()) {
          <button class="button secondary" type="button" (click)="answer('Reject')">Rechazar</button>
        }
        <button class="button" type="button" (click)="answer('Accept')">{{ texts.aceptButtonLiteral }}</button>
      </div>
    </notice-card>
  `,
  styles: `
    .intro {
      display: grid;
      gap: var(--space-m);
    }

    .intro > module-image {
      width: 64px;
    }

    .text-link {
      align-self: start;
      margin-block: calc(-1 * var(--space-s));
      padding: 0;
    }

    .answers {
      display: flex;
      gap: var(--space-s);
    }
  `,
  host: { '(document:keydown.escape)': 'onEscape($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyCampaignCardComponent {
  readonly id = input.required<string>();
  readonly cms = input.required<PrivacyCampaignCmsModel>();
  /**
   * Decides between the two forms: texts, images, the button to reject, what the cross reports and
   * where the further information appears.
   */
  readonly asksAgain = input.required<boolean>();
  /**
   * Runs when the card has already been told to close, so it can open something else without the
   * card on top.
   */
  readonly onAnswer = input.required<(action: CampaignAction) => void>();
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly modals = inject(ModalProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly openLinkBeneath = injectOpenLinkBeneath();

  protected answer(action: CampaignAction): void {
    this.modals.closeModalById(this.id());
    this.onAnswer()(action);
  }

  protected onCross(): void {
    // In the first form the cross reports nothing, so whoever opened the card can't take it for a
    // decision.
    if (this.asksAgain()) this.answer('Close');
  }

  /** A modal that ignores a tap outside ignores Escape too. The key is the card's only while it has the focus. */
  protected onEscape({ target }: Event): void {
    // The target must lie in the same ion-modal as this card, so Escape pressed in an alert above
    // it leaves the card open. Outside an ion-modal nothing happens.
    if (this.element.closest('ion-modal')?.contains(target as Node)) this.modals.closeModalById(this.id());
  }

  protected displayMoreInfo(): void {
    const { text_title_privacity_16: title, text_privacity_16: message, moreInfoLink } = this.cms();
    // The repeated form has its explanation in its own texts and tells it in an alert, with the
    // card still open beneath, so the customer can answer afterwards.
    if (this.asksAgain()) return void this.alerts.tell({ title, message, button: 'Cerrar' });
    // An internal link opens within the app, where the card would cover the page, so the card goes
    // first. For other types of link it stays open.
    if (moreInfoLink.type === CmsLinkType.INTERNAL) this.modals.closeModalById(this.id());
    this.openLinkBeneath(moreInfoLink);
  }
}
