import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { AmountPipe, readAmount } from '@app/shell/format/amount.pipe';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { DiscountStateComponent } from '../entries/discount-state.component';
import { FriendPlanPeriodModel, FriendPlanStatus } from '../entries/friend-plan.model';
import { FriendPlanProvider } from '../entries/friend-plan.provider';
import { injectMember } from '../entries/member';
import { FriendPlanCmsModel } from './friend-plan.cms-model';

/** The friends that the customer invited, and the discount that each brings, folded by period. */
@Component({
  selector: 'friend-plan',
  imports: [
    AlertWarningNewComponent,
    AmountPipe,
    BlockFrameComponent,
    DiscountStateComponent,
    FoldingCardComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    SafePipe,
  ],
  templateUrl: './friend-plan.component.html',
  styles: `
    /* The wait stands in the section's card. */
    app-block-frame {
      --shadow: none;
    }

    small {
      font-size: var(--text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendPlanComponent {
  protected readonly cms = injectCmsModule(new FriendPlanCmsModel());
  private readonly friendPlan = inject(FriendPlanProvider);
  private readonly member = injectMember();

  protected readonly periods = blockData(() => this.getData(), {
    rereadAfter: 'changes',
    isEmpty: (periods) => !periods.length,
  });
  protected readonly finished = FriendPlanStatus.FINALIZADO;
  /** What stands around the pending amount, for the states that have one. */
  protected readonly pendingTexts = new Map<string, { before: string; after: string }>([
    [FriendPlanStatus.ACTIVO, { before: this.cms.currentDiscountI, after: this.cms.currentDiscountII }],
    [FriendPlanStatus.CANCELADO, { before: this.cms.canceledDiscountI, after: this.cms.canceledDiscountII }],
  ]);

  protected isKnown(amount: string): boolean {
    return !Number.isNaN(readAmount(amount));
  }

  private async getData(): Promise<FriendPlanPeriodModel[]> {
    const answer = await this.friendPlan.getData((await this.member()).documentId);
    return answer.getListIndividualsInvitados(this.cms.promocionalPeriodInvitado);
  }
}
