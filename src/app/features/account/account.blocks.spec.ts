import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { accountBlocks } from './account.blocks';

tryBlocks(accountBlocks, {
  personalData: [
    { taps: ['Cambiar correo', { 'Nuevo correo': 'ana@correo.test' }, 'Guardar'] },
    { customer: 'B12345674' },
  ],
  newCustomerAddress: { params: async () => [give(SharedNavParamKey.billingAccountId, 'A1')] },
});
