import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { replaceCmsParams } from '@app/shell/format/texts';
import { DiscountStateComponent } from '../entries/discount-state.component';
import { FriendPlanStatus } from '../entries/friend-plan.model';
import { FriendPlanProvider } from '../entries/friend-plan.provider';
import { injectIsListed, injectMember } from '../entries/member';
import { FriendPlanGuestDiscountCmsModel } from './friend-plan-guest-discount.cms-model';

interface GuestDiscount {
  status: string;
  /** HTML. */
  amountLiteral: string;
  /** HTML. */
  statusLiteral: string;
  statusNew: string;
}

/** An amount that the backend doesn't tell takes its sentence with it. */
const withAmount = (text: string, mark: '$1' | '$2', amount: string): string =>
  amount || !text.includes(mark) ? replaceCmsParams(text, { [mark]: amount.replace('.', ',') }) : '';

/** What the customer gets for having been invited. Nothing for everybody else. */
@Component({
  selector: 'friend-plan-guest-discount',
  imports: [DiscountStateComponent, ModuleBodyHtmlComponent, ModuleTitleComponent],
  template: `
    @if (individualDiscount().length) {
      <section class="card list">
        <module-title [title]="cms.title" />
        <ul class="rows">
          @for (discount of individualDiscount(); track $index) {
            <li
              discount-state
              [status]="discount.status"
              [label]="discount.statusNew"
              [link]="cms.linkMoreInfo"
              [icon]="cms.iconInfo.url"
            >
              <module-body-html [htmlBody]="discount.amountLiteral" />
              <small class="soft">{{ cms.literalConcept }}</small>
              @if (discount.statusLiteral) {
                <module-body-html [htmlBody]="discount.statusLiteral" />
              }
            </li>
          }
        </ul>
      </section>
    }
  `,
  styles: `
    small {
      font-size: var(--text-s);
    }
  `,
  host: { '[class.holds-back]': 'isLoading()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendPlanGuestDiscountComponent {
  protected readonly cms = injectCmsModule(new FriendPlanGuestDiscountCmsModel());
  private readonly friendPlan = inject(FriendPlanProvider);
  private readonly member = injectMember();
  private readonly isAllowed = injectIsListed(this.cms.listDNI);

  // Each shows without the other.
  private readonly listed = blockData(async () => (this.isAllowed ? this.getDataIndividual() : []), {
    rereadAfter: 'lostAnswers',
  });
  private readonly announced = blockData(async () => (this.isAllowed && this.cms.callCRM ? this.getDataCheck() : []), {
    rereadAfter: 'lostAnswers',
  });
  protected readonly individualDiscount = computed(() => [
    ...(this.listed.value() ?? []),
    ...(this.announced.value() ?? []),
  ]);
  protected readonly isLoading = computed(() =>
    [this.listed, this.announced].some(({ state }) => state() === 'loading'),
  );

  constructor() {
    onBusEvent(AppEvents.refreshFriendPlan, () => {
      void this.listed.restart();
      void this.announced.restart();
    });
  }

  private async getDataIndividual(): Promise<GuestDiscount[]> {
    const { cms } = this;
    const answer = await this.friendPlan.getData((await this.member()).documentId);
    const restTexts = new Map<string, string>([
      [FriendPlanStatus.ACTIVO, cms.restDiscountActivo],
      [FriendPlanStatus.FINALIZADO, cms.restDiscountFinalizado],
      [FriendPlanStatus.CANCELADO, cms.restDiscountCancelado],
    ]);
    return answer
      .getListGuests(cms.promocionalGuests)
      .flatMap(({ individuals }) => individuals)
      .map(({ status, amountPending }) => ({
        status,
        amountLiteral: withAmount(cms.currentDiscountI, '$1', amountPending),
        statusLiteral: withAmount(restTexts.get(status) ?? '', '$2', amountPending),
        statusNew: status,
      }));
  }

  private async getDataCheck(): Promise<GuestDiscount[]> {
    const guest = await this.friendPlan.getDataCheckIndividual((await this.member()).documentId);
    if (!guest?.status || !guest.amountDiscount || !guest.status.includes(this.cms.listStatus)) return [];
    const { status, amountDiscount } = guest;
    const amountLiteral = withAmount(this.cms.currentDiscountI, '$1', amountDiscount);
    const statusNew = status === 'EN_CURSO' ? this.cms.statusEN_CURSO : '';
    return [{ status, amountLiteral, statusLiteral: '', statusNew }];
  }
}
