import { BlockTable } from '@app/cms/block/block-table';

/** The customer's own data, addresses and papers. */
export const accountBlocks: BlockTable = {
  Funcional: {
    personalData: () => import('./personal-data/personal-data.component').then((m) => m.PersonalDataComponent),
    newCustomerAddress: () =>
      import('./new-customer-address/new-customer-address.component').then((m) => m.NewCustomerAddressComponent),
    myDocumentationReceipts: () =>
      import('./my-documentation-receipts/my-documentation-receipts.component').then(
        (m) => m.MyDocumentationReceiptsComponent,
      ),
    myDocumentationBulletins: () =>
      import('./my-documentation-bulletins/my-documentation-bulletins.component').then(
        (m) => m.MyDocumentationBulletinsComponent,
      ),
    uploadDocumentation: () =>
      import('./upload-documentation/upload-documentation.component').then((m) => m.UploadDocumentationComponent),
  },
};
