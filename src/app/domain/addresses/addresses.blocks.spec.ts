import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { AddressField } from './address-field';
import { addressesBlocks } from './addresses.blocks';
import { autocompleteParam } from './autocomplete/autocomplete-params.model';

const provinces = { fieldToModify: AddressField.PROVINCE, placeHolder: 'Provincia', province: '', localityId: '' };

tryBlocks(addressesBlocks, {
  autocomplete: { params: async () => [give(autocompleteParam, provinces)] },
  selectOffice: { params: async () => [give(SharedNavParamKey.msisdn, '600100101')] },
});
