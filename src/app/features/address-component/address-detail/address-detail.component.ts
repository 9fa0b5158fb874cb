import { ChangeDetectionStrategy, Component, inject, input, output, signal, viewChild } from '@angular/core';
import { PlaceInfo } from '@app/device/maps/places';
import { DomiqaApiService } from '../client/domiqa-api.service';
import { DomiqaAddressRecord, DomiqaDwelling } from '../client/records';
import { DomiqaSelectedAddressModel } from '../client/selected-address.model';
import { CreacionViviendaComponent } from '../creacion-vivienda/creacion-vivienda.component';
import { DomiqaViviendaComponent } from '../domiqa-vivienda/domiqa-vivienda.component';
import { Lookup } from '../lookup';
import { DomiqaSearchPath } from '../search-path';
import { formatAddressLine, formatDwelling } from '../tables/address-texts';
import { DomqModalComponent } from '../widgets/domq-modal.component';
import { DomiqaAddressInfoComponent } from './domiqa-addressinfo.component';
import { DomiqaStreetView } from './domiqa-streetview.component';

/** The second half of every search: from a street number to the selected address of one dwelling. */
@Component({
  selector: 'address-detail',
  imports: [
    CreacionViviendaComponent,
    DomiqaAddressInfoComponent,
    DomiqaStreetView,
    DomiqaViviendaComponent,
    DomqModalComponent,
  ],
  templateUrl: './address-detail.component.html',
  styleUrl: './address-detail.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressDetailComponent {
  readonly address = input.required<DomiqaAddressRecord>();
  readonly previousPath = input.required<DomiqaSearchPath>();
  readonly googleInfo = input<PlaceInfo | null>(null);
  readonly hiddenVertical = input(false);
  readonly coverage = input(false);
  /** Nothing when the former choice no longer holds. */
  readonly subeEventoEvent = output<DomiqaSelectedAddressModel | undefined>();
  readonly eventoInicio = output<void>();
  readonly eventoHide = output<void>();

  private readonly api = inject(DomiqaApiService);
  private readonly list = viewChild.required(DomiqaViviendaComponent);
  private readonly townLookup = new Lookup();
  private readonly created = new WeakSet<DomiqaDwelling>();
  protected readonly showsStreetView = this.api.canalConfig.ver_street_view;
  protected readonly isCreating = signal(false);
  /** What the host page was told, in words. */
  protected readonly selection = signal<{ street: string; dwelling: string } | undefined>(undefined);

  protected choose(dwelling: DomiqaDwelling | undefined): void {
    this.selection.set(undefined);
    this.subeEventoEvent.emit(undefined);
    if (!dwelling) return this.townLookup.cancel();
    const isNew = this.created.has(dwelling);
    const address = isNew ? { ...this.address(), numViviendas: 1 } : this.address();
    const facts = { address, dwelling, googleInfo: this.googleInfo(), cobertura: isNew ? null : this.coverage() };
    void this.townLookup.run(
      () => this.api.getCodigoPoblacion(dwelling.arvato17.slice(0, 2), address.poblacion),
      (codPobC) => {
        this.selection.set({ street: formatAddressLine(address), dwelling: formatDwelling(dwelling) });
        this.subeEventoEvent.emit(new DomiqaSelectedAddressModel({ ...facts, codPobC }));
      },
    );
  }

  protected adopt(dwelling: DomiqaDwelling): void {
    this.created.add(dwelling);
    this.list().adopt(dwelling);
  }
}
