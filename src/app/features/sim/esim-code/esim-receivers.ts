import { TwoFactorAuthenticationCmsModel } from '@app/cms/config/two-factor-authentication.cms-model';
import { EsimTokenReceivers } from '@app/credentials/token-validation/token-receivers.model';
import { formatLastNine } from '@app/shell/format/phones';
import { Markup, escapeHtml, replaceCmsParams } from '@app/shell/format/texts';

const EMAIL = 'email';
const MOBILE_LINES = 'msisdn';

/** Where one code goes. */
export interface Recipients {
  phoneList: string[];
  email: string | null;
}

/** The editors' markup has a mark where the value of an attribute belongs: `<div class$2>`. */
const attribute = (value: string): Markup => new Markup(`='${escapeHtml(value)}'`);

/** The lines of the contract, out of which the customer chooses one. */
export const mobileLinesOf = (receivers: EsimTokenReceivers): string[] =>
  (receivers.get(MOBILE_LINES) ?? []).filter(Boolean).map(formatLastNine);

/** The first e-mail address and all other numbers get the code; of the mobile lines only the chosen one does. */
export function recipientsOf(receivers: EsimTokenReceivers, chosenLine: string): Recipients {
  const phoneList = [...receivers]
    .filter(([kind]) => kind !== EMAIL)
    .flatMap(([kind, numbers]) => (kind === MOBILE_LINES ? [chosenLine] : numbers))
    .filter(Boolean);
  return { phoneList, email: receivers.get(EMAIL)?.[0] || null };
}

/** Names the contacts that get the code in any case, and leads over to the choice of a line. */
export function receiversMessage(receivers: EsimTokenReceivers, cms: TwoFactorAuthenticationCmsModel): string {
  const kinds = [
    [EMAIL, cms.literalEmailVerificacion, cms.imagenMailVerificacion],
    ['phoneportable', cms.literalPortableVerificacion, cms.imagenPortableVerificacion],
    ['phonecontact', cms.literalPhoneVerificacion, cms.imagenTelefonoVerificacion],
  ] as const;
  const contacts = kinds.flatMap(([kind, label, { url }]) => {
    const value = receivers.get(kind)?.[0];
    if (!value) return [];
    return replaceCmsParams(cms.literalVerifyEmailSms, {
      $2: attribute('item-validation defaultAvatar'),
      $3: new Markup(url ? `${attribute(url).html} alt=''` : ' hidden'),
      $4: new Markup(label),
      $5: ` ${kind === EMAIL ? value : formatLastNine(value)}`,
      $6: attribute('item-hr-validation'),
    });
  });
  const head = replaceCmsParams(cms.literalHeadVerifyEmailSms, [new Markup(contacts.join(''))]);
  const choice = replaceCmsParams(cms.literalLinesSendData, {
    $1: attribute('modal-header'),
    $7: attribute('modal-header-text'),
  });
  return (contacts.length ? head : '') + (mobileLinesOf(receivers).length ? choice : '');
}
