import { Signal, signal } from '@angular/core';
import { BlockDataOptions, RestartableData, blockData } from '@app/cms/block/block-data';
import { CatalogErrorModel } from '@app/domain/products/catalog-error.model';
import { RateSelectorCmsModel } from './rate-selector.cms-model';

const CANT_CHANGE = 117;
const ORDER_IN_PROGRESS = 145;

/** Everything was answered, and there is nothing to offer. */
export class NoCompatibleRates extends Error {}

export interface RatesData<T> extends RestartableData<T> {
  /** Why the last load has failed. */
  readonly failure: Signal<unknown>;
}

export function ratesData<T>(load: () => Promise<T>, options?: BlockDataOptions<T>): RatesData<T> {
  const failure = signal<unknown>(undefined);
  let latest = 0;
  const data = blockData(async () => {
    const turn = ++latest;
    failure.set(undefined);
    try {
      return await load();
    } catch (reason) {
      if (turn === latest) failure.set(reason);
      throw reason;
    }
  }, options);
  return { ...data, failure };
}

/** Why the line can't change; nothing for a failure that another try may mend. */
export function refusalOf(failure: unknown, cms: RateSelectorCmsModel): string | undefined {
  if (failure instanceof NoCompatibleRates) return cms.literalNoCompatibleRates;
  if (!(failure instanceof CatalogErrorModel)) return undefined;
  if (failure.code === CANT_CHANGE) return failure.description || cms.literalErrorCantChange;
  return failure.code === ORDER_IN_PROGRESS ? cms.literalOrderInProgress : undefined;
}
