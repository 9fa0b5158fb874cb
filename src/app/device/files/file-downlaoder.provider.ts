import { Injectable, inject } from '@angular/core';
import { Headers, HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { openExternally, openExternallyLater } from '@app/shell/native/system-browser';
import { PublishedPlugins } from '../published-plugins';

/** Brings documents onto the phone; a browser opens them itself. */
@Injectable({ providedIn: 'root' })
export class FileDownlaoderProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly plugins = inject(PublishedPlugins);
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly logs = inject(LogsProvider);

  /** Gives the stored file's local address, or nothing in a browser. Call it there in answer to a tap. */
  downloadPdf(address: string, name?: string): Promise<string | undefined> {
    return this.downloadFile(address, `${name || 'file'}.pdf`);
  }

  /** The same for one of the customer's own, which may be missing or out of reach once the session has ended. */
  async downloadOwnPdf(address: string, name: string): Promise<string | undefined> {
    const openInTab = this.bridge.available ? undefined : openExternallyLater();
    try {
      await this.http.checkFile(address);
    } catch {
      openInTab?.();
      return Promise.reject();
    }
    if (!openInTab) return this.downloadPdf(address, name);
    openInTab(address);
    return undefined;
  }

  /** The same for a file of any type, which the phone's viewer tells by the ending of its name. */
  async downloadFile(address: string, fileName: string): Promise<string | undefined> {
    if (!this.bridge.available) {
      openExternally(address);
      return undefined;
    }
    try {
      return await this.store(address, fileName.replace(/[/\\]/g, '_'));
    } catch (error) {
      this.logs.errorLog('FileDownlaoderProvider', `downloadFile KO: ${String(error)}`);
      return Promise.reject();
    }
  }

  async downloadAndShowCsv(address: string, headers?: Headers | null): Promise<string | null> {
    return this.http.downloadFileCsv(address, headers ?? undefined).catch(() => null);
  }

  private async store(address: string, fileName: string): Promise<string> {
    const { Directory, Filesystem } = await this.plugins.filesystem();
    const { FileTransfer } = await this.plugins.fileTransfer();
    const { uri } = await Filesystem.getUri({ directory: Directory.Data, path: fileName });
    await FileTransfer.downloadFile({ url: new URL(address, document.baseURI).href, path: uri });
    return uri;
  }
}
