import { Injectable, Injector, inject } from '@angular/core';

/** Fetches the address search for a page of the app that writes its tag. */
@Injectable({ providedIn: 'root' })
export class AddressElementProvider {
  private readonly injector = inject(Injector);

  async load(): Promise<void> {
    const { defineAddressElement } = await import('./define');
    await defineAddressElement(this.injector);
  }
}
