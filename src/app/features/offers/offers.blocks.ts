import { BlockTable } from '@app/cms/block/block-table';

export const offersBlocks: BlockTable = {
  Funcional: {
    listLinkExclusiveYou: () =>
      import('./list-link-exclusive-you/list-link-exclusive-you.component').then(
        (m) => m.ListLinkExclusiveToYouComponent,
      ),
    modulePromotion: () =>
      import('./module-promotion/module-promotion.component').then((m) => m.modulePromotionComponent),
    myCustomOffers: () =>
      import('./my-custom-offers/my-custom-offers.component').then((m) => m.MyCustomOffersComponent),
    myCustomOffersDetails: () =>
      import('./my-custom-offers-details/my-custom-offers-details.component').then(
        (m) => m.MyCustomOffersDetailsComponent,
      ),
    myCustomOffersLink: () =>
      import('./my-custom-offers-link/my-custom-offers-link.component').then((m) => m.MyCustomOffersLinkComponent),
    myCustomOffersPopUp: () =>
      import('./my-custom-offers-popUp/my-custom-offers-popUp.component').then((m) => m.myCustomOffersPopUp),
    myCustomOffersRenew: () =>
      import('./my-custom-offers-renew/my-custom-offers-renew.component').then((m) => m.MyCustomOffersRenewComponent),
    rejectPromotion: () =>
      import('./reject-promotion/reject-promotion.component').then((m) => m.rejectPromotionComponent),
    weRecommendYou: () =>
      import('./we-recommend-you/we-recommend-you.component').then((m) => m.WeRecommendYouComponent),
  },
  GenericoNBA: () =>
    import('./module-nba-campaign/module-nba-campaign.component').then((m) => m.ModuleNbaCampaignComponent),
  PopUp: () => import('./nba-modal/nba-modal.component').then((m) => m.NbaModalComponent),
};
