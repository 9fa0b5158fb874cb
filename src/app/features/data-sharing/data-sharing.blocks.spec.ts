import { give } from '@app/shell/navigation/nav-param';
import { tryBlocks } from '@testing/trials/try-blocks';
import { dataSharingBlocks } from './data-sharing.blocks';
import { receiverParam } from './transfers/data-transfer.model';

const giver = { customer: '01234567L', line: '600200201' };
const sending = { ...giver, params: () => [give(receiverParam, '600200202')], taps: ['Más gigas', 'Compartir'] };

tryBlocks(dataSharingBlocks, {
  bonoOneHundredGeneric: { line: '600100101', taps: ['Bono 100 MB'], silent: ['multipleServices/'] },
  bonusDashboard: { line: '600100101', taps: ['Bono 100 MB'], silent: true },
  historical: giver,
  linesManagement: {
    customer: '22100001Z',
    line: '622150011',
    taps: ['Activar en todas'],
    // Where no line has a state, the page has nothing to offer and closes.
    isAbout: ['dataTransferState'],
  },
  linkShareGigas: { ...giver, silent: true },
  megaDepositActivation: {
    customer: '01234567L',
    line: '600200204',
    taps: ['Activar mi hucha'],
    // It only tells whose data is unlimited: the deposit costs them nothing either.
    canDoWithout: ['usageReport'],
  },
  // The status box beside them tells why they stay off.
  shareGigasButton: { ...giver, silent: true },
  shareGigasPeriodicalButton: { ...giver, silent: true },
  shareGigasDashboard: giver,
  shareGigasStep1: giver,
  shareGigasStep2: sending,
  // Who else might receive data matters to no share that ends.
  shareGigasPeriodicalStep1: { ...giver, taps: ['Cancelar'], canDoWithout: ['dataTransferState'] },
  shareGigasPeriodicalStep2: sending,
});
