import { BlockTable } from '@app/cms/block/block-table';

export const permanenceBlocks: BlockTable = {
  Funcional: {
    myAgreement: () => import('./my-agreement/my-agreement.component').then((m) => m.MyAgreementDetailComponent),
    myAgreementDetail: () =>
      import('./my-agreement-detail/my-agreement-detail.component').then((m) => m.MyAgreementDetailsComponent),
  },
};
