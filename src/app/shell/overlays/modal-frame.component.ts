import { ChangeDetectionStrategy, Component, Type, input } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';

/** A modal's own page stack: what opens from its page appears on it, not hidden beneath the modal. */
@Component({
  selector: 'modal-frame',
  imports: [IonNav],
  template: `<ion-nav [root]="page()" [rootParams]="params()" [swipeGesture]="false" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModalFrameComponent {
  readonly page = input.required<Type<unknown>>();
  readonly params = input.required<Record<string, unknown>>();
}
