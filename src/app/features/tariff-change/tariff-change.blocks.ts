import { BlockTable } from '@app/cms/block/block-table';

/** Changing the tariff of a line or of a whole pack, and reading the contract of a sale. */
export const tariffChangeBlocks: BlockTable = {
  Funcional: {
    changeRate: () => import('./change-rate/change-rate.component').then((m) => m.ChangeRateComponent),
    contractChangeRate: () =>
      import('./contract-change-rate/contract-change-rate.component').then((m) => m.ContractChangeRateComponent),
    multilineRateChange: () =>
      import('./multiline-rate-change/multiline-rate-change.component').then((m) => m.MultilineRateChangeComponent),
    moreInfoMultilineRateChange: () =>
      import('./more-info-multiline-rate-change/more-info-multiline-rate-change.component').then(
        (m) => m.MoreInfoMultilineRateChangeComponent,
      ),
    contractMultilineRateChange: () =>
      import('./contract-multiline-rate-change/contract-multiline-rate-change.component').then(
        (m) => m.ContractMultilineRateChangeComponent,
      ),
    contractWithSummary: () =>
      import('./contract-with-summary/contract-with-summary.component').then((m) => m.ContractWithSummaryComponent),
    linkMyPlanRateChangeCellphone: () =>
      import('./link-my-plan-rate-change-cellphone/link-my-plan-rate-change-cellphone.component').then(
        (m) => m.LinkMyPlanRateChangeCellphoneComponent,
      ),
    linkMyPlanRateChangeLandline: () =>
      import('./link-my-plan-rate-change-landline/link-my-plan-rate-change-landline.component').then(
        (m) => m.LinkMyPlanRateChangeLandlineComponent,
      ),
    linkMultilineRateChangeCellphone: () =>
      import('./link-multiline-rate-change-cellphone/link-multiline-rate-change-cellphone.component').then(
        (m) => m.LinkMultilineRateChangeCellphoneComponent,
      ),
  },
};
