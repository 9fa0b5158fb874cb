import { DOCUMENT, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Platform } from '@ionic/angular/platform';
import { fromEvent, map, merge } from 'rxjs';

/** Whether the customer can see the app: the phone tells by its events, a browser by the tab's visibility. */
export function injectForeground(): Signal<boolean> {
  const { pause, resume } = inject(Platform);
  const page = inject(DOCUMENT);
  const isVisible = () => page.visibilityState !== 'hidden';
  const changes = merge(
    pause.pipe(map(() => false)),
    resume.pipe(map(() => true)),
    fromEvent(page, 'visibilitychange').pipe(map(isVisible)),
  );
  return toSignal(changes, { initialValue: isVisible() });
}
