import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { ApiErrorResponseModel } from '@app/shell/http/api-error.model';
import { EndPointId } from '@app/shell/http/endpoints';
import { HttpDefaultClientProvider } from '@app/shell/http/http-default-client.provider';
import { ResourceClient } from '@app/shell/http/resource-client';
import { LOGADO_UNICO_API, LOGADO_UNICO_ID, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';
import { readRecord, readText } from '@app/shell/json/read-json';
import { withoutEmpty } from '@app/shell/json/without-empty';

const VALIDATION_PATH = `${LOGADO_UNICO_API}/validateTokenAppJix?docId=$2&token=$3&goto=$4&gotoOnFail=$5`;
const OK = 200;

/** Signs the customer in on the brand's online shop, with a token that works once. */
@Injectable({ providedIn: 'root' })
export class LogadoUnicoProvider {
  private readonly resource = inject(ResourceClient);
  private readonly http = inject(HttpDefaultClientProvider);

  /** The token for a customer's document. Rejects when the service refuses, whatever the reason. */
  async postData(docId: string, docType: string): Promise<string> {
    const { token } = await this.resource.post({
      serviceId: LOGADO_UNICO_ID,
      path: `${LOGADO_UNICO_API}/getTokenAppJix`,
      values: [MICROSERVICES_BRAND],
      endpoint: EndPointId.MICROSERVICES_PUBLIC,
      body: withoutEmpty({ docId, docType }),
      timeout: 15000,
      mock: { suffix: 'Post', delay: 2500 },
      read: (body) => {
        const answer = readRecord(body);
        return { token: readText(answer['token']), error: new ApiErrorResponseModel(OK).deserialize(answer['error']) };
      },
      isSuccess: ({ error }) => error.code === OK,
    });
    return token;
  }

  /** The address that takes the token and lands on a page of the shop. Both pages come as the editor wrote them. */
  async getData(docId: string, token: string, goto: string, gotoOnFail: string): Promise<string> {
    const help = `${environment.env.urlServer}ayuda/?headless&gotoOnFail=`;
    const values = environment.mocksServices.has(LOGADO_UNICO_ID)
      ? ['docId', 'token', help, help]
      : [docId, token, goto, gotoOnFail];
    return this.http.generateUrl(VALIDATION_PATH, EndPointId.MICROSERVICES_PUBLIC, [MICROSERVICES_BRAND, ...values]);
  }

  clean(key: string): void {
    this.resource.clean(LOGADO_UNICO_ID, key);
  }

  cleanAll(): void {
    this.resource.cleanAll(LOGADO_UNICO_ID);
  }
}
