import { DrawnMap, DrawnMarker, Size } from './drawn-map';
import { DrawnPanorama } from './drawn-panorama';
import {
  AutocompleteSuggestion,
  DirectionsService,
  Geocoder,
  StreetViewService,
  computeHeading,
} from './register-places';

/**
 * Stands in for Google Maps, with no more than `device/maps` calls. The loader takes a `google.maps` that is on the
 * window already, so the app's own layer runs as it does in production and nothing is asked of Google.
 */
const libraries: Record<string, object> = {
  core: { Size },
  maps: { Map: DrawnMap },
  marker: { Marker: DrawnMarker, Animation: { DROP: 'DROP' } },
  places: { AutocompleteSuggestion, AutocompleteSessionToken: class {} },
  geocoding: { Geocoder },
  routes: { DirectionsService, TravelMode: { WALKING: 'WALKING' } },
  geometry: { spherical: { computeHeading } },
  streetView: { StreetViewService, StreetViewPanorama: DrawnPanorama },
};

const importLibrary = (name: string) =>
  name in libraries ? Promise.resolve(libraries[name]) : Promise.reject(new Error(`no stand-in for "${name}"`));

Object.assign(window, { google: { maps: { importLibrary } } });
