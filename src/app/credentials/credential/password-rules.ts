/** What a screen asks about; it gets the text for the first rule that is broken. */
interface PasswordForm {
  password?: string;
  passwordConfirmation?: string;
  messageError: string;
}

interface PasswordRuleTexts {
  /** Too short. */
  literalMsgInvalidPassword: string;
  /** A character that is not allowed. */
  literalMsgInvalidPassword2: string;
  /** No digit, or no letter. */
  literalMsgInvalidPassword3: string;
}

const isLongEnough = (password: string | undefined) => password == null || /^.{8,}$/.test(password);
const forbidden = /[=><'ªº,;|#%:+€$£¿¡&*{}[\] À-Ùà-ù]|^\\+$/;

export function isValidPasswords(form: PasswordForm, texts: PasswordRuleTexts): boolean {
  const password = form.password ?? '';
  form.messageError = texts.literalMsgInvalidPassword;
  if (!isLongEnough(form.password) || !isLongEnough(form.passwordConfirmation)) return false;
  if (forbidden.test(password)) {
    form.messageError = texts.literalMsgInvalidPassword2;
    return false;
  }
  if (!/\d/.test(password) || !/[a-z]/i.test(password)) {
    form.messageError = texts.literalMsgInvalidPassword3;
    return false;
  }
  return true;
}

const notNow =
  'Lo sentimos. No hemos podido tramitar tu cambio de contraseña. Por favor, inténtalo de nuevo pasados unos minutos';

const errorTexts: Record<string, string> = {
  129: 'Contraseña no valida',
  134: notNow,
  135: notNow,
  138: 'La contraseña elegida es demasiado común, es necesario que selecciones otra para poder garantizar tu seguridad.',
  142: 'Tienes más dispositivos activados de los permitidos, accede a tu area de cliente y desvincula dispositivos para poder cambiar la contraseña',
  143: notNow,
  144: notNow,
};

/** Why the backend refused a new password, for screens whose CMS module has no text for it. */
export const getErrorMsg = (code?: number | string): string =>
  errorTexts[String(code)] ?? 'Ha surgido un error, vuelva a intentarlo de nuevo, gracias.';
