/*
 * Fetches the CSV file of a bill and has mapCsvData turn its text into the model. Where the
 * environment lists the service as mocked, a sample is read instead, and the id and date asked for
 * play no part.
 */
import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { FileDownlaoderProvider } from '@app/device/files/file-downlaoder.provider';
import { documentAddress } from '@app/domain/documents/document-address';
import { injectApiLayerHeaders } from '@app/shell/http/api-layer-headers';
import { MocksProvider } from '@app/shell/http/mocks.provider';
import { DOWNLOAD_INVOICE_SERVICE_ID } from '@app/shell/http/resource-paths';
import { readRecord, readText } from '@app/shell/json/read-json';
import { DownloadBillModel } from './download-bill.model';
import { mapCsvData } from './map-csv-data';

/** What a bill is made of stands only in its CSV file. */
@Injectable({ providedIn: 'root' })
export class DownloadInvoicesCsvProvider {
  private readonly files = inject(FileDownlaoderProvider);
  private readonly mocks = inject(MocksProvider);
  private readonly headers = injectApiLayerHeaders();

  async getData(billId: string, billDate: Date): Promise<DownloadBillModel> {
    if (environment.mocksServices.has(DOWNLOAD_INVOICE_SERVICE_ID)) return this.getSample();
    const text = await this.files.downloadAndShowCsv(documentAddress(billId, 'Facturas_CSV'), this.headers());
    // A missing text counts as an empty file, which mapCsvData refuses. The caller gets a rejected
    // promise, not a bill of 0 euros.
    return mapCsvData(text ?? '', billDate);
  }

  /** The sample writes its line breaks as "___". */
  private async getSample(): Promise<DownloadBillModel> {
    const sample = readRecord(await this.mocks.getApiMock(DOWNLOAD_INVOICE_SERVICE_ID));
    // The breaks have to be back before the parsing, which goes line by line. Today's date selects
    // the newer format.
    return mapCsvData(readText(sample['invoice']).replaceAll('___', '\n'), new Date());
  }
}
