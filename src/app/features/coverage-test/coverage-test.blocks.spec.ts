import { inject } from '@angular/core';
import { Flows } from '@app/cms/flow/flow';
import { give } from '@app/shell/navigation/nav-param';
import { fillAddress } from '@testing/trials/trial-steps';
import { tryBlocks } from '@testing/trials/try-blocks';
import { coordinatesParam, coverageTestFlow } from './coverage-test-flow';
import { coverageTestBlocks } from './coverage-test.blocks';

const face = 'phone';
const before = () => inject(Flows).begin(coverageTestFlow, { diagnosticTestLine: '600100101' });

tryBlocks(coverageTestBlocks, {
  diagnosticTestPermissions: { face, taps: ['Permitir'] },
  diagnosticTestLines: { face },
  diagnosticTestAddress: { face, before, taps: ['Comprobar aquí'], silent: ['customerView'], isAbout: ['coordenadas'] },
  diagnosticTestOtherAddress: {
    face,
    before,
    taps: [...fillAddress({ hasFloor: false }), 'Comprobar aquí'],
    onlyAsks: ['address/check'],
    isAbout: ['address'],
  },
  diagnosticTestSummary: { face, before, params: () => [give(coordinatesParam, { latitude: 40.4, longitude: -3.7 })] },
});
