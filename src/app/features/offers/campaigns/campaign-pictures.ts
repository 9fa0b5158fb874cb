import { CmsImageListModel, CmsImageModel } from '@app/cms/models/cms-image.model';
import { ANY_PRODUCT } from './comercial-campaign.model';

export const GENERIC_OFFER_ICON = 'assets/icon/ico_oferta_generica.svg';
export const GENERIC_OFFER_BANNER = 'assets/imgs/banner_oferta_generico_app.svg';

/** The picture of a product, by the editors' pairs of product and picture: "4:a,0:b". */
export function findCampaignPicture(pairs: string, images: CmsImageListModel, idProducto: string): CmsImageModel {
  const cids = new Map(
    pairs
      .split(',')
      .map((pair) => pair.split(':'))
      .filter((parts) => parts.length > 1)
      .map(([product, cid]) => [product, cid]),
  );
  return images.findByCid(cids.get(idProducto) || cids.get(ANY_PRODUCT));
}
