/*
 * Ties the names of the SIM blocks to functions that load their components. Every entry is a
 * dynamic import, so a component's code is fetched when its function is called and not with this
 * table. The property name is the key of a block, and it need not resemble the class that the
 * import yields.
 */
import { BlockTable } from '@app/cms/block/block-table';

export const simBlocks: BlockTable = {
  Funcional: {
    simManagement: () => import('./sim-management/sim-management.component').then((m) => m.SimManagementComponent),
    pukCode: () => import('./puk-code/puk-code.component').then((m) => m.PukCodeComponent),
    mainSim: () => import('./main-sim/main-sim.component').then((m) => m.MainSimComponent),
    linkSim: () => import('./link-sim/link-sim.component').then((m) => m.LinkSim),
    activateSim: () => import('./activate-sim/activate-sim.component').then((m) => m.ActivateSim),
    linkQrEsim: () => import('./link-qr-esim/link-qr-esim.component').then((m) => m.LinkQrEsim),
    activateQrEsim: () => import('./activate-qr-esim/activate-qr-esim.component').then((m) => m.ActivateQrEsim),
    smReplacementReason: () =>
      import('./sm-replacement-reason/sm-replacement-reason.component').then((m) => m.SMSelectReasonComponent),
    smSelectFormat: () =>
      import('./sm-select-format/sm-select-format.component').then((m) => m.SMSelectFormatComponent),
    // This class is spelt with `ESim` and serves the physical card, while the one of
    // `smSelectedEsimFormat` is spelt with `Esim`. Check the folder, not the class name, before
    // touching either.
    smSelectedSimFormat: () =>
      import('./sm-selected-sim-format/sm-selected-sim-format.component').then((m) => m.SMSelectedESimFormatComponent),
    smSelectedEsimFormat: () =>
      import('./sm-selected-esim-format/sm-selected-esim-format.component').then(
        (m) => m.SMSelectedEsimFormatComponent,
      ),
    sendMessenger: () => import('./send-messenger/send-messenger.component').then((m) => m.SendMessengerComponent),
    smConfirmData: () => import('./sm-confirm-data/sm-confirm-data.component').then((m) => m.SMConfirmDataComponent),
  },
};
