import { inject } from '@angular/core';
import { BlockData } from '@app/cms/block/block-data';
import { givingLineData } from '../giving-line';
import { SharingState } from './sharing-state.model';
import { SharingStatesProvider } from './sharing-states.provider';

/** The state of the block's own line, read at each entry: the customer may come back from having changed it. */
export function injectOwnSharingState(): BlockData<SharingState> | undefined {
  const states = inject(SharingStatesProvider);
  return givingLineData((line) => states.getState(line), { onEntry: true });
}
