import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { tryBlocks } from '@testing/trials/try-blocks';
import { addOnsBlocks } from './add-ons.blocks';

/** The session knows the customer already. */
const known = 'customerView';
const about = (id: string) => () => [give(SharedNavParamKey.idProductMoreInfo, id)];

tryBlocks(addOnsBlocks, {
  contractCancelSingleProduct: [
    { params: about('C_3171'), taps: ['He leído', 'Contratar'], canDoWithout: [known] },
    {
      customer: '01234567L',
      line: '600200202',
      params: about('C_3011'),
      taps: ['Dar de baja'],
      // Cancelling costs nothing, whatever the add-on did.
      canDoWithout: ['productOffering', known],
    },
  ],
  contractProductAllLines: {
    params: about('C_3171'),
    taps: ['Marcar todas', 'He leído', 'Contratar'],
    // The lines that couldn't be asked are named, and can't be ticked.
    canDoWithout: ['bonosCompatibles', known],
  },
  // Offers that can't be had are not missed.
  contractMoreProducts: { silent: true },
});
