import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ProductOrderItemModel } from '@app/domain/orders/product-order/product-order-item.model';
import { ProductSpecificationModel } from '@app/domain/products/catalogue/product-specification.model';
import { formatDate } from '@app/shell/format/dates';
import { MyContractedServicesCmsModel } from './my-contracted-services.cms-model';

/** An add-on of the line, or an insured device. */
export interface MyContractedServicesItemViewModel {
  /** What its page is about: a catalogue id, or the device's IMEI or serial number. */
  id: string;
  title: string;
  subtitle: string;
  state?: { text: string; tone?: 'warn' | 'bad' };
  /** None for a suspended insurance. */
  link?: CmsLinkModel;
  /** "" leaves its page its own title. */
  pageTitle: string;
}

type Item = MyContractedServicesItemViewModel;

export function itemOfProduct(
  { id, wzqFraseComercial, description }: ProductSpecificationModel,
  startDate: Date,
  canBeCancelled: boolean,
  cms: MyContractedServicesCmsModel,
): Item {
  return {
    id,
    title: wzqFraseComercial,
    subtitle: description,
    state: { text: `${cms.literalActivate} ${formatDate(startDate)}` },
    link: canBeCancelled ? cms.cmsCancelContractService : cms.cmsLinkServiceContractedInfo,
    pageTitle: wzqFraseComercial,
  };
}

function insuranceStateOf({ state, product }: ProductOrderItemModel, cms: MyContractedServicesCmsModel): Item['state'] {
  if (['', cms.literalNoApli, cms.literalAccept].includes(state)) {
    const since = product.getProductCharacteristicByName('fechaActivacion')?.value ?? '';
    return { text: `${cms.literalActivate} ${since.replaceAll('-', '/')}` };
  }
  if (state === cms.literalPedding) return { text: cms.literalPendent, tone: 'warn' };
  return state === cms.literalRefused ? { text: cms.literalRejected, tone: 'bad' } : undefined;
}

/** Nothing for an insurance that doesn't say which device it covers. */
export function itemOfInsurance(
  insurance: ProductOrderItemModel,
  isSuspended: boolean,
  cms: MyContractedServicesCmsModel,
): Item | undefined {
  const deviceName = insurance.product.getProductCharacteristicByName('marcaModeloColor')?.value ?? '';
  const texts = {
    id: insurance.id,
    title: `${cms.literalDeviceInfo} ${deviceName}`,
    subtitle: `${cms.literalDeviceImei} ${insurance.id}`,
    pageTitle: '',
  };
  if (isSuspended) return { ...texts, state: { text: cms.literalSuspended, tone: 'bad' } };
  if (!deviceName) return undefined;
  return { ...texts, state: insuranceStateOf(insurance, cms), link: cms.cmsLinkDetalleSeguroMovil };
}
