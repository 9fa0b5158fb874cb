import { TestBed } from '@angular/core/testing';
import { createMemoryStore } from '@app/shell/store/key-value-store';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { HistoricalCampaignProvider } from './historical-campaign.provider';

const KEY = 'campaingviews_';

describe('HistoricalCampaignProvider', () => {
  const setUp = () => {
    const store = createMemoryStore();
    TestBed.configureTestingModule({
      providers: [{ provide: LocalStoreUtilsProvider, useValue: { getStorage: () => store } }],
    });
    return { store, campaigns: TestBed.inject(HistoricalCampaignProvider) };
  };

  it('counts each campaign by itself, also when views come at the same moment, until the next start', async () => {
    const { store, campaigns } = setUp();
    await Promise.all(['A', 'A', 'B', 'A'].map((cid) => campaigns.addCampaingVisualization(cid)));
    expect(await store.get(KEY)).toEqual([
      { campaingCmsId: 'A', currentViews: 3 },
      { campaingCmsId: 'B', currentViews: 1 },
    ]);
    expect(await campaigns.getCampaingViews('A')).toBe(3);

    campaigns.resetCampaingStoredViewsAtNewCustomerSession();
    expect(await campaigns.getCampaingViews('A')).toBe(0);
  });

  it('takes unreadable views for none, but adds nothing to them; a failed write does not stop the campaign', async () => {
    const { store, campaigns } = setUp();
    store.set = () => Promise.reject(new Error('full'));
    await expect(campaigns.addCampaingVisualization('A')).resolves.toBeUndefined();
    store.get = () => Promise.reject(new Error('closed'));
    expect(await campaigns.getCampaingViews('A')).toBe(0);
    await expect(campaigns.addCampaingVisualization('A')).rejects.toThrow('closed');
  });
});
