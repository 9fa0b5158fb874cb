import { environment } from '@env';

/** Which base address a request goes to. */
export enum EndPointId {
  CMS = 0,
  CMS_PUBLIC = 1,
  MICROSERVICES = 2,
  MICROSERVICES_TAMSEL = 3,
  MICROSERVICES_PUBLIC = 4,
  MICROSERVICES_OPENAPI = 5,
  MICROSERVICES_OPENAPI_PUBLIC = 6,
  MICROSERVICES_ROOT = 7,
  MICROSERVICES_QMX = 8,
  MICROSERVICES_QMX_API_ROOT = 9,
  MICROSERVICES_QMX_OPEN_API = 10,
  MICROSERVICES_WND = 11,
  MICROSERVICES_APIFILE = 12,
}

/** The API layer is called directly where the app signs its requests itself, and otherwise through the backend. */
export const apiLayerEndpoint = (): EndPointId =>
  environment.env.jwtEks ? EndPointId.MICROSERVICES_QMX : EndPointId.MICROSERVICES_QMX_OPEN_API;

export function baseAddressOf(endpoint: EndPointId): string {
  const { env } = environment;
  const bases: Partial<Record<EndPointId, string>> = {
    [EndPointId.CMS]: env.urlCms,
    [EndPointId.CMS_PUBLIC]: env.urlCmsPublic,
    [EndPointId.MICROSERVICES_PUBLIC]: env.urlMicroServicesPublic,
    [EndPointId.MICROSERVICES_OPENAPI]: env.urlMicroServicesOpenapi,
    [EndPointId.MICROSERVICES_OPENAPI_PUBLIC]: env.urlMicroServicesPublicOpenapi,
    [EndPointId.MICROSERVICES_ROOT]: env.urlMicroServicesRoot,
    [EndPointId.MICROSERVICES_QMX]: env.urlMicroQmxRoot,
    [EndPointId.MICROSERVICES_QMX_API_ROOT]: env.urlMicroQmxApiRoot,
    [EndPointId.MICROSERVICES_QMX_OPEN_API]: env.urlMicroQmxOpenApi,
    [EndPointId.MICROSERVICES_WND]: env.urlMicroServicesWnd,
    [EndPointId.MICROSERVICES_APIFILE]: env.urlMicroServiceApifile,
  };
  return bases[endpoint] ?? env.urlMicroServices;
}
