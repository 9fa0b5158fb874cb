import { FlowKind } from '@app/cms/flow/flow';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { UrbanPropertyAddress } from '../address-component/client/selected-address.model';
import { DestinationRateItemViewModel } from '../tariff-change/change-rate-refactor/destination-rate.model';

/** The move of a landline, as far as it is decided. */
export interface TransferOfAddressModel {
  /** The landline's number. */
  readonly landlineParams: string;
  /** Where it is installed now, as one text. */
  readonly selectedAddressParams: string;
  /** The fibre at that address. */
  readonly myService?: CvProductModel;
  /** When the move was begun, as "DD/MM/YYYY HH:mm:ss". */
  readonly startDate: string;
  /** The new dwelling: there only while it is the one on the search page, and known to have coverage. */
  readonly destination?: { readonly wzqGeographicAddress: UrbanPropertyAddress; readonly fullAddressTransfer: string };
  /** None keeps the present speed. */
  readonly velocityFinalFibre?: Pick<DestinationRateItemViewModel, 'id' | 'capacity' | 'price'>;
}

export const transferFlow = new FlowKind<TransferOfAddressModel>();

export const TRANSFER_STEPS = 3;
