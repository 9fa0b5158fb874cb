import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { expect, it, vi } from 'vitest';
import { CommunicationProvider } from './communication.provider';

it.each<[string, (provider: CommunicationProvider) => Promise<void>, object]>([
  [
    'a bill',
    (provider) => provider.postSendInvoiceByEmail('1-R', 'J7'),
    {
      idNotification: 'J1003600',
      emailMdwParameters: [{ name: 'NOMBRE', value: '{}' }],
      emailRelayParameters: [{ name: 'bill', value: 'J7' }],
    },
  ],
  [
    'an invitation',
    (provider) => provider.postSendInvitationByEmail('eva@correo.test', '1-R', ''),
    {
      idNotification: 'J1008502',
      emailTo: 'eva@correo.test',
      emailMdwParameters: [{ name: 'DOC IDENTIFICATIVO', value: '1-R' }, { name: 'TELEFONO SERVICIO' }],
    },
  ],
])('asks for the e-mail of %s, which a refusal inside the answer fails', async (_kind, send, body) => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  const sent = send(TestBed.inject(CommunicationProvider));
  const request = await vi.waitFor(() => TestBed.inject(HttpTestingController).expectOne({ method: 'POST' }));
  expect(request.request.body).toEqual({ docNumber: '1-R', ...body });
  request.flush({ error: { code: 5 } });
  await expect(sent).rejects.toBeDefined();
});
