import { pickOffice } from '@testing/trials/trial-steps';
import { tryBlocks } from '@testing/trials/try-blocks';
import { giveOffer } from './campaigns/chosen-offer';
import { offersBlocks } from './offers.blocks';

const offer = (codCampaign: string) => ({
  customer: '22000001H',
  params: () => giveOffer({ codCampaign, phoneNumber: '602200001' }),
});

tryBlocks(offersBlocks, {
  myCustomOffers: { silent: true },
  myCustomOffersLink: { silent: true },
  myCustomOffersPopUp: { unseen: true },
  myCustomOffersDetails: { ...offer('GIGAS20'), taps: ['He leído', 'Activar oferta'] },
  myCustomOffersRenew: {
    ...offer('RENOVE1'),
    taps: [pickOffice, 'En una oficina', 'Acepto', 'Comprar'],
    // It has the price.
    isAbout: ['dispositivoCampana'],
  },
  // Who accepts twice only asks twice to be called.
  modulePromotion: { taps: ['La quiero'], silent: ['queryType'], canDoWithout: ['queryType'] },
  rejectPromotion: { taps: [{ Motivo: 'Otro motivo' }, 'Enviar'] },
  weRecommendYou: { silent: true },
  GenericoNBA: { unseen: true },
  PopUp: { unseen: true },
});
