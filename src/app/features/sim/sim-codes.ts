import { inject } from '@angular/core';
import { BlockData, blockData } from '@app/cms/block/block-data';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';

interface SimCodes {
  ICC: string;
  PIN: string;
  PUK: string;
}

/** The codes of a line's card, read at each entry of the page: activating a new card changes them all. */
export function injectSimCodes(line: BlockLine | undefined): BlockData<SimCodes | undefined> {
  const customerView = inject(CustomerViewProvider);
  return blockData(
    async () => {
      if (!line) return undefined;
      await customerView.getData();
      return {
        ICC: customerView.getMainSimByActiveService(line.service),
        PIN: customerView.getPinCodeByActiveService(line.service),
        PUK: customerView.getPukCodeByActiveService(line.service),
      };
    },
    { onEntry: true },
  );
}
