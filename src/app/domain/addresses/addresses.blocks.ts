import { BlockTable } from '@app/cms/block/block-table';

/** The pickers that forms and orders of several features open. */
export const addressesBlocks: BlockTable = {
  Funcional: {
    autocomplete: () => import('./autocomplete/autocomplete.component').then((m) => m.AutocompleteComponent),
    selectOffice: () => import('./select-office/select-office.component').then((m) => m.SelectOfficeComponent),
  },
};
