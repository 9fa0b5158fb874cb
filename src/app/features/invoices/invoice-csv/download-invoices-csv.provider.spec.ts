/*
 * Checks that a sample takes the place of the CSV file when the environment lists the service as
 * mocked.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { DOWNLOAD_INVOICE_SERVICE_ID } from '@app/shell/http/resource-paths';
import { setEnvironment } from '@testing/environment';
import { DownloadInvoicesCsvProvider } from './download-invoices-csv.provider';

it('reads the sample, which has no line breaks, as a bill of today whatever bill was asked for', async () => {
  setEnvironment({ mocksServices: new Set([DOWNLOAD_INVOICE_SERVICE_ID]) });
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  // Not awaited yet: the request has to be open before expectOne can find and answer it.
  const bill = TestBed.inject(DownloadInvoicesCsvProvider).getData('J1', new Date(2018, 0, 1));
  TestBed.inject(HttpTestingController)
    .expectOne(({ url }) => url.endsWith('/invoiceFile.json'))
    .flush({ invoice: '1___  Total a pagar;45,30___2___  Resto conceptos asociados a la línea/s;3,00___' });
  // By the date of 2018 the 3,00 would be the fee for a returned debit. As a concept it proves
  // that today's date was used.
  expect(await bill).toMatchObject({ total: '45,30', otherConcepts: [{ acount: '3,00' }] });
});
