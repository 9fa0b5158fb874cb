import { HttpRequest, provideHttpClient } from '@angular/common/http';
import { provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it, vi } from 'vitest';
import { renderBlock } from '@testing/render-block';
import { DocumentManagementProvider } from '../documentation/document-management.provider';
import { DocumentHeadersModel, FileToSendModel } from '../documentation/documentation.model';
import { ChosenFiles } from './chosen-files';
import { UploadDocumentationCmsModel } from './upload-documentation.cms-model';
import { UploadDocumentationComponent } from './upload-documentation.component';

const module = {
  formats: 'pdf,jpeg',
  maxFiles: '2',
  maxSizeMb: '1 MB',
  literalKb: 'KB',
  literalButtonSendDocuments: 'Enviar',
  literalModalTitleSend: '¿Seguro?',
  literalModalTitleSuccess: 'Hecho',
  literalModalTitleErrorUpload: 'Fallo',
  descriptionOK: 'bien',
  descriptionKO: 'mal',
};
const file = (name: string, size = 3, type = 'application/pdf', sign = 'a') =>
  new File([sign.repeat(size)], name, { type });
const choose = (element: HTMLElement, chosen: File) => {
  const input = element.querySelector('input')!;
  Object.defineProperty(input, 'files', { value: [chosen], configurable: true });
  input.dispatchEvent(new Event('change'));
};
const createFiles = () => new ChosenFiles(new UploadDocumentationCmsModel().deserializeCmsData(module));

describe('the upload of documents', () => {
  it.each([
    ['a text', file('b', 3, 'text/plain'), 'format'],
    ['a file of no type', file('b', 3, ''), 'format'],
    ['a byte too much', file('b', 1048577), 'size'],
    ['an empty file', file('b', 0), 'unreadable'],
  ])('refuses %s and keeps what was chosen', async (_, wrong, refusal) => {
    const files = createFiles();
    await files.add(file('a', 1048576));
    expect(await files.add(wrong)).toBe(refusal);
    expect(files.all().map(({ name, size }) => `${name} ${size}`)).toEqual(['a 1.024,00 KB']);
  });

  it('lists two photos of one name, but no document twice and none too many', async () => {
    const files = createFiles();
    const photo = (sign: string) => files.add(file('image.jpg', 3, 'image/jpeg', sign));
    await Promise.all(['a', 'a', 'b', 'c'].map(photo));
    expect(files.all().map(({ name }) => name)).toEqual(['image.jpg', 'image (2).jpg']);
  });

  it('gives a large photo its time on a slow line, but a silent backend no more than that', async () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
    const send = (megabytes: number) => {
      const documents = [{ attachment: [{ content: 'a'.repeat((megabytes * 2 ** 20 * 4) / 3) }] }];
      const hasFailed = vi.fn();
      TestBed.inject(DocumentManagementProvider)
        .postDocumentation({} as DocumentHeadersModel, documents as unknown as FileToSendModel[])
        .catch(hasFailed);
      return hasFailed;
    };
    const [small, large] = [send(0), send(4.9)];
    // 4.9 MB take 55 seconds at 1 Mbit/s.
    await vi.advanceTimersByTimeAsync(60_000);
    expect([small.mock.calls.length, large.mock.calls.length]).toEqual([1, 0]);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(large).toHaveBeenCalledOnce();
  });

  it('sends nothing while a file is being read, which can be taken out', async () => {
    const { element, answer, text } = await renderBlock(UploadDocumentationComponent, { module, customer: {} });
    await answer({});
    choose(element, file('dni.pdf'));
    await vi.waitFor(() => expect(text()).toContain('dni.pdf 3,00'));
    const reading = vi.spyOn(FileReader.prototype, 'readAsDataURL').mockReturnValue();
    onTestFinished(() => reading.mockRestore());
    choose(element, file('nube.pdf'));
    const send = [...element.querySelectorAll('button')].find(({ textContent }) => textContent.includes('Enviar'))!;
    await vi.waitFor(() => expect(send.disabled).toBe(true));
    element.querySelector<HTMLElement>('[aria-label="Quitar nube.pdf"]')!.click();
    await vi.waitFor(() => expect(send.disabled).toBe(false));
  });

  it('records a refusal and a success, and closes only after the success', async () => {
    const customer = { lines: [{ kind: 'landline' as const, number: '912345678' }] };
    const { element, tap, answer, alerts, text, page } = await renderBlock(UploadDocumentationComponent, {
      module,
      customer,
    });
    await answer({});
    choose(element, file('dni.pdf'));
    await vi.waitFor(() => expect(text()).toContain('dni.pdf 3,00'));

    const sent: HttpRequest<unknown>[] = [];
    for (const body of [{ id: 'OK', error: { code: 9 } }, { id: 'OK' }]) {
      expect(page.leave).not.toHaveBeenCalled();
      await tap('Enviar');
      await answer((request) => {
        sent.push(request.request);
        request.flush(body);
      });
    }
    const upload = [
      {
        attachment: [{ content: 'YWFh', documentType: 'pdf' }],
        relatedParty: [{ role: 'individual', document: '12345678Z', id: '912345678', phoneNumber: '912345678' }],
      },
    ];
    expect(sent.map(({ body }) => body)).toMatchObject([
      upload,
      { description: 'mal' },
      upload,
      { description: 'bien' },
    ]);
    expect(sent[0].headers.get('document-type')).toBe('NIF');
    expect(alerts).toEqual(['¿Seguro?', 'Fallo', '¿Seguro?', 'Hecho']);
    expect(page.leave).toHaveBeenCalledOnce();
  });
});
