import { isValidEmailOtherValidation } from '@app/shell/format/emails';
import { Notice } from '@app/shell/overlays/alert-content';
import { PersonalDataCmsModel } from './personal-data.cms-model';

/** All in which the contact phone and the contact e-mail differ. */
export interface ContactKind {
  readonly type: 'tel' | 'email';
  /** The name under which the second factor knows the change. */
  readonly operation: string;
  readonly label: string;
  readonly missing: string;
  readonly note: string;
  readonly fieldLabel: string;
  readonly placeholder: string;
  readonly save: string;
  readonly cancel: string;
  readonly done: Notice;
  readonly failed: Notice;
  /** A text may be unfit to send and too short for a complaint. */
  check(text: string): { isValid: boolean; complaint: string };
}

const PHONE_DIGITS = 9;

export const phoneKind = (cms: PersonalDataCmsModel): ContactKind => ({
  type: 'tel',
  operation: 'modifyPersonalData-phone',
  label: cms.literalPhone,
  missing: cms.literalNoPhoneNumber,
  note: cms.literalEditTelephoneNumberInfo,
  fieldLabel: cms.literalTitleEditTelephoneNumber,
  placeholder: cms.literalPlaceholderTelephoneNumberEdit,
  save: cms.literalButtonSavePutTelephoneNumber,
  cancel: cms.literalButtonCancelPutTelephoneNumber,
  done: { title: cms.literalAlertTitlePutTelephoneNumber, message: cms.literalAlertSubtitlePutTelephoneNumber },
  failed: { title: cms.literalAlertTitleErrorPutTelephoneNumber, message: cms.literalMicroErrorPutTelephoneNumber },
  check(number) {
    if (!/^[6-9]/.test(number)) return { isValid: false, complaint: number && cms.literalNotNationalTelephoneNumber };
    const isValid = number.length === PHONE_DIGITS;
    return { isValid, complaint: isValid ? '' : cms.literalMinimumLengthTelephoneNumber };
  },
});

/**
 * Whoever has no mobile line gets the codes that confirm changes by e-mail, but only at an address that has been the same
 * for some days.
 */
export const emailKind = (cms: PersonalDataCmsModel, daysWithoutCodes = 0): ContactKind => ({
  type: 'email',
  operation: 'modifyPersonalData-email',
  label: cms.literalEmail,
  missing: cms.literalNoEmail,
  note: daysWithoutCodes
    ? `A este correo te enviaremos los códigos que confirman tus cambios: revísalo bien. Cuando lo guardes, durante ${daysWithoutCodes} días no podrás cambiar desde aquí el correo, el teléfono ni la cuenta bancaria.`
    : '',
  fieldLabel: cms.literalTitleEditEmail,
  placeholder: cms.literalPlaceholderEmailEdit,
  save: cms.literalButtonSavePutEmail,
  cancel: cms.literalButtonCancelPutEmail,
  done: { title: cms.literalAlertTitle, message: cms.literalAlertSubtitle },
  failed: { title: cms.literalAlertTitleError, message: cms.literalMicroError },
  check(address) {
    if (!address || address.length < cms.sizeEmailErrorFormat) return { isValid: false, complaint: '' };
    const isValid = isValidEmailOtherValidation(address);
    return { isValid, complaint: isValid ? '' : cms.literalErrorFormatSubtitle };
  },
});
