import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { LocalStoreUtilsProvider } from '@app/shell/store/local-store-utils.provider';
import { ProductCatalogDataProvider } from './product-catalog.data-provider';
import { ProductCatalogProvider } from './product-catalog.provider';

const HOUR = 3_600_000;
const catalogueOf = (phrase: string) => ({ productSpecification: [{ id: 'C_1864', wzqFraseComercial: phrase }] });
const isBackend = ({ url }: { url: string }) => url.includes('/productSpecification/');
const isCopy = ({ url }: { url: string }) => url.startsWith('assets/');

function setUp() {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const server = TestBed.inject(HttpTestingController);
  const store = TestBed.inject(LocalStoreUtilsProvider);
  const phrase = () =>
    TestBed.inject(ProductCatalogDataProvider)
      .getRootSessionModel()
      .productSpecification.getProductByProductSpecificationId('C_1864').wzqFraseComercial;
  const next = (matches: typeof isBackend) => vi.waitFor(() => server.expectOne(matches));
  return { catalogue: TestBed.inject(ProductCatalogProvider), server, store, phrase, next };
}

describe('ProductCatalogProvider', () => {
  it.each([
    ['young', 23, 0],
    ['old', 25, 1],
  ])('begins with a stored catalogue, and asks anew for an %s one', async (_age, hours, requests) => {
    const { catalogue, server, store, phrase } = setUp();
    await store.set('catalog_', { createdAt: new Date(Date.now() - hours * HOUR), ...catalogueOf('stored') });
    await catalogue.getData();
    expect(phrase()).toBe('stored');
    await new Promise((resolve) => setTimeout(resolve));
    const found = server.match(isBackend);
    expect(found).toHaveLength(requests);
    if (!requests) return;
    found[0].flush(catalogueOf('fresh'));
    await vi.waitFor(() => expect(phrase()).toBe('fresh'));
    await vi.waitFor(async () => expect(await store.get('catalog_')).toMatchObject(catalogueOf('fresh')));
  });

  it.each([
    ['nothing is stored', undefined],
    ['the stored one has no products', { createdAt: new Date() }],
  ])('waits for the backend when %s, and keeps its answer', async (_what, stored) => {
    const { catalogue, store, phrase, next } = setUp();
    await store.set('catalog_', stored);
    const loaded = catalogue.getData();
    (await next(isBackend)).flush(catalogueOf('fresh'));
    await loaded;
    expect(phrase()).toBe('fresh');
    await vi.waitFor(async () => expect(await store.get('catalog_')).toMatchObject(catalogueOf('fresh')));
  });

  it('asks anew when its request was cancelled', async () => {
    const { catalogue, phrase, next } = setUp();
    void catalogue.getData();
    await next(isBackend);
    TestBed.inject(HttpDefaultClientProvider).cancelAllPendingHttpSubscriptions();
    const loaded = catalogue.getData();
    (await next(isBackend)).flush(catalogueOf('fresh'));
    await loaded;
    expect(phrase()).toBe('fresh');
  });

  it.each([
    ['refuses', {}, 400],
    ['says that the session has expired', { status: { code: '9999' } }, 200],
  ])('takes the copy inside the app when the backend %s, and does not store it', async (_what, answer, status) => {
    const { catalogue, store, phrase, next } = setUp();
    const loaded = catalogue.getData();
    (await next(isBackend)).flush(answer, { status, statusText: '' });
    (await next(isCopy)).flush(catalogueOf('copy'));
    await loaded;
    expect(phrase()).toBe('copy');
    expect(await store.keys()).toEqual([]);
  });

  it('fails when there is no catalogue at all, and asks again next time', async () => {
    const { catalogue, next } = setUp();
    const failed = expect(catalogue.getData()).rejects.toBeUndefined();
    (await next(isBackend)).flush({}, { status: 400, statusText: '' });
    (await next(isCopy)).flush('', { status: 404, statusText: '' });
    await failed;
    void catalogue.getData();
    await next(isBackend);
  });
});
