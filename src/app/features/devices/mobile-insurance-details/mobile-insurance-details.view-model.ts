import {
  ProductOrderItemModel,
  ProductOrderPriceAlterationModel,
} from '@app/domain/orders/product-order/product-order-item.model';
import { fillPlainText, withoutCapitals } from '@app/shell/format/texts';
import { readDayFirstDate } from '@app/shell/json/read-date';
import { ContractedKind, MobileInsuranceDetailsCmsModel } from './mobile-insurance-details.cms-model';

export interface MobileInsuranceDetailsViewModel {
  kind?: ContractedKind;
  deviceName: string;
  insurancePrice: string;
  stateDevice: string;
  isPending: boolean;
  isRefused: boolean;
  /** The names of those that are still running. */
  discounts: string[];
  /** Its repairs go to the former service, by a plain link. */
  showRepairLink: boolean;
}

/** NaN, which is neither before nor after anything, for what is no date. */
const timeOf = (dayFirst: string): number => readDayFirstDate(dayFirst)?.getTime() ?? NaN;

function nameOf(discount: ProductOrderPriceAlterationModel, cms: MobileInsuranceDetailsCmsModel): string {
  const { name, description, priority, applicationDuration } = discount;
  const isCustom = !!cms.literalCustomDiscount && description === cms.literalIdCustomDiscount;
  return isCustom ? fillPlainText(cms.literalCustomDiscount, [priority, applicationDuration]) : name;
}

export function detailsOf(
  { product, state, orderItemPrice }: ProductOrderItemModel,
  cms: MobileInsuranceDetailsCmsModel,
): MobileInsuranceDetailsViewModel {
  const valueOf = (name: string) => product.getProductCharacteristicByName(name)?.value ?? '';
  const isActive = ['', cms.literalNoApli, cms.literalAccept].includes(state);
  return {
    kind: cms.kinds.find(({ codes }) => codes.includes(product.id)),
    deviceName: valueOf('marcaModeloColor'),
    insurancePrice: valueOf('cuotaMensual'),
    stateDevice: (isActive && cms.literalContracted) || withoutCapitals(state),
    isPending: !isActive && state === cms.literalPedding,
    isRefused: !isActive && state === cms.literalRefused,
    // The backend writes a discount's last day as its period.
    discounts: orderItemPrice.orderItemPriceAlterations
      .filter(({ recurringChargePeriod }) => Date.now() <= timeOf(recurringChargePeriod))
      .map((discount) => nameOf(discount, cms)),
    showRepairLink: timeOf(valueOf('fechaActivacion')) <= timeOf(cms.activationDate),
  };
}
