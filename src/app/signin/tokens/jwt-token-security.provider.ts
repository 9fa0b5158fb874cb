import { Injectable, inject } from '@angular/core';
import { environment } from '@env';
import { EndPointId } from '@app/shell/http/endpoints';
import { fillHeaders } from '@app/shell/http/header-templates';
import { ResourceClient } from '@app/shell/http/resource-client';
import { HEADER_JWT_QMX, QMX_JWT_TOKEN_API, QMX_JWT_TOKEN_ID } from '@app/shell/http/resource-paths';
import { Json, readRecord, readText } from '@app/shell/json/read-json';

class JwtTokenModel {
  /** The backend writes a scheme before the token. */
  readonly jwtToken: string;

  constructor(json?: Json) {
    this.jwtToken = readText(readRecord(json)['Token-JWT']).split(' ')[1] ?? '';
  }
}

/** Keeps the bearer token that the in-house API layer asks for in some builds. */
@Injectable({ providedIn: 'root' })
export class JwtTokenSecurityProvider {
  private readonly resource = inject(ResourceClient);
  private token = '';

  /** A new token for the document; the same one for some minutes. It is not kept until `setTokenJwt`. */
  getData(document: string): Promise<JwtTokenModel> {
    return this.resource.get({
      serviceId: QMX_JWT_TOKEN_ID,
      path: QMX_JWT_TOKEN_API,
      endpoint: EndPointId.MICROSERVICES_QMX_OPEN_API,
      key: document,
      cacheTime: environment.env.apiRestDefaultCacheTimeout,
      timeout: 15000,
      retries: 1,
      headers: fillHeaders(HEADER_JWT_QMX, { customer_document: document }),
      read: (body) => new JwtTokenModel(body),
    });
  }

  /** Before requests that some builds sign with the token. Without a new one the old one may still do. */
  async renewTokenJwt(document: string): Promise<void> {
    if (!environment.env.jwtEks) return;
    const answer = await this.getData(document).catch(() => undefined);
    if (answer) this.setTokenJwt(answer.jwtToken);
  }

  getTokenJwt(): string {
    return this.token;
  }

  setTokenJwt(token?: string | null): void {
    this.token = token ?? '';
  }

  cleanAll(): void {
    this.resource.cleanAll(QMX_JWT_TOKEN_ID);
  }
}
