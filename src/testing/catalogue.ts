import { TestBed } from '@angular/core/testing';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { ProductSpecificationDataModel } from '@app/domain/products/catalogue/product-specification.model';
import { PRODUCT_SPECIFICATION_SERVICE_ID } from '@app/shell/http/resource-paths';
import { JsonRecord } from '@app/shell/json/read-json';

/** A product as the catalogue writes it, with a commercial name and characteristics. */
export const productJson = (
  id: string,
  wzqFraseComercial = '',
  characteristics: Record<string, string | string[]> = {},
): JsonRecord => ({
  id,
  wzqFraseComercial,
  productSpecCharacteristic: Object.entries(characteristics).map(([name, values]) => ({
    name,
    productSpecCharacteristicValue: [values].flat().map((value) => ({ value })),
  })),
});

/** Gives the session a catalogue: `getData` resolves without a request, and the queries answer. */
export function useCatalogue(products: JsonRecord[]): void {
  const catalogue = new ProductSpecificationDataModel({ productSpecification: products });
  const shared = TestBed.inject(SessionDataProvider).getSharedAnswer(PRODUCT_SPECIFICATION_SERVICE_ID, () => catalogue);
  shared.clean();
  shared.model = catalogue;
  void shared.load(() => Promise.resolve(catalogue));
}
