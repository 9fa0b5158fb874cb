import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { TokenManagementRequestModel } from './token-management-request.model';
import { TokenManagementProvider } from './token-management.provider';

const phone = (phoneNumber: string) => ({ mediumType: 'PhoneNumber', characteristic: { phoneNumber } });
const email = { mediumType: 'E-mail', characteristic: { emailAddress: 'a@b.es' } };
const role = 'Client Credentials';

const requests: [path: string, send: (tokens: TokenManagementProvider) => Promise<unknown>, party: object][] = [
  ['tokens/encryption', (tokens) => tokens.postData(new TokenManagementRequestModel('E', 'C', 'T')), { role }],
  [
    'tokens',
    (tokens) => tokens.postGenerateToken(['600111222', '600333444'], 'a@b.es'),
    { role, contactMedium: [phone('600111222'), phone('600333444'), email] },
  ],
  [
    'tokens/validation',
    (tokens) => tokens.postValidateToken(['600111222'], '', 'T'),
    { role, contactMedium: [phone('600111222')] },
  ],
];

it.each(requests)('sends to %s whom the token is about', (path, send, party) => {
  TestBed.configureTestingModule({ providers: [provideHttpClient(), provideHttpClientTesting()] });
  void send(TestBed.inject(TokenManagementProvider));
  const { request } = TestBed.inject(HttpTestingController).expectOne(({ url }) => url.endsWith(`/${path}`));
  expect(request.body.relatedParty).toEqual([party]);
});
