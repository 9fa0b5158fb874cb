import { Injectable, inject } from '@angular/core';
import { ProductCatalogDataProvider } from './product-catalog.data-provider';

/** What the app asks about the products that the brand sells. */
@Injectable({ providedIn: 'root' })
export class ProductCatalogProvider {
  private readonly data = inject(ProductCatalogDataProvider);

  /** Resolves once a catalogue is there. It is loaded once a session. */
  getData(): Promise<void> {
    return this.data.doGetDataRequest();
  }
}
