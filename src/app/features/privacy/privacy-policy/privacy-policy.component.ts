import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { confirmLeaving } from '@app/cms/navigation/confirm-leaving';
import { LinkByConditionComponent } from '@app/domain/links/link-by-condition/link-by-condition.component';
import { injectChange } from '@app/shell/change/change';
import { isUnanswered } from '@app/shell/http/refusal';
import { buildConsentTree } from '../consents/consent-tree';
import { CustomerConsentsProvider } from '../consents/customer-consents.provider';
import { PrivacyPolicyItemComponent } from './privacy-policy-item.component';
import { PrivacyPolicyCmsModel } from './privacy-policy.cms-model';
import { PrivacyPolicyViewModel } from './privacy-policy.view-model';

/** Where a customer sees and changes the consents, once they were reviewed. */
@Component({
  selector: 'privacy-policy',
  imports: [
    BlockFrameComponent,
    CmsPillComponent,
    LinkByConditionComponent,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    PrivacyPolicyItemComponent,
  ],
  templateUrl: './privacy-policy.component.html',
  styleUrl: '../consents/consent-screen.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyPolicyComponent {
  protected readonly cms = injectCmsModule(new PrivacyPolicyCmsModel());
  protected readonly change = injectChange();
  private readonly consents = inject(CustomerConsentsProvider);

  protected readonly data = blockData(
    async () => {
      const consents = await this.consents.getConsents();
      return new PrivacyPolicyViewModel(buildConsentTree(consents.getAllAgreements()), consents.getCompletionDate());
    },
    { isEmpty: ({ rows }) => !rows.length },
  );

  constructor() {
    confirmLeaving(this.cms.leaveQuestion, () => !!this.data.value()?.draft.hasChanges());
  }

  protected submitPolicy(settings: PrivacyPolicyViewModel): void {
    const consents = settings.createConsentsArray();
    void this.change.run({
      // The backend refuses an empty list.
      send: async () => consents.length && this.consents.save({ consents }),
      waitText: this.cms.literalSpinner,
      onDone: () => settings.draft.markSaved(),
      done: { title: this.cms.literalAlertTitle, message: this.cms.literalAlertSubtitle },
      failed: (_code, failure) => {
        // Without an answer they may be saved.
        if (isUnanswered(failure)) settings.draft.markSent();
        return { title: this.cms.literalModifyErrorTitle, message: this.cms.literalModifyErrorSubtitle };
      },
    });
  }
}
