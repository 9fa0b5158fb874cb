import { inject } from '@angular/core';
import { BlockPage } from '@app/cms/block/block';
import { FakePage, renderBlock } from '@testing/render-block';
import { ACTIVATED_SIM_ORDERS } from '../sim-order.model';
import { LinkSim } from './link-sim.component';

const order = (id: string, number: string, state: string) => ({
  id,
  orderItem: [
    { id: '1', state, product: { href: 'SIM', productCharacteristic: [{ name: 'TELEFONO', value: number }] } },
  ],
});
const productOrder = [
  order('1', '600111222', 'EQRECLI'),
  order('2', '600333444', 'EQADMIBUZON'),
  order('3', '600555666', 'EQPREP'),
];
const [first] = productOrder[0].orderItem;
const twoCards = [
  {
    ...productOrder[0],
    orderItem: [
      { ...first, state: 'EQACTIVADO' },
      { ...first, id: '2' },
    ],
  },
];

describe('LinkSim', () => {
  it.each([
    ['simManagement', '600 111 222'],
    ['orders', '600 111 222 600 333 444'],
    ['orders', '600 333 444', '1'],
    ['orders', '600 111 222', '1', twoCards],
    ['other', ''],
  ])(
    'lists each card that has arrived and waits, on the page %s: %s',
    async (pageId, rows, activated = '', orders = productOrder) => {
      const { answer, text } = await renderBlock(LinkSim, {
        module: { pages: 'simManagement,orders,' },
        customer: {
          lines: [
            { kind: 'mobile', number: '600111222' },
            { kind: 'mobile', number: '600333444', account: 'A2' },
          ],
        },
        before: () => {
          (inject(BlockPage) as FakePage).pageId.set(pageId);
          inject(ACTIVATED_SIM_ORDERS).add(activated);
        },
      });
      await answer({ productOrder: orders });
      expect(text()).toBe(rows);
    },
  );
});
