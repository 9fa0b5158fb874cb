import { vi } from 'vitest';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { useCatalogue } from '@testing/catalogue';
import { renderBlock } from '@testing/render-block';
import { DetailedPlanComponent } from './detailed-plan.component';

const setting = { module: { literalDataError: 'Sin ficha' }, customer: {}, before: () => useCatalogue([]) };

describe('the sheet of a plan', () => {
  it('still knows its product when the customer tries again, and opens its documents', async () => {
    const showPdf = vi.fn();
    const { answer, tap, text } = await renderBlock(DetailedPlanComponent, {
      ...setting,
      params: [give(SharedNavParamKey.idProductMoreInfo, 'C_1')],
      providers: [{ provide: DocumentViewer, useValue: { showPdf } }],
    });
    await answer(404);
    await tap('Reintentar');
    await answer({
      featuresData: [{ title: 'Datos', richText: '<p>20 GB</p>' }],
      listLink: [{ title: 'Sin dirección' }, { title: 'Condiciones', url: 'https://brivona.test/c.pdf' }],
    });
    expect(text()).toBe('Datos 20 GB Condiciones');
    await tap('Condiciones');
    expect(showPdf).toHaveBeenCalledWith(
      'https://brivona.test/c.pdf',
      expect.objectContaining({ spinner: 'Descargando PDF' }),
    );
  });

  it('offers no new try when nobody has named a product', async () => {
    expect((await renderBlock(DetailedPlanComponent, setting)).text()).toBe('Sin ficha');
  });
});
