import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AddressField } from '../address-field';

/** What a form asks the picker for. The picker's event carries it back, followed by the chosen option. */
export interface AutocompleteParamsModel {
  readonly fieldToModify: AddressField;
  readonly placeHolder: string;
  /** The name of the province whose towns are searched. */
  readonly province: string;
  /** The town whose streets are searched; empty for every other field. */
  readonly localityId: string;
}

export const autocompleteParam = navParam<AutocompleteParamsModel>(SharedNavParamKey.autocomplete);
