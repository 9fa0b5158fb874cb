import { BlockTable } from '@app/cms/block/block-table';

export const addOnsBlocks: BlockTable = {
  Funcional: {
    contractCancelSingleProduct: () =>
      import('./contract-cancel-single-product/contract-cancel-single-product.component').then(
        (m) => m.ContractCancelSingleProductComponent,
      ),
    contractMoreProductLinks: () =>
      import('./contract-more-product-links/contract-more-product-links.component').then(
        (m) => m.ContractMoreProductLinksComponent,
      ),
    contractMoreProducts: () =>
      import('./contract-more-products/contract-more-products.component').then((m) => m.ContractMoreProductsComponent),
    contractProductAllLines: () =>
      import('./contract-product-all-lines/contract-product-all-lines.component').then(
        (m) => m.ContractProductAllLinesComponent,
      ),
    listContractServices: () =>
      import('./list-contract-services/list-contract-services.component').then((m) => m.ListProductContractComponent),
    listContractServicesAgrupations: () =>
      import('./list-contract-services-agrupations/list-contract-services-agrupations.component').then(
        (m) => m.ListContractServicesAgrupations,
      ),
    myContractedServices: () =>
      import('./my-contracted-services/my-contracted-services.component').then((m) => m.MyContractedServicesComponent),
  },
};
