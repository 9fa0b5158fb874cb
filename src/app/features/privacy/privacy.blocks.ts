/*
 * Ties block names to functions that import their component on demand. Reading the table loads no
 * component: calling an entry starts its import, and the promise resolves to the class.
 */
import { BlockTable } from '@app/cms/block/block-table';

/**
 * The names are plain strings that the trials of these blocks use as well, so both have to change
 * together.
 */
export const privacyBlocks: BlockTable = {
  Funcional: {
    listApplicationsByPurposeOpenGateway: () =>
      import('./list-applications-by-purpose-open-gateway/list-applications-by-purpose-open-gateway.component').then(
        (m) => m.ListApplicationsByPurposeOpenGatewayComponent,
      ),
    // The class has another name than the key and the folder, so a search for one of them misses
    // the other.
    listPurposeOpenGateway: () =>
      import('./list-purpose-open-gateway/list-purpose-open-gateway.component').then(
        (m) => m.ListConsentsOpenGatewayComponent,
      ),
    policyMoreInfo: () =>
      import('./policy-more-info/policy-more-info.component').then((m) => m.PolicyMoreInfoComponent),
    privacyCampaign: () =>
      import('./privacy-campaign/privacy-campaign.component').then((m) => m.PrivacyCampaignComponent),
    privacyLink: () => import('./privacy-link/privacy-link.component').then((m) => m.PrivacyLinkComponent),
    privacyPolicy: () => import('./privacy-policy/privacy-policy.component').then((m) => m.PrivacyPolicyComponent),
    privacyReview: () => import('./privacy-review/privacy-review.component').then((m) => m.PrivacyReviewComponent),
    whatsappConsent: () =>
      import('./whatsapp-consent/whatsapp-consent.component').then((m) => m.WhatsappConsentComponent),
  },
};
