import { inject } from '@angular/core';
import { ChangeActiveServiceProvider } from '@app/customer/active-line/change-active-service.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { PostalContactModel } from '@app/customer/postal-contact/postal-contact.model';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import { give } from '@app/shell/navigation/nav-param';
import { tryBlocks } from '@testing/trials/try-blocks';
import { beginTvContract, tvPack } from '@testing/tv-offer';
import { tvTypeParam } from './contract-state/tv-contract-state.model';
import { tvContractingBlocks } from './tv-contracting.blocks';

const landline = { customer: '18100001J', line: '911810001' };
const params = () => [give(tvTypeParam, TvServiceCode.SERVICE_QTV)];
const before = beginTvContract({
  isTvBv: false,
  basicPacks: [tvPack('4401')],
  deliverPostalContact: new PostalContactModel({ streetName: 'MAYOR', postCode: '28013' }),
  deliveryDirection: 'CALLE MAYOR',
});
/** The group's landing is asked for with the TV's profile, while the landline is the active line. */
const activateLandline = () =>
  inject(ChangeActiveServiceProvider).changeActiveService(inject(CustomerViewProvider).getAppLandLineServices()[0]);
/** Without them the packs only lack their logos. */
const pictures = ['mode=light', 'infoCanalesTv', 'assets/mocks'];

tryBlocks(tvContractingBlocks, {
  linkContractTamselTvService: { ...landline, page: 'myLine', silent: true },
  landingTamselTv: { profile: 'TV', params, before: activateLandline, silent: true },
  // Without prices the cards show the editors' own.
  landingBrivonaTv: { ...landline, silent: [...pictures, 'productOfferingv2View'] },
  selectTamselTvBasicPacks: {
    ...landline,
    page: 'selectTamselTvBasicPacks',
    params,
    silent: pictures,
    // The packs' prices.
    isAbout: ['productType=sva'],
  },
  selectTamselTvExtraPacks: { ...landline, page: 'selectTamselTvExtraPacks', before, silent: pictures },
  deliveryDirectionTamselTv: { ...landline, before, isAbout: ['wzqCustomer'] },
  tamselTvSummary: { ...landline, before },
  contractTamselTvService: {
    ...landline,
    page: 'contractTamselTvService',
    before,
    taps: ['Acepto', 'Contratar'],
    // They must hold the packs that were chosen.
    isAbout: ['productSpecification', 'productOffering'],
    canDoWithout: ['geographicSite'],
  },
});
