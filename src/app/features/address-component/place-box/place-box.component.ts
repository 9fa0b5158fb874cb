import { ChangeDetectionStrategy, Component, inject, model, output, signal } from '@angular/core';
import { PLACES_CREDIT, PlaceInfo, PlaceSuggestion, Places } from '@app/device/maps/places';
import { AutoCompleteComponent } from '../auto-complete/auto-complete.component';
import { AddressFailure } from '../client/domiqa-api.service';
import { partsOf } from '../client/place-parts';
import { DomiqaOption } from '../client/records';
import { Lookup } from '../lookup';

const SHORTEST_SEARCH = 5;

type PlaceOption = DomiqaOption & PlaceSuggestion;

/** Only a place in Spain is of use to the register. */
export function spanishPlace(place: PlaceInfo | undefined): PlaceInfo {
  if (!place) throw new AddressFailure();
  if (!partsOf(place).isInSpain) throw new AddressFailure('¡ATENCIÓN! El lugar indicado no se encuentra en España');
  return place;
}

/** One box for a whole address, with the suggestions of the maps. */
@Component({
  selector: 'place-box',
  imports: [AutoCompleteComponent],
  template: `
    <auto-complete
      name="Direccion"
      label="Dirección *"
      placeholder="Introduzca dirección"
      [credit]="credit"
      [itemsAutoComplete]="options()"
      [(text)]="text"
      (eventSearch)="suggest($event)"
      (eventSelect)="pick($event)"
    >
      <ng-content />
    </auto-complete>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlaceBoxComponent {
  readonly text = model('');
  /** What was found before no longer holds: the user has typed, or picked a suggestion. */
  readonly edited = output<string>();
  readonly nothingSuggested = output<void>();
  readonly picked = output<PlaceInfo>();

  private readonly places = inject(Places);
  private readonly lookup = new Lookup();
  protected readonly credit = PLACES_CREDIT;
  protected readonly options = signal<PlaceOption[] | undefined>(undefined);

  /** Shows a text that wasn't typed, and drops what the former one was still waiting for. */
  show(text: string): void {
    this.lookup.cancel();
    this.options.set(undefined);
    this.text.set(text);
  }

  protected suggest(text: string): void {
    this.edited.emit(text);
    if (text.length < SHORTEST_SEARCH) return this.show(text);
    void this.lookup.run(
      // Where the maps fail, the way on is the same as where they know nothing.
      () => this.places.suggest(text).catch(() => []),
      (found) => {
        this.options.set(found.map((place) => ({ ...place, name: place.text, value: place.text })));
        if (!found.length) this.nothingSuggested.emit();
      },
    );
  }

  protected pick(option: PlaceOption): void {
    this.options.set(undefined);
    this.edited.emit(option.name);
    void this.lookup.run(
      () => option.getPlace().then(spanishPlace),
      (place) => this.picked.emit(place),
    );
  }
}
