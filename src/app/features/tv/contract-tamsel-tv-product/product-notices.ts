import { TvInventoryProductsModel } from '@app/domain/products/inventory/tv-inventory.model';
import { replaceCmsParams } from '@app/shell/format/texts';
import { ContractTamselTvProductCmsModel } from './contract-tamsel-tv-product.cms-model';

const PLAN_PREFIX = 'Brivona TV con';

/** What the customer must know of a platform's plan before they contract it. All are HTML, and may be empty. */
export interface PlatformPlanNotices {
  /** On the group's TV. */
  readonly literalWarningImportantQtv?: string;
  /** On the brand's. */
  readonly literalNetflixInfo?: string;
  readonly literalRecuerdaWarning?: string;
}

export function platformPlanNotices(
  cms: ContractTamselTvProductCmsModel,
  title: string,
  isBvTV: boolean,
  inventory: TvInventoryProductsModel,
): PlatformPlanNotices {
  if (!isBvTV) return { literalWarningImportantQtv: title.includes('Netflix') ? cms.literalWarningNetflix : '' };
  const isServiceBtv = inventory.productsCanal.get(cms.idChannelBtv)?.status.toLowerCase() === 'contratado';
  return {
    literalNetflixInfo: replaceCmsParams(cms.literalInfoNetflix, [title.split(PLAN_PREFIX)[1] ?? '']),
    literalRecuerdaWarning: isServiceBtv ? replaceCmsParams(cms.literalWarningBwtOtt, [title]) : '',
  };
}
