import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { ProductOrderModel } from '../orders/product-order/product-order.model';

/** For the page that contracts an insurance: the device's insurable order. Its name goes as `idProductMoreInfo`. */
export const insurableOrderParam = navParam<ProductOrderModel>(SharedNavParamKey.mobileInsurance);

/** The same device among the customer's products, where they list it. */
export const insurableDeviceParam = navParam<CvProductModel | undefined>(SharedNavParamKey.cvProduct);
