import { Signal, inject, signal } from '@angular/core';
import { injectPage } from '@app/cms/block/block';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectPageHint } from '@app/cms/navigation/page-param';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { TvServiceCode } from '@app/domain/products/offerings/product-offering.provider';
import { ChangesUnderWay } from '@app/shell/change/changes-under-way';
import { escapeHtml } from '@app/shell/format/texts';
import { GivenParam, give } from '@app/shell/navigation/nav-param';
import { imageAlert } from '@app/shell/overlays/alert-images';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { CmsProfile, tvNames } from '@app/shell/session/line-profile';
import { hiddenPacksParam, tvTypeParam } from '../contract-state/tv-contract-state.model';
import { TvOfferQuery, injectFixedLine } from '../offer/landing-tamsel-tv.provider';
import { LandingCmsModel } from './landing.cms-model';

interface Landing {
  /** None without a line that a television can go with. */
  readonly query?: TvOfferQuery;
  /** What to tell a line that has the television by now, in place of the offer. */
  readonly contracted: Signal<string>;
  /** After a lost answer the order may have gone through: a landing looks before it sells again. */
  lookForTelevision(): Promise<void>;
  /** Explains try-and-buy. */
  showMoreInfo(): void;
  /** Opens the first step and hands on what the entry has given. Tells whether it has opened. */
  startWizard(...params: GivenParam[]): Promise<boolean>;
}

/** What both landings do, each for its own kind of television unless the entry says otherwise. */
export function injectLanding(cms: LandingCmsModel, ownType: TvServiceCode): Landing {
  const alerts = inject(AlertProvider);
  const openLink = injectOpenLink();
  const customerView = inject(CustomerViewProvider);
  const changes = inject(ChangesUnderWay);
  const line = injectFixedLine();
  const tvType = injectPageHint(tvTypeParam) ?? ownType;
  const hiddenPacks = injectPageHint(hiddenPacksParam) ?? {};
  // Opened again without them, the page would offer what the segment isn't to be offered.
  if (Object.values(hiddenPacks).some(Boolean)) injectPage().isStep.set(true);
  const given = [give(tvTypeParam, tvType), give(hiddenPacksParam, hiddenPacks)];
  const contracted = signal('');
  const { url } = cms.cmsImgMoreInfo;
  const picture = url && `<img class="img-100" src="${escapeHtml(url)}" alt="">`;
  return {
    query: line && { line, tvType, channelAccountCode: cms.channelAccountCode },
    contracted: contracted.asReadonly(),
    lookForTelevision: async () => {
      if (!line || !changes.lost) return;
      // The offer stands though the customer's lines can't be read.
      await customerView.getData().catch(() => undefined);
      const profile = tvType === TvServiceCode.SERVICE_BTV ? CmsProfile.TV_BRIV : CmsProfile.TV;
      const { hasTvForLandLine } = customerView.getTvProductForLandLine(line.service, line.phoneNumber, profile);
      const told = `Ya tienes ${tvNames[profile]} con este número. La encontrarás entre tus líneas.`;
      contracted.set(hasTvForLandLine ? told : '');
    },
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
