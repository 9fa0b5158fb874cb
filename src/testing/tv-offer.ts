import { TestRequest } from '@angular/common/http/testing';
import { inject } from '@angular/core';
import { Flows } from '@app/cms/flow/flow';
import { injectLine } from '@app/customer/active-line/block-line';
import {
  TvContractStateModel,
  tvContractFlow,
} from '@app/features/tv-contracting/contract-state/tv-contract-state.model';
import { TvPackItemModel } from '@app/features/tv-contracting/contract-state/tv-pack-item.model';
import { JsonRecord } from '@app/shell/json/read-json';
import { SampleCustomer } from './customer-view';

export interface SampleTvProduct {
  id: string;
  subcategory?: string;
  /** The price and, if it has one, its promotion. Without any it has no offering. */
  amounts?: (number | string)[];
  promotion?: string;
  specification?: JsonRecord;
  offering?: JsonRecord;
}

export const withLandline: SampleCustomer = { lines: [{ kind: 'landline', number: '910000001' }] };

const tvSpecifications = (products: SampleTvProduct[]) =>
  products.map(({ id, subcategory = 'Canal Principal', specification }) => ({
    id,
    wzqTitulo: `Pack ${id}`,
    wzqExternalCode: `SUB${id}`,
    productSpecificationRelationship: [{ type: 'SUBCATEGORIA', id: subcategory }],
    ...specification,
  }));

const tvOfferings = (products: SampleTvProduct[]) =>
  products.flatMap(({ id, amounts, promotion, offering }) => {
    const price = amounts?.map((taxIncludedAmount) => ({ priceType: 'cuota', taxIncludedAmount }));
    const alterations = promotion ? [{ name: promotion, recurringChargePeriod: '3' }] : [];
    return price
      ? { id, productOfferingPrice: [{ price, productOfferingPriceAlteration: alterations }], ...offering }
      : [];
  });

/** Answers every question of the catalogue with these products. */
export const tvCatalogue = (products: SampleTvProduct[]) => (request: TestRequest) =>
  request.flush({
    productSpecification: tvSpecifications(products),
    productOffering: tvOfferings(products),
    error: { code: 0 },
  });

export const tvPack = (id: string, price = 10): TvPackItemModel => ({
  id,
  price,
  title: `Pack ${id}`,
  subtitle: '',
  modalText: '',
  logoImgUrl: '',
  catalogImageUrl: '',
  promotion: '',
  isPermanentDiscount: false,
});

/** For a test's `before`: the wizard has begun on the active line. */
export const beginTvContract = (order: Partial<TvContractStateModel>) => () =>
  inject(Flows).begin(tvContractFlow, { line: injectLine()!, isTvBv: true, basicPacks: [], extraPacks: [], ...order });
