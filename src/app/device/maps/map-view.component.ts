import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  computed,
  effect,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { MapPosition, MapsLoader } from './maps-loader';

interface MapMarker {
  readonly id: string;
  readonly position: MapPosition;
  /** Its name for those who don't see the map. */
  readonly title: string;
  /** Without it the marker is the usual pin. */
  readonly iconUrl?: string;
}

interface DrawnMap {
  map: google.maps.Map;
  core: google.maps.CoreLibrary;
  pins: google.maps.MarkerLibrary;
}

const [MARKER_WIDTH, MARKER_HEIGHT] = [37, 47];

/** A map with markers. It vanishes where maps are not to be had, so the screen must do its job without it. */
@Component({
  selector: 'app-map-view',
  template: '',
  styles: `
    :host {
      display: block;
      overflow: hidden;
      height: var(--map-height, 240px);
      border-radius: var(--radius-m);
      background: var(--track);
      isolation: isolate;
    }
  `,
  host: { role: 'group', 'aria-label': 'Mapa', '[style.display]': "isUnavailable() ? 'none' : null" },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MapViewComponent {
  readonly center = input.required<MapPosition>();
  readonly zoom = input(12);
  readonly markers = input<readonly MapMarker[]>([]);
  /** The id of the marker. */
  readonly markerTapped = output<string>();
  readonly mapTapped = output<MapPosition>();

  private readonly loader = inject(MapsLoader);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly destroyRef = inject(DestroyRef);
  private readonly drawn = signal<DrawnMap | undefined>(undefined);
  private readonly hasFailed = signal(false);
  protected readonly isUnavailable = computed(() => this.hasFailed() || this.loader.isKeyRefused());
  /** The newer kind of marker would need a map id, which the app's settings don't have. */
  private readonly placed = new Map<string, google.maps.Marker>();

  constructor() {
    afterNextRender(() => void this.draw().catch(() => this.hasFailed.set(true)));
    effect(() => this.drawn()?.map.setZoom(this.zoom()));
    effect(() => this.drawn()?.map.panTo(this.center()));
    effect(() => {
      const drawn = this.drawn();
      if (drawn) this.place(this.markers(), drawn);
    });
  }

  private async draw(): Promise<void> {
    const { loader } = this;
    const [maps, core, pins] = await Promise.all([loader.load('maps'), loader.load('core'), loader.load('marker')]);
    if (this.destroyRef.destroyed) return;
    const options = { center: this.center(), zoom: this.zoom(), zoomControl: false, streetViewControl: false };
    const map = new maps.Map(this.element, options);
    map.addListener('click', ({ latLng }: google.maps.MapMouseEvent) => {
      if (latLng) this.mapTapped.emit(latLng.toJSON());
    });
    this.drawn.set({ map, core, pins });
  }

  /** Markers that stay are changed in place, or each would drop from the sky again and lose the focus. */
  private place(markers: readonly MapMarker[], { map, core, pins }: DrawnMap): void {
    for (const [id, pin] of this.placed) {
      if (markers.some((marker) => marker.id === id)) continue;
      pin.setMap(null);
      this.placed.delete(id);
    }
    for (const { id, position, title, iconUrl } of markers) {
      let pin = this.placed.get(id);
      if (!pin) {
        pin = new pins.Marker({ map, position, animation: pins.Animation.DROP });
        pin.addListener('click', () => this.markerTapped.emit(id));
        this.placed.set(id, pin);
      }
      pin.setOptions({
        position,
        title,
        icon: iconUrl ? { url: iconUrl, scaledSize: new core.Size(MARKER_WIDTH, MARKER_HEIGHT) } : null,
      });
    }
  }
}
