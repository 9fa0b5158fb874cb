import { BlockTable } from '@app/cms/block/block-table';

export const coverageTestBlocks: BlockTable = {
  Funcional: {
    diagnosticTestPermissions: () =>
      import('./diagnostic-test-permissions/diagnostic-test-permissions.component').then(
        (m) => m.DiagnosticTestPermissionsComponent,
      ),
    diagnosticTestLines: () =>
      import('./diagnostic-test-lines/diagnostic-test-lines.component').then((m) => m.DiagnosticTestLinesComponent),
    diagnosticTestAddress: () =>
      import('./diagnostic-test-address/diagnostic-test-address.component').then(
        (m) => m.DiagnosticTestAddressComponent,
      ),
    diagnosticTestOtherAddress: () =>
      import('./diagnostic-test-other-address/diagnostic-test-other-address.component').then(
        (m) => m.DiagnosticTestOtherAddressComponent,
      ),
    diagnosticTestSummary: () =>
      import('./diagnostic-test-summary/diagnostic-test-summary.component').then(
        (m) => m.DiagnosticTestSummaryComponent,
      ),
  },
};
