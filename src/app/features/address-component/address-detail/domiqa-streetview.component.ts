import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { PanoramaViewComponent } from '@app/device/maps/panorama-view.component';
import { provinceNameOf } from '@app/domain/addresses/provinces';
import { DomiqaAddressRecord } from '../client/records';

@Component({
  selector: 'domiqa-streetview',
  imports: [PanoramaViewComponent],
  template: `<app-panorama-view id="panorama" [address]="query()" />`,
  styles: `
    :host:has([hidden]) {
      display: none;
    }

    @media (width < 600px) {
      :host {
        --panorama-height: 220px;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomiqaStreetView {
  readonly address = input.required<DomiqaAddressRecord>();

  protected readonly query = computed(() => {
    const { numero = '', tipoVia, via, municipio, provincia, codPostal } = this.address();
    return `${numero},${tipoVia} ${via}, ${municipio}, ${provinceNameOf(provincia)}, ${codPostal} España`;
  });
}
