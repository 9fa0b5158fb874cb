/*
 * Runs the trial of each block in the table, with what it needs to render. The two later steps
 * read the record of the flow, so they get one begun beforehand.
 */
import { inject } from '@angular/core';
import { Flows } from '@app/cms/flow/flow';
import { selectedDoor } from '@testing/address-search';
import { tryBlocks } from '@testing/trials/try-blocks';
import { AddressElementProvider } from '../address-component/address-element.provider';
import { addressTransferBlocks } from './address-transfer.blocks';
import { transferFlow } from './transfer-of-address.model';

const before = () =>
  inject(Flows).begin(transferFlow, {
    landlineParams: '910100100',
    selectedAddressParams: 'CALLE DEL ALMENDRO Nº 14',
    startDate: '',
    destination: {
      wzqGeographicAddress: selectedDoor().wzqGeographicAddress[0],
      fullAddressTransfer: 'CALLE MAYOR Nº 5',
    },
  });

// The order of the taps counts: the conditions can be accepted only after their link was followed,
// and the request needs them accepted.
tryBlocks(addressTransferBlocks, {
  addressTransferLink: { profile: 'Fijo', face: 'desktop' },
  // A tag is defined once a window, and would outlive the app of the first run.
  transferDomiqa: { providers: [{ provide: AddressElementProvider, useValue: { load: async () => undefined } }] },
  dataAddress: { before, silent: true },
  confirmationTransferAddress: { before, taps: ['Leer las condiciones', 'Acepto', 'Pedir la mudanza'] },
});
