import { GlobalAppConfigCmsModel } from '@app/cms/config/global-app-config.cms-model';

/** Title and text for when the customer is known, but not their data. Editors may leave them out. */
export const outageTextsOf = (texts: GlobalAppConfigCmsModel): [title: string, message: string] => [
  texts.titleErrorCustomerView || texts.literalAutologinErrorTitle,
  texts.literalErrorCustomerView || texts.literalAutologinErrorDescription,
];
