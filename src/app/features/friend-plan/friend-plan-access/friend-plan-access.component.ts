import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { FriendPlanProvider } from '../entries/friend-plan.provider';
import { injectIsListed, injectMember } from '../entries/member';
import { FriendPlanAccessCmsModel } from './friend-plan-access.cms-model';

/** Tells a guest that their invitation waits to be activated. */
@Component({
  selector: 'friend-plan-access',
  imports: [ModuleTitleComponent],
  template: `
    @if (pendingHiring.value()) {
      <section class="card stack">
        <module-title [title]="cms.literalTitel" />
        <p class="soft">{{ cms.literalSubTitel }}</p>
        <button class="button secondary" type="button" (click)="openLink(cms.cmslinkForm)">
          @if (cms.cmsImagenBoton.url) {
            <img alt="" [src]="cms.cmsImagenBoton.url" />
          }
          {{ cms.literalBoton }}
        </button>
      </section>
    }
  `,
  styleUrl: '../entries/icon-buttons.css',
  host: { '[class.holds-back]': 'pendingHiring.state() === "loading"' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendPlanAccessComponent {
  protected readonly cms = injectCmsModule(new FriendPlanAccessCmsModel());
  protected readonly openLink = injectOpenLink();
  private readonly friendPlan = inject(FriendPlanProvider);
  private readonly member = injectMember();
  private readonly isAllowed = injectIsListed(this.cms.listDNI) && !this.cms.hideAccess;

  protected readonly pendingHiring = blockData(async () => this.isAllowed && this.isPending(), {
    rereadAfter: 'lostAnswers',
  });

  constructor() {
    onBusEvent(AppEvents.refreshFriendPlan, () => void this.pendingHiring.restart());
  }

  private async isPending(): Promise<boolean> {
    const guest = await this.friendPlan.getDataCheckIndividual((await this.member()).documentId);
    return guest?.status === this.cms.literalPendingHiring;
  }
}
