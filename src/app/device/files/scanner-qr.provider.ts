/*
 * Scans a code with the back camera and reports through two callbacks. `decodeQr` takes the raw
 * text from `scan`, sorts cancelled scans from failures and, if asked, checks for an address
 * before reporting success. An error of the scanner does not reject the returned promise, so a
 * caller learns of it through `failure` alone.
 */
import { Injectable, inject } from '@angular/core';
import { LogsProvider } from '@app/shell/logs/logs.provider';
import { PublishedPlugins } from '../published-plugins';

/** A dot inside a word, or the beginning that addresses have. */
const looksLikeAddress = (text: string) => /\S\.\S{2}|(?:www|(?:ftp|https?):\/\/)\S/.test(text);

/**
 * Either this one code or 'cancel' anywhere in the message is enough. A rejection with null has
 * neither and counts as a failure.
 */
const isCancelled = (error: unknown) => {
  const { code, message } = (error ?? {}) as { code?: string; message?: string };
  return code === 'OS-PLUG-BARC-0006' || /cancel/i.test(message ?? '');
};

@Injectable({ providedIn: 'root' })
export class ScannerQrProvider {
  private readonly plugins = inject(PublishedPlugins);
  private readonly logs = inject(LogsProvider);

  /** A customer who cancels hears nothing. With `checkAddress` only an address counts, without its blanks. */
  async decodeQr(
    success: (text: string) => void,
    failure: (error: unknown) => void,
    checkAddress = false,
  ): Promise<void> {
    let text: string;
    try {
      text = await this.scan();
    } catch (error) {
      this.logs.debugLog('ScannerQrProvider', 'decodeQr KO');
      return isCancelled(error) ? undefined : failure(error);
    }
    if (!checkAddress) return success(text);
    const address = text.replace(/\s/g, '');
    return looksLikeAddress(address) ? success(address) : failure(true);
  }

  private async scan(): Promise<string> {
    const scanner = await this.plugins.scanner();
    const { ScanResult } = await scanner.CapacitorBarcodeScanner.scanBarcode({
      hint: scanner.CapacitorBarcodeScannerTypeHint.ALL,
      cameraDirection: scanner.CapacitorBarcodeScannerCameraDirection.BACK,
      scanOrientation: scanner.CapacitorBarcodeScannerScanOrientation.PORTRAIT,
    });
    // A missing result becomes an empty text, which succeeds without the address check and fails
    // with it.
    return ScanResult ?? '';
  }
}
