import { ChangeDetectionStrategy, Component, ElementRef, inject, signal } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { FeedBackRequest } from '@app/domain/interactions/interaction-request.model';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { DeeplinkProvider } from '@app/shell/deep-links/deeplink.provider';
import { AccordingComponent } from './according.component';
import { FeedBackStorageProvider } from './feed-back-storage.provider';
import { FeedBackCmsModel } from './feed-back.cms-model';
import { FollowUp } from './follow-up';
import { NotAccordingComponent } from './not-according.component';

type FeedBackState = 'INIT' | 'ACCORDING' | 'NOT_ACCORDING' | 'END';

/**
 * Asks whether the page has helped. The first answer creates an interaction and the second step completes it. The
 * customer is doing us a favour: no spinner covers the page, and they are thanked whatever becomes of the posts.
 */
@Component({
  selector: 'feed-back',
  imports: [AccordingComponent, ModuleBodyHtmlComponent, NotAccordingComponent],
  template: `
    @if (state()) {
      <fieldset class="card stack" aria-label="Tu opinión" [disabled]="isSending()">
        @switch (state()) {
          @case ('INIT') {
            <div class="head">
              @if (cms.imageTitle.url) {
                <img [src]="cms.imageTitle.url" alt="" />
              }
              <module-body-html class="question" [htmlBody]="cms.textTitle" />
            </div>
            <div class="buttons">
              <button
                class="button secondary"
                type="button"
                (click)="begin(cms.literalOptionNotAccordingReason, 'NOT_ACCORDING')"
              >
                {{ cms.textButtonNotAccording }}
              </button>
              <button class="button" type="button" (click)="begin(cms.literalOptionAccordingReason, 'ACCORDING')">
                {{ cms.textButtonAccording }}
              </button>
            </div>
          }
          @case ('ACCORDING') {
            <according [cms]="cms" (according)="complete($event)" (skipped)="show('END')" />
          }
          @case ('NOT_ACCORDING') {
            <not-according [cms]="cms" (notAccording)="complete($event)" (skipped)="show('END')" />
          }
          @default {
            <div>
              <h2>{{ cms.textTitleEndFeedBack }}</h2>
              <module-body-html class="soft" [htmlBody]="cms.textParagraphEndFeedBack" />
            </div>
          }
        }
        @if (isSending()) {
          <p class="soft" role="status">{{ cms.textLoading }}</p>
        }
      </fieldset>
    }
  `,
  styleUrl: './feed-back.css',
  styles: `
    :host {
      display: block;
      border-radius: var(--radius-l);
    }
  `,
  host: { tabindex: '-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedBackComponent {
  protected readonly cms = injectCmsModule(new FeedBackCmsModel());
  /** None until it is known whether the page was rated before. */
  protected readonly state = signal<FeedBackState | undefined>(undefined);
  protected readonly isSending = signal(false);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly pageIdActive = injectPage().pageId();
  private readonly interactions = inject(InteractionProvider);
  private readonly storage = inject(FeedBackStorageProvider);
  private readonly deeplinks = inject(DeeplinkProvider);
  private request: FeedBackRequest = { reason: '', wzqReasonSubdetail: '' };

  constructor() {
    void this.storage.hasStorage(this.pageIdActive).then((isRated) => this.state.set(isRated ? 'END' : 'INIT'));
  }

  protected begin(reason: string, next: FeedBackState): Promise<void> {
    return this.send({ reason, wzqReasonSubdetail: this.deeplinks.getCurrentRelativePath() }, next);
  }

  protected complete(followUp: FollowUp): Promise<void> {
    return this.send({ ...this.request, ...followUp }, 'END');
  }

  protected show(state: FeedBackState): void {
    this.holdFocus();
    this.state.set(state);
  }

  private async send(request: FeedBackRequest, next: FeedBackState): Promise<void> {
    if (this.isSending()) return;
    this.holdFocus();
    this.isSending.set(true);
    const answer = await this.interactions.postDataFeedBack(request).catch(() => undefined);
    this.request = { ...request, id: answer?.createdId };
    if (this.request.id) void this.storage.saveStorage(this.pageIdActive);
    this.isSending.set(false);
    this.state.set(next);
  }

  /** The button that was pressed is about to go, and the focus would go with it. */
  private holdFocus(): void {
    this.element.focus({ preventScroll: true });
  }
}
