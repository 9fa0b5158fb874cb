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
  myCustomOffersRenew: { ...offer('RENOVE1'), taps: ['En casa', 'Acepto', 'Comprar'] },
  modulePromotion: { taps: ['La quiero'], silent: ['queryType'] },
  rejectPromotion: { taps: [{ Motivo: 'Otro motivo' }, 'Enviar'] },
  weRecommendYou: { silent: true },
  GenericoNBA: { unseen: true },
  PopUp: { unseen: true },
});
