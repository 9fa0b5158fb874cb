import {
  Building,
  Position,
  Street,
  buildingAt,
  buildingsOf,
  plainName,
  streets,
} from '../../../sandbox/world/streets';
import { LatLng } from './drawn-map';

/** A street of the sandbox's register, or one of its buildings. */
interface Spot {
  street: Street;
  building?: Building;
}

const smallWords = /\b(De|Del|La|Las)\b/g;
const spelt = (text: string) =>
  text
    .toLowerCase()
    .replace(/(^| )\p{L}/gu, (start) => start.toUpperCase())
    .replace(smallWords, (word) => word.toLowerCase());

function placeOf({ street, building }: Spot) {
  const [route, town] = [spelt(`${street.type} ${street.name}`), spelt(street.town.name)];
  const number = building ? String(building.number || 's/n') : '';
  const postCode = building?.postCode ?? street.postCode;
  const parts = Object.entries({
    street_number: number,
    route,
    locality: town,
    administrative_area_level_2: spelt(street.town.province),
    country: 'España',
    postal_code: postCode,
  })
    .filter(([, name]) => name)
    .map(([type, name]) => ({ long_name: name, short_name: type === 'country' ? 'ES' : name, types: [type] }));
  return {
    formatted_address: [route, number, `${postCode} ${town}`].filter(Boolean).join(', '),
    address_components: parts,
    geometry: { location: new LatLng(building?.position ?? street.start) },
  };
}

/** The streets that hold every word of a text; its first short number is taken for the building's. */
function search(text: string): Spot[] {
  const words: string[] = plainName(text.replace(/ España$/, '')).match(/[A-Z]+|\d+/g) ?? [];
  const number = words.find((word) => /^\d{1,3}$/.test(word));
  const names = words.filter((word) => /\D/.test(word));
  return streets
    .filter(({ type, name, town }) => {
      const known = plainName(`${type} ${name} ${town.name} ${town.province}`);
      return names.length && names.every((word) => known.includes(word));
    })
    .map((street) => ({ street, building: number ? buildingAt(street, number) : undefined }));
}

function nearestTo({ lat, lng }: Position): Building {
  const distance = ({ position }: Building) => Math.hypot(position.lat - lat, position.lng - lng);
  return streets.flatMap(buildingsOf).reduce((best, next) => (distance(next) < distance(best) ? next : best));
}

function predictionOf(spot: Spot) {
  const { formatted_address, address_components, geometry } = placeOf(spot);
  const place = {
    formattedAddress: formatted_address,
    addressComponents: address_components.map(({ long_name, short_name, types }) => ({
      longText: long_name,
      shortText: short_name,
      types,
    })),
    location: geometry.location,
  };
  return { text: { text: formatted_address }, toPlace: () => ({ fetchFields: async () => ({ place }) }) };
}

export const AutocompleteSuggestion = {
  fetchAutocompleteSuggestions: async ({ input }: { input: string }) => ({
    suggestions: search(input)
      .slice(0, 5)
      .map((spot) => ({ placePrediction: predictionOf(spot) })),
  }),
};

export class Geocoder {
  async geocode({ address = '', location }: { address?: string; location?: Position }) {
    const building = location && nearestTo(location);
    return { results: (building ? [{ street: building.street, building }] : search(address)).map(placeOf) };
  }
}

export class DirectionsService {
  async route({ origin }: { origin: string }) {
    return { routes: search(origin).map((spot) => ({ legs: [{ start_location: placeOf(spot).geometry.location }] })) };
  }
}

export class StreetViewService {
  async getPanorama({ location }: { location: LatLng }) {
    const { position, number, withoutPanorama } = nearestTo(location.toJSON());
    if (withoutPanorama) throw new Error('ZERO_RESULTS');
    const acrossTheStreet = new LatLng({ lat: position.lat - 0.0001, lng: position.lng });
    return { data: { location: { pano: String(number || 's/n'), latLng: acrossTheStreet } } };
  }
}

export function computeHeading(from: LatLng, to: LatLng): number {
  const [start, end] = [from.toJSON(), to.toJSON()];
  return (Math.atan2(end.lng - start.lng, end.lat - start.lat) * 180) / Math.PI;
}
