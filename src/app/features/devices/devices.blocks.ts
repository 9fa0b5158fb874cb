import { BlockTable } from '@app/cms/block/block-table';

export const devicesBlocks: BlockTable = {
  Funcional: {
    contractMobileInsurance: () =>
      import('./contract-mobile-insurance/contract-mobile-insurance.component').then(
        (m) => m.ContractMobileInsuranceComponent,
      ),
    contractMobileInsuranceBox: () =>
      import('./contract-mobile-insurance-box/contract-mobile-insurance-box.component').then(
        (m) => m.ContractMobileInsuranceBoxComponent,
      ),
    contractMobileInsuranceSelectDoc: () =>
      import('./contract-mobile-insurance-select-doc/contract-mobile-insurance-select-doc.component').then(
        (m) => m.ContractMobileInsuranceSelectDocComponent,
      ),
    mobileInsuranceDetails: () =>
      import('./mobile-insurance-details/mobile-insurance-details.component').then(
        (m) => m.MobileInsuranceDetailsComponent,
      ),
    moreInfoFranchises: () =>
      import('./more-info-franchises/more-info-franchises.component').then((m) => m.MoreInfoFranchisesComponent),
    myDeviceInstallment: () =>
      import('./my-device-installment/my-device-installment.component').then((m) => m.MyDeviceInstallmentComponent),
    myDeviceInstallmentDetails: () =>
      import('./my-device-installment-details/my-device-installment-details.component').then(
        (m) => m.MyDeviceInstallmentDetailsComponent,
      ),
  },
};
