import { ApplicationRef, ComponentRef, EnvironmentInjector, Type, createComponent } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ModalParams } from '@app/shell/overlays/modal.provider';

/** Plays `ModalProvider`: draws the cards that a block opens, so that they are read and tapped as the block is. */
export class TrialCards {
  readonly element = document.createElement('div');
  private readonly open = new Map<ComponentRef<unknown>, ModalParams>();

  readonly createAndPresentModalWithOptions = async (component: Type<unknown>, params: ModalParams = {}) => {
    const card = createComponent(component, { environmentInjector: TestBed.inject(EnvironmentInjector) });
    for (const [name, value] of Object.entries(params)) card.setInput(name, value);
    this.open.set(card, params);
    this.element.append(card.location.nativeElement as HTMLElement);
    TestBed.inject(ApplicationRef).attachView(card.hostView);
    card.changeDetectorRef.detectChanges();
  };

  readonly closeModalById = (id: unknown) => this.close((_card, params) => params['id'] === id);

  readonly closeModalAround = async (inner: HTMLElement) => this.close((card) => card.contains(inner));

  private close(isMeant: (card: HTMLElement, params: ModalParams) => boolean): void {
    for (const [card, params] of this.open) {
      const element = card.location.nativeElement as HTMLElement;
      if (!isMeant(element, params)) continue;
      this.open.delete(card);
      card.destroy();
      element.remove();
    }
  }
}
