import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { FakePage, blockProviders } from '@testing/render-block';
import { FileDownlaoderProvider } from '@app/device/files/file-downlaoder.provider';
import { FileOpenerProvider } from '@app/device/files/file-opener.provider';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { DocumentViewer } from './document-viewer';

const texts = { downloadErrorTitle: 'Sin descarga', openErrorTitle: 'Sin visor' };

function setUp() {
  const downloadPdf = vi.fn().mockResolvedValue('file:///a.pdf');
  const openPdf = vi.fn().mockResolvedValue(undefined);
  const presentError = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      blockProviders(new FakePage(), {}),
      { provide: FileDownlaoderProvider, useValue: { downloadPdf, downloadOwnPdf: downloadPdf } },
      { provide: FileOpenerProvider, useValue: { openPdf } },
      { provide: AlertProvider, useValue: { presentError } },
    ],
  });
  const alerts = () => presentError.mock.calls.map(([title]) => title);
  return { viewer: TestBed.inject(DocumentViewer), downloadPdf, openPdf, alerts };
}

describe('the document viewer', () => {
  it.each<[(viewer: DocumentViewer) => Promise<boolean>, string, string]>([
    [
      (viewer) => viewer.showInvoice('J1'),
      '/J1?category.name=Facturas_PDF&brand=brivona&individualPublicId=null',
      'J1',
    ],
    [
      (viewer) => viewer.showDocument('../D', '1-Z', 'A&b'),
      '/..%2FD?category.name=A%26b&brand=brivona&individualPublicId=1-Z',
      '../D',
    ],
    [
      (viewer) => viewer.showPdf('https://a.example/mypdf_terms.pdf'),
      'https://a.example/mypdf_terms.pdf',
      'mypdf_terms',
    ],
  ])('fetches within the tap, once for a double tap, and opens the file (%#)', async (show, address, name) => {
    const { viewer, downloadPdf, openPdf } = setUp();
    const taps = [show(viewer), show(viewer)];
    expect(downloadPdf).toHaveBeenCalledExactlyOnceWith(expect.stringContaining(address), name);
    expect(await Promise.all(taps)).toEqual([true, false]);
    expect(openPdf).toHaveBeenCalledExactlyOnceWith('file:///a.pdf');
  });

  it('tells a failed download from a file that does not open', async () => {
    const { viewer, downloadPdf, openPdf, alerts } = setUp();
    downloadPdf.mockRejectedValueOnce(undefined);
    openPdf.mockRejectedValueOnce(undefined);
    expect([await viewer.showInvoice('J1', texts), await viewer.showInvoice('J1', texts)]).toEqual([false, false]);
    expect(alerts()).toEqual(['Sin descarga', 'Sin visor']);
  });

  it('covers no other page that the customer has gone to meanwhile, neither with the file nor with a failure', async () => {
    const { viewer, downloadPdf, openPdf, alerts } = setUp();
    for (const outcome of [Promise.resolve('file:///a.pdf'), Promise.reject(new Error('late'))]) {
      downloadPdf.mockReturnValueOnce(outcome);
      const shown = viewer.showInvoice('J1', texts);
      document.dispatchEvent(new Event('ionNavWillChange'));
      expect(await shown).toBe(false);
    }
    expect([openPdf.mock.calls, alerts()]).toEqual([[], []]);
  });

  it('goes on with the same download for who has left and taps again, and opens it once', async () => {
    const { viewer, downloadPdf, openPdf } = setUp();
    const taps = [viewer.showInvoice('J1')];
    document.dispatchEvent(new Event('ionNavWillChange'));
    taps.push(viewer.showInvoice('J1'));
    expect(await Promise.all(taps)).toEqual([false, true]);
    expect([downloadPdf.mock.calls.length, openPdf.mock.calls.length]).toEqual([1, 1]);
  });

  it.each([
    [true, 2],
    [false, 1],
  ])('fetches another document meanwhile only where it has a tab of its own (%s)', async (browserMode, fetched) => {
    setEnvironment({ env: { browserMode } });
    const { viewer, downloadPdf } = setUp();
    await Promise.all([viewer.showInvoice('J1'), viewer.showInvoice('J2')]);
    expect(downloadPdf).toHaveBeenCalledTimes(fetched);
  });

  it('asks for nothing without an id or a safe address', async () => {
    const { viewer, downloadPdf, alerts } = setUp();
    await viewer.showInvoice('', texts);
    await viewer.showPdf('javascript:alert(1)', texts);
    expect(downloadPdf).not.toHaveBeenCalled();
    expect(alerts()).toEqual(['Sin descarga', 'Sin descarga']);
  });
});
