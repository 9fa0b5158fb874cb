import { Injectable, inject } from '@angular/core';
import { Headers, HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { NativeBridge } from '@app/shell/native/native-bridge';
import { openExternally, openExternallyLater } from '@app/shell/native/system-browser';
import { PublishedPlugins } from '../published-plugins';
import { DownloadsFolder } from './downloads-folder';
import { readAsBase64 } from './read-as-base64';

/** Some begin with other signs. */
const isPdf = (file: ArrayBuffer) => new TextDecoder('latin1').decode(file.slice(0, 1024)).includes('%PDF-');

/** Brings documents onto the phone; a browser opens them itself. */
@Injectable({ providedIn: 'root' })
export class FileDownlaoderProvider {
  private readonly bridge = inject(NativeBridge);
  private readonly plugins = inject(PublishedPlugins);
  private readonly folder = inject(DownloadsFolder);
  private readonly http = inject(HttpDefaultClientProvider);
  private readonly logs = inject(LogsProvider);

  /** Gives the stored file's local address, or nothing in a browser. Call it there in answer to a tap. */
  downloadPdf(address: string, name?: string): Promise<string | undefined> {
    return this.downloadFile(address, `${name || 'file'}.pdf`);
  }

  /**
   * The same for one of the customer's own, which may be missing or out of reach once the session has ended. A phone
   * doesn't send that session with its downloads, so the app fetches the file itself.
   */
  downloadOwnPdf(address: string, name: string): Promise<string | undefined> {
    if (!this.bridge.available) return this.openOwnPdf(address);
    return this.store(`${name}.pdf`, async (path) => {
      const file = await this.http.downloadFile(address);
      if (!isPdf(file)) throw new Error('no PDF');
      const { Filesystem } = await this.plugins.filesystem();
      await Filesystem.writeFile({ path, data: await readAsBase64(new Blob([file])) });
    });
  }

  /** The same for a file of any type, which the phone's viewer tells by the ending of its name. */
  async downloadFile(address: string, fileName: string): Promise<string | undefined> {
    if (!this.bridge.available) {
      openExternally(address);
      return undefined;
    }
    return this.store(fileName, async (path) => {
      const { FileTransfer } = await this.plugins.fileTransfer();
      await FileTransfer.downloadFile({ url: new URL(address, document.baseURI).href, path });
    });
  }

  async downloadAndShowCsv(address: string, headers?: Headers | null): Promise<string | null> {
    return this.http.downloadFileCsv(address, headers ?? undefined).catch(() => null);
  }

  private async openOwnPdf(address: string): Promise<undefined> {
    const openInTab = openExternallyLater();
    try {
      await this.http.checkFile(address);
    } catch {
      openInTab();
      return Promise.reject();
    }
    openInTab(address);
  }

  /** Gives the address at which `write` has put the file. */
  private async store(fileName: string, write: (path: string) => Promise<void>): Promise<string> {
    try {
      await this.folder.emptied;
      const { Directory, Filesystem } = await this.plugins.filesystem();
      const directory = Directory.Data;
      // Rejects where there is one.
      await Filesystem.mkdir({ directory, path: this.folder.path }).catch(() => undefined);
      const path = `${this.folder.path}/${fileName.replace(/[/\\]/g, '_')}`;
      const { uri } = await Filesystem.getUri({ directory, path });
      await write(uri);
      return uri;
    } catch (error) {
      this.logs.errorLog('FileDownlaoderProvider', `download KO: ${String(error)}`);
      return Promise.reject();
    }
  }
}
