import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { FileOpenerProvider } from '@app/device/files/file-opener.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { onPageChange } from '@app/shell/navigation/page-change';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoadingProvider } from '@app/shell/overlays/loading.provider';
import { within } from '@app/shell/within';
import { Download, DownloadDocumentationPdfProvider, DownloadInvoicesPdfProvider } from './download-pdf.providers';

/** The editors' texts of the block that offers the document. What they leave out has a default. */
export interface DownloadTexts {
  spinner?: string;
  downloadErrorTitle?: string;
  downloadErrorText?: string;
  openErrorTitle?: string;
  openErrorText?: string;
}

/**
 * Shows a PDF: on a phone it is fetched behind a spinner and handed to the viewer, in a browser it opens in a new tab.
 * Call it straight from the tap, with nothing awaited before, or the browser blocks that tab.
 *
 * Each method tells whether the document was shown and never rejects: the customer has read of a failure by then.
 */
@Injectable({ providedIn: 'root' })
export class DocumentViewer {
  private readonly invoices = inject(DownloadInvoicesPdfProvider);
  private readonly documentation = inject(DownloadDocumentationPdfProvider);
  private readonly opener = inject(FileOpenerProvider);
  private readonly loading = inject(LoadingProvider);
  private readonly alerts = inject(AlertProvider);
  /** What runs now, by the document: two downloads at once would write into the same file. */
  private readonly downloads = new Map<string, Download>();
  /** Ends the wait for what the page on screen has asked for, by the document. */
  private readonly waits = new Map<string, () => void>();

  constructor() {
    // Its way to the sign-in tells the customer.
    onBusEvent(AppEvents.loginCredentialsExpired, () => this.waits.forEach((leave) => leave()));
  }

  showInvoice(billId: string, texts: DownloadTexts = {}): Promise<boolean> {
    return this.show(billId, () => this.invoices.getData(billId), texts);
  }

  /** `category` is a `DocumentationPdfCategory`, or the one that the block's module names. */
  showDocument(id: string, individualPublicId: string, category: string, texts: DownloadTexts = {}): Promise<boolean> {
    return this.show(id, () => this.documentation.getData(id, individualPublicId, category), texts);
  }

  showPdf(address: string, texts: DownloadTexts = {}): Promise<boolean> {
    return this.show(address, () => this.invoices.getPdf(address), texts);
  }

  private async show(name: string, download: () => Download, texts: DownloadTexts): Promise<boolean> {
    const { browserMode } = environment.env;
    // In a browser each document has a tab of its own. On a phone the spinner is there for one.
    if (browserMode ? this.waits.has(name) : this.waits.size) return false;
    const limit = environment.loadingSpinnerLoginAuthTimeout;
    const spinner = browserMode ? undefined : this.loading.createAndPresentLoadingSpinner(texts.spinner, limit);
    /** Tells whether the customer was still waiting. */
    const endWait = () => {
      endWatch();
      return this.waits.get(name) === leave && this.waits.delete(name);
    };
    const leave = () => {
      endWait();
      this.loading.dismissLoadingSpinner(spinner);
    };
    const endWatch = onPageChange(leave);
    this.waits.set(name, leave);
    try {
      const file = await this.fetch(name, download, limit);
      // The viewer would cover the page that the customer has gone to.
      return endWait() && (await this.openPdfFile(file, texts));
    } catch {
      if (endWait())
        this.alerts.presentError(
          texts.downloadErrorTitle || 'No hemos podido descargar el documento',
          texts.downloadErrorText || 'Inténtalo de nuevo en unos minutos.',
        );
      return false;
    } finally {
      this.loading.dismissLoadingSpinner(spinner);
    }
  }

  /** Who has left and comes back waits for the same download. */
  private async fetch(name: string, download: () => Download, limit: number): Download {
    const running = this.downloads.get(name) ?? download();
    this.downloads.set(name, running);
    try {
      return await within(limit, running);
    } finally {
      if (this.downloads.get(name) === running) this.downloads.delete(name);
    }
  }

  private async openPdfFile(file: string | undefined, texts: DownloadTexts): Promise<boolean> {
    try {
      if (file) await this.opener.openPdf(file);
      return true;
    } catch {
      this.alerts.presentError(
        texts.openErrorTitle || 'No hemos podido abrir el documento',
        texts.openErrorText || 'Comprueba que tienes una aplicación para leer archivos PDF.',
      );
      return false;
    }
  }
}
