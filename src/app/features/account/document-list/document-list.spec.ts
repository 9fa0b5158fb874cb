import { describe, expect, it, vi } from 'vitest';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { renderBlock } from '@testing/render-block';
import { MyDocumentationBulletinsComponent } from '../my-documentation-bulletins/my-documentation-bulletins.component';
import { MyDocumentationReceiptsComponent } from '../my-documentation-receipts/my-documentation-receipts.component';

const module = {
  literalID: 'Compra',
  literalType: 'comprobante',
  literalDownloadPdf: 'Compra_PDF',
  literalBulletin: 'Boletín',
  literalDownload: 'Descargar',
  literalNoDocuments: 'Nada',
  literalMicroError: 'Fallo',
};
const document = [
  { id: 'C1', name: 'Comprobante', creationDate: '01/02/2023' },
  { id: 'B1', name: 'BOLETIN DIGITAL', creationDate: '03/04/2024' },
];

describe('the lists of documents', () => {
  it.each([
    [MyDocumentationReceiptsComponent, 'Compra C1', '01-02-2023', 'C1', 'Compra_PDF'],
    [MyDocumentationBulletinsComponent, 'Boletín', '03-04-2024', 'B1', 'Boletin_Digital_PDF'],
  ])('each show and download their own kind', async (block, heading, date, id, category) => {
    const showDocument = vi.fn();
    const providers = [{ provide: DocumentViewer, useValue: { showDocument } }];
    const { answer, text, tap } = await renderBlock<unknown>(block, { module, providers, customer: {} });
    await answer({ document, error: {} });
    expect(text()).toMatch(new RegExp(`^${heading} ?${date} ${date} Descargar$`));
    await tap('Descargar');
    expect(showDocument).toHaveBeenCalledWith(id, '12345678Z', category, expect.anything());
  });

  it.each([
    [{}, 'Nada'],
    [{ document, error: { code: 4 } }, 'Fallo Reintentar'],
  ])('tell no documents from a failure: %j', async (body, shown) => {
    const { answer, text } = await renderBlock(MyDocumentationReceiptsComponent, { module, customer: {} });
    await answer(body);
    expect(text()).toBe(shown);
  });
});
