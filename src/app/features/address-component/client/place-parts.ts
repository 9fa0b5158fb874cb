import type { PlaceInfo } from '@app/device/maps/places';

/** What the register is asked about a place of the maps. */
export interface PlaceParts {
  readonly provincia: string;
  readonly poblacion: string;
  readonly via: string;
  /** Its leading digits; empty for "s/n" and for a place without a number. */
  readonly numero: string;
  readonly isInSpain: boolean;
}

export function partsOf({ address_components }: PlaceInfo): PlaceParts {
  const part = (type: string) => address_components.find(({ types }) => types[0] === type);
  const name = (type: string) => part(type)?.long_name ?? '';
  return {
    provincia: name('administrative_area_level_2') || name('administrative_area_level_1'),
    poblacion: name('locality'),
    via: name('route'),
    numero: /^\d+/.exec(name('street_number'))?.[0] ?? '',
    isInSpain: part('country')?.short_name === 'ES',
  };
}
