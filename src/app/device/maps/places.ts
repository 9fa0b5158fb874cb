import { Injectable, inject } from '@angular/core';
import { MapPosition, MapsLoader } from './maps-loader';

interface PlacePart {
  readonly long_name: string;
  readonly short_name: string;
  /** "route", "locality", "country"; the most telling comes first. */
  readonly types: readonly string[];
}

/** A place in the form that host pages of the address search are used to. */
export interface PlaceInfo {
  readonly formatted_address: string;
  readonly address_components: readonly PlacePart[];
  readonly geometry: { readonly location: MapPosition };
}

export interface PlaceSuggestion {
  readonly text: string;
  /** Nothing for a place that has no position or no address. */
  getPlace(): Promise<PlaceInfo | undefined>;
}

/** Google asks for this line wherever its suggestions are shown without its map. */
export const PLACES_CREDIT = 'Google Maps';

const ADDRESS_TYPES = ['street_address', 'route', 'premise', 'subpremise'];

/** Addresses as Google knows them. Every question may fail, as loading does. */
@Injectable({ providedIn: 'root' })
export class Places {
  private readonly loader = inject(MapsLoader);
  /** Google bills the keystrokes of one search as one, until a place is fetched. */
  private session?: google.maps.places.AutocompleteSessionToken;

  isAvailable(): Promise<boolean> {
    return this.loader.load('places').then(
      () => !this.loader.isKeyRefused(),
      () => false,
    );
  }

  async suggest(input: string): Promise<PlaceSuggestion[]> {
    const { AutocompleteSessionToken, AutocompleteSuggestion } = await this.loader.load('places');
    const { suggestions } = await AutocompleteSuggestion.fetchAutocompleteSuggestions({
      input,
      includedRegionCodes: ['es'],
      includedPrimaryTypes: ADDRESS_TYPES,
      sessionToken: (this.session ??= new AutocompleteSessionToken()),
    });
    return suggestions.flatMap(({ placePrediction }) =>
      placePrediction ? [{ text: placePrediction.text.text, getPlace: () => this.fetch(placePrediction) }] : [],
    );
  }

  async findAt(location: MapPosition): Promise<PlaceInfo | undefined> {
    const { Geocoder } = await this.loader.load('geocoding');
    const [nearest] = (await new Geocoder().geocode({ location })).results;
    if (!nearest) return undefined;
    const { formatted_address, address_components, geometry } = nearest;
    return { formatted_address, address_components, geometry: { location: geometry.location.toJSON() } };
  }

  private async fetch(prediction: google.maps.places.PlacePrediction): Promise<PlaceInfo | undefined> {
    this.session = undefined;
    const fields = ['formattedAddress', 'addressComponents', 'location'];
    const { place } = await prediction.toPlace().fetchFields({ fields });
    if (!place.location || !place.addressComponents) return undefined;
    return {
      formatted_address: place.formattedAddress ?? '',
      address_components: place.addressComponents.map(({ longText, shortText, types }) => ({
        long_name: longText ?? '',
        short_name: shortText ?? '',
        types,
      })),
      geometry: { location: place.location.toJSON() },
    };
  }
}
