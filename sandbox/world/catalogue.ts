import { CatalogueProduct } from './product';
import { shares } from './share';

/** All products, out of the features' shares. Two entries with one id are one product: a feature may add to it. */
export function catalogue(): CatalogueProduct[] {
  const products = new Map<string, CatalogueProduct>();
  for (const product of shares.flatMap((share) => share.products ?? [])) {
    const known = products.get(product.id);
    const characteristics = { ...known?.characteristics, ...product.characteristics };
    products.set(product.id, { ...known, ...product, characteristics });
  }
  return [...products.values()];
}

/** An id without a letter is a component's. */
export const findProduct = (id: string): CatalogueProduct | undefined =>
  catalogue().find((product) => product.id === id || product.id === `C_${id}`);

/** As the answers about television and the orders write it. */
export const crmIdOf = (id: string): string => id.replace(/^[A-Z]_/, '');

/** Below the address `urlCmsZaru`. */
const picturePath = (name: string) => `imagen/${name}.svg`;

export function specificationOf(product: CatalogueProduct, id = product.id) {
  const { phrase, description = '', contractibleFor, characteristics = {}, tv, logo } = product;
  return {
    id,
    name: phrase,
    description,
    wzqTitulo: phrase,
    wzqFraseComercial: phrase,
    ...(contractibleFor && { wzqContractible: 'SI', wzqTypeService: contractibleFor }),
    productSpecCharacteristic: Object.entries(characteristics).map(([name, values]) => ({
      name,
      productSpecCharacteristicValue: [values].flat().map((value) => ({ value })),
    })),
    ...(tv && { productSpecificationRelationship: [{ type: 'SUBCATEGORIA', id: tv.subcategory }] }),
    ...(logo && { attachment: [{ id: 'DISP_1', wzqDownloadUrl: picturePath(logo) }] }),
    ...product.specification,
  };
}

export const priceOf = (amount: number, priceType = 'recurring') => ({
  priceType,
  taxIncludedAmount: amount,
  dutyFreeAmount: +(amount / 1.21).toFixed(2),
  taxRate: 21,
  wzqTaxRateName: 'IVA',
  currencyCode: 'EUR',
});

export function offeringOf(product: CatalogueProduct, id = product.id) {
  const { phrase, description = '', price, promotion } = product;
  const alteration = promotion && {
    name: promotion.name,
    description: promotion.name,
    recurringChargePeriod: String(promotion.months ?? ''),
    price: priceOf(promotion.price),
  };
  return {
    id,
    name: phrase,
    description,
    productSpecification: { id, name: phrase },
    productOfferingPrice: [
      {
        name: 'Cuota mensual',
        price: [price, promotion?.price].flatMap((amount) => (amount === undefined ? [] : priceOf(amount))),
        productOfferingPriceAlteration: alteration ?? [],
      },
    ],
    ...product.offering,
  };
}

export const lightSpecifications = () => ({
  productSpecification: catalogue().map((product) => specificationOf(product)),
});

export const lightOfferings = () => ({
  productOffering: catalogue()
    .filter(({ price }) => price !== undefined)
    .map((product) => offeringOf(product)),
});

/**
 * The sheet of a product; its code may come without the letter of its kind. A landline's code joins its package and
 * its plan, "P_4201C_4201", and its sheet tells of both.
 */
export function planSheet(code: string) {
  const products = code.split(/(?<=\d)(?=[A-Z]_)/).flatMap((id) => findProduct(id) ?? []);
  const sheets = products.flatMap(({ sheet }) => sheet ?? []);
  const picture = sheets.find((sheet) => sheet.picture)?.picture;
  if (!sheets.length) return undefined;
  return {
    productId: code,
    title: products[0]?.phrase,
    image: picture ? picturePath(picture) : '',
    featuresData: sheets.flatMap(({ features }) => features).map(([title, richText]) => ({ title, richText })),
    listLink: sheets.flatMap(({ documents = [] }) => documents).map(([title, url]) => ({ title, url })),
  };
}
