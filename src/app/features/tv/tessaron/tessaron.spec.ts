import { describe, expect, it } from 'vitest';
import { ProductInventoryTessaronModel } from './product-inventory-tessaron.model';
import { TessaronOrderModel } from './tessaron-order.model';

describe('Tessaron', () => {
  it('goes by the newest subscription to a platform, and invents no date for it', () => {
    const productOffering = { id: '1.2' };
    const party = (validFor?: object) => [{ name: 'msisdn_principal', validFor }];
    const inventory = new ProductInventoryTessaronModel([
      { productOffering, status: 'terminated', startDate: '2023-01-01T12:00:00Z' },
      {
        productOffering,
        status: 'Active',
        startDate: '2025-01-07T12:00:00Z',
        relatedParty: party({ startDateTime: '2025-01-07T12:00:00' }),
      },
      { productOffering: { id: '1.3' }, relatedParty: party() },
    ]);
    expect(inventory.findById('1.2')?.hasState('active')).toBe(true);
    expect(['1.2', '1.3'].map((id) => inventory.findById(id)?.formateStartDateSubscription())).toEqual([
      '07/01/2025',
      '',
    ]);
  });

  it.each([
    ['completed', 'cine.example/alta', 'https://cine.example/alta'],
    ['completed', 'http://cine.example', 'https://cine.example'],
    ['completed', 'javascript:robar()//https://', ''],
    ['rejected', 'https://cine.example', ''],
  ])('reads the magic link of a %s order: %s', (state, value, link) => {
    const orderItem = [{ product: { characteristic: [{ name: 'REDIRECTION_URL', value }] } }];
    expect(new TessaronOrderModel({ state, orderItem }).magicLink).toBe(link);
  });
});
