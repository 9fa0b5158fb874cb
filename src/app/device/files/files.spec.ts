/*
 * Tries downloading, opening, sharing and scanning against a simulated phone, with HTTP and the
 * alerts replaced by test doubles. `start` prepares the phone and the injector for each case and
 * has to run before the first injection. Plugin answers are set on the phone before the call that
 * needs them. The results are then read from the phone's recorded arguments, the callbacks and the
 * alert mock.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { setEnvironment } from '@testing/environment';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { FileDownlaoderProvider } from './file-downlaoder.provider';
import { FileOpenerProvider } from './file-opener.provider';
import { ScannerQrProvider } from './scanner-qr.provider';
import { SharingProvider } from './sharing.provider';

describe('files, sharing and scanning', () => {
  // Shared by the cases, so `start` clears it; otherwise the checks for exactly one alert would
  // count those of earlier cases.
  const presentInfoBrivonaStyle = vi.fn();

  const start = () => {
    const phone = usePhone();
    setEnvironment({ env: { browserMode: false } });
    presentInfoBrivonaStyle.mockClear();
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        providePublishedPlugins(phone),
        { provide: AlertProvider, useValue: { presentInfoBrivonaStyle } },
      ],
    });
    return phone;
  };

  it('stores a PDF in the data folder and opens it; a name never leaves that folder', async () => {
    const phone = start();
    phone.answer('FileTransfer', 'downloadFile', {});
    phone.answer('FileViewer', 'openDocumentFromLocalPath', null);
    const files = TestBed.inject(FileDownlaoderProvider);
    const path = await files.downloadPdf('https://brivona.example/1.pdf', 'File Downloaded');
    // An empty name falls back to 'file', just as a missing one does.
    await files.downloadPdf('https://brivona.example/2.pdf', '');
    // Both slashes become underscores: '../../3' turns into '.._.._3', one plain file name below
    // 'downloads'.
    await files.downloadPdf('https://brivona.example/3.pdf', '../../3');
    await TestBed.inject(FileOpenerProvider).openPdf(path as string);
    expect(phone.argsOf('Filesystem', 'getUri').flat()).toEqual([
      { directory: 'DATA', path: 'downloads/File Downloaded.pdf' },
      { directory: 'DATA', path: 'downloads/file.pdf' },
      { directory: 'DATA', path: 'downloads/.._.._3.pdf' },
    ]);
    // The transfer gets the full local address from `getUri`, the very one that `downloadPdf`
    // returned, and not the relative path.
    expect(phone.argsOf('FileTransfer', 'downloadFile')[0]).toEqual([{ url: 'https://brivona.example/1.pdf', path }]);
    expect(phone.argsOf('FileViewer')).toEqual([[{ path }]]);
  });

  it('rejects when the download or the viewer fails', async () => {
    const phone = start();
    phone.answer('FileTransfer', 'downloadFile', new Error('HTTP 500'));
    // The downloader logs the cause and rejects without a reason, whereas the opener passes its
    // error on.
    await expect(TestBed.inject(FileDownlaoderProvider).downloadPdf('/1.pdf')).rejects.toBeUndefined();
    await expect(TestBed.inject(FileOpenerProvider).openPdf('nothing.pdf')).rejects.toThrow();
  });

  it.each([
    ['a PDF', 200, '%PDF-1.4', true],
    ['an error inside a 200', 200, '{"error":{"code":5}}', false],
    ['no such document', 404, '{}', false],
  ])("stores a document of the customer's own, fetched with their session, only when it is one: %s", async (...one) => {
    const [, status, body, isStored] = one;
    const phone = start();
    // Not awaited yet: the promise can settle only after the request below has been answered. The
    // catch turns a rejection into undefined, so `path` is missing in the two failing rows.
    const stored = TestBed.inject(FileDownlaoderProvider)
      .downloadOwnPdf('https://brivona.example/J1', 'J1')
      .catch(() => undefined);
    // The request goes out only after the steps that prepare the folder, so the lookup is repeated
    // until it is there.
    const request = await vi.waitFor(() =>
      TestBed.inject(HttpTestingController).expectOne('https://brivona.example/J1'),
    );
    // One byte for each sign, since the app expects an ArrayBuffer. The second row arrives with
    // status 200 but holds no '%PDF-', so it must not be written.
    request.flush(Uint8Array.from(body, (sign) => sign.charCodeAt(0)).buffer, { status, statusText: '-' });
    const path = await stored;
    expect(path?.endsWith('/downloads/J1.pdf') ?? false).toBe(isStored);
    expect(phone.argsOf('Filesystem', 'writeFile')).toEqual(isStored ? [[{ path, data: btoa(body) }]] : []);
  });

  it('shares through the app of the network, and tells when there is none', async () => {
    start();
    // The callbacks are the last two arguments, success before failure. Counting from the end fits
    // both networks, because Instagram's call is one argument shorter.
    const share = (ok: boolean) => vi.fn((...args: unknown[]) => (args.at(ok ? -2 : -1) as () => void)());
    const socialsharing = { shareViaInstagram: share(true), shareViaTwitter: share(false) };
    Object.assign(window, { plugins: { socialsharing } });
    const sharing = TestBed.inject(SharingProvider);
    await sharing.selectedSocialNetwork('Instagram', 'https://a.example', 'Mira');
    // Cutting off the two callbacks leaves the message and the empty image; Instagram's method
    // takes no address.
    expect(socialsharing.shareViaInstagram.mock.calls[0].slice(0, -2)).toEqual(['Mira', null]);
    expect(presentInfoBrivonaStyle).not.toHaveBeenCalled();
    await sharing.selectedSocialNetwork('Twitter', 'https://a.example', 'Mira');
    expect(socialsharing.shareViaTwitter.mock.calls[0].slice(0, -2)).toEqual(['Mira', null, 'https://a.example']);
    expect(presentInfoBrivonaStyle).toHaveBeenCalledOnce();
    // The window outlives the case, and a plugin left on it would be found by later ones.
    delete window.plugins;
  });

  it('uses the share sheet for any other network, and takes a change of mind for no failure', async () => {
    const phone = start();
    const sharing = TestBed.inject(SharingProvider);
    // Lower case on purpose: 'twitter' is not the known name 'Twitter', so the share sheet is
    // used.
    await sharing.selectedSocialNetwork('twitter', 'https://a.example', 'Mira');
    expect(phone.argsOf('Share')).toEqual([[{ text: 'Mira', url: 'https://a.example' }]]);
    phone.answer('Share', 'share', new Error('Share canceled'));
    await sharing.selectedSocialNetwork('', 'https://a.example', 'Mira');
    expect(presentInfoBrivonaStyle).not.toHaveBeenCalled();
    phone.answer('Share', 'share', new Error('broken'));
    await sharing.selectedSocialNetwork('', 'https://a.example', 'Mira');
    expect(presentInfoBrivonaStyle).toHaveBeenCalledOnce();
  });

  // The last column holds what success and failure were called with first; undefined stands for a
  // callback that did not run. A cancelled scan runs neither, and a text that fails the address
  // check gives true to failure.
  it.each([
    ['a text', 'WIFI:S:a b;;', false, ['WIFI:S:a b;;', undefined]],
    ['an address with blanks', 'www. brivona .es', true, ['www.brivona.es', undefined]],
    ['something else', 'WIFI', true, [undefined, true]],
    ['blanks', '   ', true, [undefined, true]],
    ['a cancelled scan', undefined, true, [undefined, undefined]],
  ])('scans %s', async (_, scanned, checkAddress, [text, error]) => {
    const phone = start();
    phone.owner = { ...phone.owner, scans: async () => scanned };
    const success = vi.fn();
    const failure = vi.fn();
    await TestBed.inject(ScannerQrProvider).decodeQr(success, failure, checkAddress);
    expect([success.mock.calls[0]?.[0], failure.mock.calls[0]?.[0]]).toEqual([text, error]);
  });
});
