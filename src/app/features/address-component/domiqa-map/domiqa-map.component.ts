import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { MapViewComponent } from '@app/device/maps/map-view.component';
import { MapPosition } from '@app/device/maps/maps-loader';
import { PlaceInfo, Places } from '@app/device/maps/places';
import { AddressFailure, DomiqaApiService } from '../client/domiqa-api.service';
import { partsOf } from '../client/place-parts';
import { DomiqaAddressRecord } from '../client/records';
import type { Prefill } from '../guided-search/guided-search.component';
import { Lookup } from '../lookup';
import { PlaceBoxComponent, spanishPlace } from '../place-box/place-box.component';

const wholeCountry = { center: { lat: 40.4168, lng: -3.7038 }, zoom: 6 };
const STREET_ZOOM = 17;

/** The street's own numbers are the way on. */
function noSuchNumber(failure: unknown): undefined {
  if (!(failure instanceof AddressFailure)) throw failure;
}

/** A place from a suggestion or from a tap on the map, and a button that looks it up in the register. */
@Component({
  selector: 'domiqa-map',
  imports: [MapViewComponent, PlaceBoxComponent],
  template: `
    <place-box (edited)="forget()" (picked)="show($event)" />
    @if (place(); as place) {
      <button #searchButton class="button" type="button" [attr.aria-busy]="lookup.isBusy()" (click)="search(place)">
        {{ lookup.isBusy() ? 'Buscando…' : 'Buscar esta dirección' }}
      </button>
      <p role="status">{{ place.formatted_address }}</p>
    }
    @if (showMap()) {
      <app-map-view
        id="map"
        [center]="view().center"
        [zoom]="view().zoom"
        [markers]="markers()"
        (mapTapped)="findAt($event)"
      />
    }
    <button class="text-link" type="button" (click)="addressWithoutNumber.emit(undefined)">Buscar paso a paso</button>
  `,
  styles: `
    :host {
      --map-height: 400px;

      /* A browser that held the map still would put what appears above it out of sight. */
      overflow-anchor: none;

      @media (width <= 440px) {
        --map-height: 300px;
      }
    }

    p {
      font-weight: 700;
      text-align: center;
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomiqaMapScreen {
  readonly showMap = input(false);
  readonly findedAddresses = output<{ vertical: DomiqaAddressRecord; google: PlaceInfo }>();
  /** The guided search is to go on, from as much as is known. */
  readonly addressWithoutNumber = output<Prefill | undefined>();

  private readonly api = inject(DomiqaApiService);
  private readonly places = inject(Places);
  private readonly box = viewChild.required(PlaceBoxComponent);
  private readonly searchButton = viewChild<ElementRef<HTMLElement>>('searchButton');
  protected readonly lookup = new Lookup();
  protected readonly place = signal<PlaceInfo | undefined>(undefined);
  protected readonly view = signal<{ center: MapPosition; zoom: number }>(wholeCountry);

  protected readonly markers = computed(() => {
    const place = this.place();
    return place ? [{ id: 'place', position: place.geometry.location, title: place.formatted_address }] : [];
  });

  constructor() {
    // On a low screen the foot of the page would cover what is to be tapped next.
    afterRenderEffect(() => this.searchButton()?.nativeElement.scrollIntoView?.({ block: 'nearest' }));
  }

  protected forget(): void {
    this.lookup.cancel();
    this.place.set(undefined);
  }

  protected show(place: PlaceInfo): void {
    this.place.set(place);
    this.view.set({ center: place.geometry.location, zoom: STREET_ZOOM });
    this.box().show(place.formatted_address);
  }

  /** The former place stands until there is another, or the map beneath it would jump at each tap. */
  protected findAt(position: MapPosition): void {
    void this.lookup.run(
      () => this.places.findAt(position).then(spanishPlace),
      (place) => this.show(place),
    );
  }

  protected search(place: PlaceInfo): void {
    // It may be a tap on the map that is being answered, with another place than this one.
    if (this.lookup.isBusy()) return;
    const parts = partsOf(place);
    const ask = async () => {
      const [street] = parts.via ? await this.api.consultarDireccion(parts) : [];
      if (!street || !parts.numero) return { street };
      return { street, vertical: await this.api.getAddress(street, parts.numero).catch(noSuchNumber) };
    };
    void this.lookup.run(ask, ({ street, vertical }) => {
      if (vertical?.numero) this.findedAddresses.emit({ vertical, google: place });
      else this.addressWithoutNumber.emit(street ?? parts);
    });
  }
}
