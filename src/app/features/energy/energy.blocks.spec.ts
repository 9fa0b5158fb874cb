import { inject } from '@angular/core';
import { give } from '@app/shell/navigation/nav-param';
import { tryBlocks } from '@testing/trials/try-blocks';
import { BrivonaEnergyProvider } from './contracts/brivona-energy.provider';
import { energyContractParam } from './contracts/energy-contract.model';
import { energyBlocks } from './energy.blocks';

tryBlocks(energyBlocks, {
  // The backend knows a passport by another id.
  brivonaEnergiaProductos: [{}, { customer: 'AB1234567' }],
  brivonaEnergiaDetail: {
    params: async () => [give(energyContractParam, (await inject(BrivonaEnergyProvider).getData())[0])],
  },
});
