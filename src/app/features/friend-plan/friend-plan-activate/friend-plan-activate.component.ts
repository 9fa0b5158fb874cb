import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { FieldComponent } from '@app/shell/form/field.component';
import { isLandLine, isValidPhoneNumber } from '@app/shell/format/phones';
import { FriendPlanProvider } from '../entries/friend-plan.provider';
import { injectMember } from '../entries/member';
import { FriendPlanActivateCmsModel } from './friend-plan-activate.cms-model';

/** A guest names the customer who invited them, by landline and document. */
@Component({
  selector: 'friend-plan-activate',
  imports: [AcceptConditionsComponent, FieldComponent, ModuleBodyHtmlComponent],
  template: `
    <form class="card stack" novalidate (submit)="activeFriendPlan($event)">
      <module-body-html [htmlBody]="cms.literalSubTitel" />
      <app-field
        type="tel"
        [label]="cms.literalNumberFriend"
        [error]="showsNumberError() ? cms.literalError : ''"
        [(value)]="dataNumber"
        (focusout)="hasLeftNumber.set(true)"
      />
      <app-field autocapitalize="characters" [label]="cms.literalTexDocumentDni" [(value)]="dataDni" />
      <accept-conditions [sentence]="[cms.literalText, cms.literalLegalConditions]" [(checked)]="check" />
      <button class="button" type="submit" [disabled]="!isComplete() || change.locked()">{{ cms.literalBoton }}</button>
    </form>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendPlanActiveComponent {
  protected readonly cms = injectCmsModule(new FriendPlanActivateCmsModel());
  protected readonly change = injectChange({ once: true });
  private readonly friendPlan = inject(FriendPlanProvider);
  private readonly bus = inject(EventBus);
  private readonly member = injectMember();
  private readonly close = injectClosePage();

  protected readonly dataNumber = signal('');
  protected readonly dataDni = signal('');
  protected readonly check = signal(false);
  protected readonly hasLeftNumber = signal(false);
  private readonly validTelephoneNumber = computed(
    () => isValidPhoneNumber(this.dataNumber()) && isLandLine(this.dataNumber()),
  );
  protected readonly showsNumberError = computed(() => {
    const typed = this.dataNumber();
    return !!typed && !this.validTelephoneNumber() && (this.hasLeftNumber() || !isLandLine(typed));
  });
  protected readonly isComplete = computed(
    () => this.check() && this.validTelephoneNumber() && !!this.dataDni().trim(),
  );

  protected async activeFriendPlan(event: Event): Promise<void> {
    event.preventDefault();
    const { cms } = this;
    const [document, number] = [this.dataDni().trim(), this.dataNumber()];
    const isDone = await this.change.run({
      send: async () => this.friendPlan.postData((await this.member()).documentId, document, number),
      onDone: () => this.bus.publish(AppEvents.refreshFriendPlan),
      done: { title: cms.literalTitelOK, message: cms.literalMessageOK },
      failed: (code) => ({ title: cms.literalTitelKo, message: cms.codeErrors.get(code) || cms.literalMesageKo }),
    });
    if (isDone) await this.close();
  }
}
