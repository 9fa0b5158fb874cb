/*
 * Loads the customer's consents, builds a tree of rows with a draft of the answers, and sends what
 * was answered as one change. The loaded value is the view model itself, and the question on
 * leaving, the save and its outcome work on the draft inside it. A save that succeeds marks that
 * draft as saved and writes to the campaign storage, while a refused one leaves the draft as it
 * was.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { confirmLeaving } from '@app/cms/navigation/confirm-leaving';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { LinkByConditionComponent } from '@app/domain/links/link-by-condition/link-by-condition.component';
import { injectChange } from '@app/shell/change/change';
import { isUnanswered } from '@app/shell/http/refusal';
import { buildConsentTree } from '../consents/consent-tree';
import { CustomerConsentsProvider } from '../consents/customer-consents.provider';
import { PrivacyCampaignStorageProvider } from '../privacy-campaign/privacy-campaign-storage.provider';
import { PrivacyReviewItemComponent } from './privacy-review-item.component';
import { PrivacyReviewCmsModel } from './privacy-review.cms-model';
import { PrivacyReviewViewModel } from './privacy-review.view-model';

/** Where a customer answers the consents for the first time. */
@Component({
  selector: 'privacy-review',
  imports: [
    BlockFrameComponent,
    LinkByConditionComponent,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    PrivacyReviewItemComponent,
  ],
  templateUrl: './privacy-review.component.html',
  styleUrls: ['../consents/consent-screen.css', './privacy-review.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PrivacyReviewComponent {
  protected readonly cms = injectCmsModule(new PrivacyReviewCmsModel());
  protected readonly openLink = injectOpenLink();
  protected readonly change = injectChange();
  private readonly consents = inject(CustomerConsentsProvider);
  private readonly campaign = inject(PrivacyCampaignStorageProvider);

  /**
   * The rows are the visible consents, so an answer whose consents are all hidden counts as empty,
   * just like one without consents.
   */
  protected readonly data = blockData(
    async () => new PrivacyReviewViewModel(buildConsentTree((await this.consents.getConsents()).getAllAgreements())),
    { isEmpty: ({ rows }) => !rows.length },
  );

  constructor() {
    // The draft is looked up when the question is due, because nothing has loaded yet when the
    // constructor runs. Without a loaded value there is nothing to lose, and the answer is false.
    confirmLeaving(this.cms.leaveQuestion, () => !!this.data.value()?.draft.hasChanges());
  }

  protected submitPrivacyReview(review: PrivacyReviewViewModel): void {
    // Built before the change starts, so what is sent is what the draft held at that moment. A
    // visible row without an answer adds nothing: of two such rows with one answered, that one
    // goes with its options.
    const consents = review.createConsentArray();
    void this.change.run({
      send: () => this.consents.save({ consents, mark: 'ACEPTA' }),
      waitText: this.cms.literalSpinner,
      onDone: () => {
        review.draft.markSaved();
        this.campaign.setData(true, 0);
      },
      done: { title: this.cms.literalAlertTitle, message: this.cms.literalAlertSubtitle },
      // The code plays no part in the outcome. A refusal and a missing answer show the same text
      // and differ in what becomes of the draft.
      failed: (_code, failure) => {
        // Without an answer they may be saved.
        if (isUnanswered(failure)) review.draft.markSaved();
        return { title: this.cms.literalErrorTitle, message: this.cms.literalErrorSubtitle };
      },
    });
  }
}
