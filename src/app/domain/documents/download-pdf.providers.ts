import { Injectable, inject } from '@angular/core';
import { FileDownlaoderProvider } from '@app/device/files/file-downlaoder.provider';
import { toSafeAddress } from '@app/shell/native/system-browser';
import { documentAddress } from './document-address';

/** The local address of the file on a phone. Nothing in a browser, where a new tab shows the file by then. */
export type Download = Promise<string | undefined>;

export enum DocumentationPdfCategory {
  BOLETIN_DE_INSTALACION = 'Boletin_Digital_PDF',
  COMPROBANTE_DE_VENTAS = 'Comprobante_Venta_PDF',
}

const nothingToFetch = (): Download => Promise.reject(new Error('no document was named'));

/** Fetches a bill, or any PDF whose address is known. Blocks go through the `DocumentViewer`. */
@Injectable({ providedIn: 'root' })
export class DownloadInvoicesPdfProvider {
  private readonly files = inject(FileDownlaoderProvider);

  getData(billId: string): Download {
    return billId ? this.files.downloadOwnPdf(documentAddress(billId, 'Facturas_PDF'), billId) : nothingToFetch();
  }

  getPdf(address: string): Download {
    const name = address.split(/[/\\]/).at(-1)?.replace('.pdf', '');
    const safe = address && toSafeAddress(address);
    return safe ? this.files.downloadPdf(safe, name) : nothingToFetch();
  }
}

/** Fetches a document of the customer's: a bulletin, a receipt, a contract. Blocks go through the `DocumentViewer`. */
@Injectable({ providedIn: 'root' })
export class DownloadDocumentationPdfProvider {
  private readonly files = inject(FileDownlaoderProvider);

  getData(documentId: string, individualPublicId: string, category: string): Download {
    if (!documentId) return nothingToFetch();
    return this.files.downloadOwnPdf(documentAddress(documentId, category, individualPublicId), documentId);
  }
}
