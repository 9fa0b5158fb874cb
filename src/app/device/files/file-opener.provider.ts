import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { PublishedPlugins } from '../published-plugins';

/**
 * Hands stored files to the phone's viewer, which tells their type by the ending. Callers tell the customer
 * when that fails.
 */
@Injectable({ providedIn: 'root' })
export class FileOpenerProvider {
  private readonly plugins = inject(PublishedPlugins);
  private readonly logs = inject(LogsProvider);

  openPdf(filePath: string): Promise<void> {
    return this.openFile(filePath);
  }

  async openFile(filePath: string): Promise<void> {
    try {
      const { FileViewer } = await this.plugins.fileViewer();
      await FileViewer.openDocumentFromLocalPath({ path: filePath });
    } catch (error) {
      this.logs.errorLog('FileOpenerProvider', `openFile KO: ${String(error)}`);
      throw error;
    }
  }
}
