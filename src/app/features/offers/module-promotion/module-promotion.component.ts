import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectReturn } from '@app/cms/navigation/page-exit';
import { InteractionRequestModel } from '@app/domain/interactions/interaction-request.model';
import { CUSTOMER_CONTACT, injectLineContacts } from '@app/domain/interactions/line-contacts';
import { ModulePromotionCmsModel } from './module-promotion.cms-model';

const ACCEPTS = 'Acepta';

/** An editors' promotion for the active line, to accept here or to reject on a page of its own. */
@Component({
  selector: 'module-promotion',
  imports: [BlockFrameComponent, ModuleBodyHtmlComponent, ModuleImageComponent, ModuleTitleComponent],
  template: `
    <app-block-frame keepsRoom [data]="isPromotionAccepted">
      <section class="card stack" [attr.aria-label]="cms.literalTitlePromotion || null">
        <module-title [title]="cms.literalTitlePromotion" />
        <module-image
          class="wide"
          [src]="cms.promotionalImage.url"
          [alternativeText]="cms.promotionalImage.alternativeText"
        />
        @if (isPromotionAccepted.value()) {
          <module-body-html [htmlBody]="cms.literalPromotionAccepted" />
        } @else {
          <module-body-html [htmlBody]="cms.htmlBody" />
          <div class="answers">
            <button
              class="button secondary"
              type="button"
              [disabled]="contacts.locked()"
              (click)="openLink(cms.linkToRejectPromotion)"
            >
              {{ cms.literalButtonRejectOffer }}
            </button>
            <button class="button" type="button" [disabled]="contacts.locked()" (click)="acceptOffer()">
              {{ cms.literalButtonAcceptOffer }}
            </button>
          </div>
        }
      </section>
    </app-block-frame>
  `,
  styles: `
    .answers {
      display: flex;
      gap: 10px;
    }

    .button {
      padding-inline: var(--space-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class modulePromotionComponent {
  protected readonly cms = injectCmsModule(new ModulePromotionCmsModel());
  protected readonly contacts = injectLineContacts();
  protected readonly openLink = injectOpenLink();
  private readonly returnHome = injectReturn();

  protected readonly isPromotionAccepted = blockData(
    async () => (await this.contacts.read()).getInteractionByReason(ACCEPTS).length > 0,
    { onEntry: true },
  );

  protected async acceptOffer(): Promise<void> {
    const { cms } = this;
    const isDone = await this.contacts.send({
      request: new InteractionRequestModel({ name: CUSTOMER_CONTACT, reason: ACCEPTS }),
      waitText: cms.literalLoading,
      onDone: () => this.isPromotionAccepted.reload(),
      done: { title: cms.literalOkMicroTitle, message: cms.literalOkMicro },
      failed: { title: cms.literalErrorMicroTitle, message: cms.literalErrorMicro },
    });
    if (isDone) await this.returnHome();
  }
}
