import { Json, readList, readRecord, readText } from '@app/shell/json/read-json';
import { CatalogErrorModel } from '../catalog-error.model';
import { ProductInventoryCharacteristicListModel } from './inventory-characteristics.model';

interface MultiLineInventoryItemModel {
  /** The line's number. */
  readonly id: string;
  /** Its role: "lineaFija", "primeraLinea", "segundaLinea" or "lineaAdicional". */
  readonly name: string;
  readonly characteristics: ProductInventoryCharacteristicListModel;
}

/** The lines that make up a pack. */
export class MultiLineInventoryModel {
  readonly product: readonly MultiLineInventoryItemModel[];
  readonly error: CatalogErrorModel;

  constructor(json?: Json) {
    const answer = readRecord(json);
    this.product = readList(answer['product'], readRecord).map((line) => ({
      id: readText(line['id']),
      name: readText(line['name']),
      characteristics: new ProductInventoryCharacteristicListModel(line['productCharacteristic']),
    }));
    this.error = new CatalogErrorModel(answer['error']);
  }
}
