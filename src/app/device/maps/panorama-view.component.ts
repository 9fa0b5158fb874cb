/*
 * Turns an address into a street picture that faces the building. Each new address starts a chain
 * of lookups: geocoding finds the building, a walking route finds its door, and a panorama close
 * to the door is turned towards the building. A failure at any step hides the element, and the
 * next address that succeeds shows it again.
 */
import { ChangeDetectionStrategy, Component, ElementRef, effect, inject, input, signal } from '@angular/core';
import { MapsLoader } from './maps-loader';

const RADIUS_METRES = 50;

/** The street as seen from in front of an address. It vanishes where there is no such picture. */
@Component({
  selector: 'app-panorama-view',
  template: '',
  styles: `
    :host {
      display: block;
      overflow: hidden;
      height: var(--panorama-height, 380px);
      border-radius: var(--radius-m);
      background: var(--track);
      isolation: isolate;
    }

    :host([hidden]) {
      display: none;
    }
  `,
  host: { role: 'group', 'aria-label': 'Vista de la calle', '[hidden]': 'isMissing() || loader.isKeyRefused()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PanoramaViewComponent {
  /** As one text. */
  readonly address = input.required<string>();

  protected readonly loader = inject(MapsLoader);
  protected readonly isMissing = signal(false);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Created at the first success and then kept, so later addresses change the same viewer.
   */
  private panorama?: google.maps.StreetViewPanorama;

  constructor() {
    // The flag belongs to one run of the effect. Angular calls the cleanup before the next run and
    // on destroy, so a slow lookup for an old address can neither draw over the new picture nor
    // hide it.
    effect((onCleanup) => {
      let isWanted = true;
      onCleanup(() => (isWanted = false));
      this.show(this.address(), () => isWanted).catch(() => isWanted && this.isMissing.set(true));
    });
  }

  private async show(address: string, isWanted: () => boolean): Promise<void> {
    const { loader } = this;
    const [views, { Geocoder }, routes, { spherical }] = await Promise.all([
      loader.load('streetView'),
      loader.load('geocoding'),
      loader.load('routes'),
      loader.load('geometry'),
    ]);
    // An empty list of results makes this line throw, which ends in the same catch as a rejected
    // request.
    const building = (await new Geocoder().geocode({ address })).results[0].geometry.location;
    // A walk from the address to itself begins at its door; the middle of the building may be nearer to a back street.
    const walk = { origin: address, destination: address, travelMode: routes.TravelMode.WALKING };
    const door = (await new routes.DirectionsService().route(walk)).routes[0].legs[0].start_location;
    const { location } = (await new views.StreetViewService().getPanorama({ location: door, radius: RADIUS_METRES }))
      .data;
    if (!location?.latLng) throw new Error('no panorama');
    // Stands after the last await, because the address may have changed during any of them.
    if (!isWanted()) return;
    this.isMissing.set(false);
    this.panorama ??= new views.StreetViewPanorama(this.element);
    // The heading is in degrees clockwise from north, from the camera to the building: one due
    // east of the camera gives 90.
    const pov = { heading: spherical.computeHeading(location.latLng, building), pitch: 0 };
    this.panorama.setOptions({ pano: location.pano, pov, visible: true });
  }
}
