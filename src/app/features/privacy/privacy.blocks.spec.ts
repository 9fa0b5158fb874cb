/*
 * Runs the shared block trials over the table of privacy blocks. Each entry names a block of that
 * table and sets how it is tried, such as its parameters, its customer or the labels to tap, so
 * renaming a block means renaming it here too.
 */
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { purposeParam, readPurpose } from './network-consents/purpose.model';
import { privacyBlocks } from './privacy.blocks';

tryBlocks(privacyBlocks, {
  listApplicationsByPurposeOpenGateway: {
    // The purpose passes through readPurpose, so the block gets what that reader makes of a raw
    // record.
    params: () => [give(purposeParam, { msisdn: '600 100 101', purpose: readPurpose({ id: '1', title: 'Fraude' }) })],
    taps: ['Activar todas'],
  },
  policyMoreInfo: { params: () => [give(SharedNavParamKey.moreInfoPolicyPrivacy, '<p>Te contamos ofertas.</p>')] },
  privacyCampaign: { customer: '27000001W', taps: ['Aceptar'], silent: ['agreementConsent'] },
  privacyLink: { taps: ['Mis permisos'] },
  privacyPolicy: { taps: ['Guardar'], mayRepeat: true },
  privacyReview: { customer: '27000001W', taps: ['Guardar'], mayRepeat: true },
  whatsappConsent: { taps: ['Sí', 'Guardar'], mayRepeat: true, isAbout: ['type=whatsapp'] },
});
