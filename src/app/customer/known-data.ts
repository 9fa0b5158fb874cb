import { computed } from '@angular/core';
import { BlockData } from '@app/cms/block/block-data';

/** Shows what the session knows already while the answer is on its way, so that no spinner flashes up for a moment. */
export function startWith<T>(known: T | undefined, data: BlockData<T>): BlockData<T> {
  const isEnough = computed(() => known !== undefined && data.state() === 'loading');
  return {
    value: computed(() => (isEnough() ? known : data.value())),
    state: computed(() => (isEnough() ? 'ready' : data.state())),
    reload: () => data.reload(),
  };
}
