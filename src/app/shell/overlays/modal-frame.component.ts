import { ChangeDetectionStrategy, Component, ElementRef, Type, inject, input } from '@angular/core';
import { IonNav } from '@ionic/angular/ion-nav';
import { headingOf } from './page-heading';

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
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    void this.nameDialog();
  }

  /** The dialog bears the name of its page. The framework takes a name only before there is a page. */
  private async nameDialog(): Promise<void> {
    const { textContent } = await headingOf(this.element);
    const dialog = this.element.closest('ion-modal')?.shadowRoot?.querySelector('[role=dialog]');
    dialog?.setAttribute('aria-label', textContent.trim());
  }
}
