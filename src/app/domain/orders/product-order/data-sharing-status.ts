import { readNumber } from '@app/shell/json/read-json';
import { ProductOrderResponseModel } from './product-order.model';

// The reads about sharing data answer in the details of their error part, one for each line.

const numbersWith =
  (...codes: number[]) =>
  ({ error }: ProductOrderResponseModel): string[] =>
    codes.flatMap((code) => error.getDetailsByCode(code)).map(({ infoURL }) => infoURL);

export const getNoActivePhoneNumbers = numbersWith(0);
export const getActivePhoneNumbers = numbersWith(1);
export const getSuspendedPhoneNumbers = numbersWith(2);
export const getIncompatibleServicePhoneNumbers = numbersWith(3);
export const getIncompatiblePlanPhoneNumbers = numbersWith(5, 4);
export const getPendingPhoneNumbers = numbersWith(1038);

/** In gigabytes, from a read of what the line has accrued. */
export function getDataTransferMaxAmountAvailableForSharing(
  { error }: ProductOrderResponseModel,
  phoneNumber: string,
): number {
  const detail = error.getDetailsByCode(0).find(({ infoURL }) => infoURL === phoneNumber);
  return readNumber(detail?.description) / 1024;
}
