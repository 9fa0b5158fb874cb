import { navParam } from '@app/shell/navigation/nav-param';

/** Of a device among those of its line, counted from 0. */
export const positionParam = navParam<number>('position');

/** For the page of the documents: the insurance that the customer chose. */
export const insuranceTypeParam = navParam<{ name: string } | undefined>('insuranceType');

/** What the customer pays themselves for a repair and for a replacement, as the backend writes it. */
export const repairAmountParam = navParam<string>('repairAmount');
export const replacementAmountParam = navParam<string>('replacementAmount');
