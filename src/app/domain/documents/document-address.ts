import { EndPointId, baseAddressOf } from '@app/shell/http/endpoints';
import { DOWNLOAD_INVOICE_API, MICROSERVICES_BRAND } from '@app/shell/http/resource-paths';

/** Where a document is to be had. For a bill's files the backend expects "null" in place of the customer. */
export function documentAddress(id: string, category: string, individualPublicId = 'null'): string {
  const [file, kind, customer] = [id, category, individualPublicId].map(encodeURIComponent);
  const query = `category.name=${kind}&brand=${MICROSERVICES_BRAND}&individualPublicId=${customer}`;
  return `${baseAddressOf(EndPointId.MICROSERVICES_OPENAPI)}${DOWNLOAD_INVOICE_API}${file}?${query}`;
}
