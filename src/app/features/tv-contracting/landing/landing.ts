import { inject } from '@angular/core';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageHint } from '@app/cms/navigation/page-param';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import { escapeHtml } from '@app/shell/format/texts';
import { GivenParam, give } from '@app/shell/navigation/nav-param';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { hiddenPacksParam, tvTypeParam } from '../contract-state/tv-contract-state.model';
import { TvOfferQuery, injectFixedLine } from '../offer/landing-tamsel-tv.provider';
import { LandingCmsModel } from './landing.cms-model';

interface Landing {
  /** None without a line that a television can go with. */
  readonly query?: TvOfferQuery;
  /** Explains try-and-buy. */
  showMoreInfo(): void;
  /** Opens the first step and hands on what the entry has given. Tells whether it has opened. */
  startWizard(...params: GivenParam[]): Promise<boolean>;
}

/** What both landings do, each for its own kind of television unless the entry says otherwise. */
export function injectLanding(cms: LandingCmsModel, ownType: TvServiceCode): Landing {
  const alerts = inject(AlertProvider);
  const openLink = injectOpenLink();
  const line = injectFixedLine();
  const tvType = injectPageHint(tvTypeParam) ?? ownType;
  const given = [give(tvTypeParam, tvType), give(hiddenPacksParam, injectPageHint(hiddenPacksParam) ?? {})];
  const { url } = cms.cmsImgMoreInfo;
  const picture = url && `<img class="img-100" src="${escapeHtml(url)}" alt="">`;
  return {
    query: line && { line, tvType, channelAccountCode: cms.channelAccountCode },
    showMoreInfo: () =>
      void alerts.presentAlert(
        imageAlert({
          title: cms.literalTitleMoreInfo,
          message: `${picture}<p>${cms.literalTextOnePopUp}</p><p>${cms.literalTextTwoPopUp}</p>`,
          closeHandler: () => undefined,
          firstText: cms.literalAlertBottonClose,
          whiteButton: true,
          enableBackdropDismiss: true,
          cssClass: 'clean-alert',
        }),
      ),
    startWizard: (...params) => openLink(cms.cmsLinkSelectTvBasicPacks, ...given, ...params),
  };
}
