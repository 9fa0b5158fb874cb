import { escapeHtml, paragraphs } from '@app/shell/format/texts';
import { getHtmlNumbers } from '../compensation';
import { MassiveIncidence, MassiveIncidenceType } from './diagnosis-checks';
import { RouterDiagnosisLinkCmsModel } from './router-diagnosis-link.cms-model';

/** What the customer reads of a fault of the network, and of the bonus that makes up for it. */
export function incidenceMessage(cms: RouterDiagnosisLinkCmsModel, incidence: MassiveIncidence): string {
  const { kind, areAllUnlimited, linesToOffer = [], numbersWithBonus = [] } = incidence;
  const opening = kind === MassiveIncidenceType.TYPE_2 ? cms.literalSubtitleMI2 : cms.literalSubtitleMI1;
  const ending = [cms.literalBonusDuration, cms.literalEndSubtitle];
  const holders = getHtmlNumbers(cms.literalPhonenumbersList, numbersWithBonus);

  if (areAllUnlimited)
    return paragraphs(
      cms.literalSubtitleUnlimitedAlertMI1,
      cms.literalSubtitleUnlimitedAlertMI2,
      cms.literalEndSubtitle,
    );

  if (linesToOffer.length) {
    const offer = `${cms.literalSubtitleBonusMI}<b>${cms.literalSubtitle2BonusMI}</b>${cms.literalSubtitle3BonusMI}`;
    const heading = `<b>${cms.literalPhonenumbersWithBono}</b>${cms.literalPhonenumbersWithBono2}`;
    const picture = cms.imagenMovil.url && `<img src="${escapeHtml(cms.imagenMovil.url)}" alt="">`;
    return holders
      ? paragraphs(opening, offer, ...ending, `${heading}<br>${holders}`)
      : paragraphs(opening, offer, picture, ...ending);
  }

  if (!holders) return paragraphs(opening, cms.literalEndSubtitle);
  const held = `${cms.literalAlreadyHasBonus}<b>${cms.literalAlreadyHasBonusPink}</b>${cms.literalAlreadyHasBonus2}`;
  return paragraphs(opening, `${cms.literalSubtitleBonusMI} ${held}`, holders, ...ending);
}
