interface Position {
  lat: number;
  lng: number;
}

export class Size {
  constructor(
    readonly width: number,
    readonly height: number,
  ) {}
}

const road = (angle: number, color: string, width: number, every: number) =>
  `repeating-linear-gradient(${angle}deg, ${color} 0 ${width}px, transparent ${width + 1}px ${every}px)`;

/** Avenues, streets and blocks of houses of no town in particular. */
const streetPlan = [road(62, '#fbe7b2', 7, 310), road(8, '#fff', 4, 46), road(98, '#fff', 4, 64), '#e7e9e2'].join();

export class LatLng {
  constructor(private readonly position: Position) {}

  toJSON(): Position {
    return this.position;
  }
}

export class DrawnMap {
  /** Its origin is the centre that the map began with. */
  readonly plane = document.createElement('div');
  readonly markers = new Set<DrawnMarker>();
  private readonly sheet = document.createElement('div');
  private readonly origin: Position;
  private center: Position;
  private zoom: number;

  constructor(element: HTMLElement, { center, zoom }: { center: Position; zoom: number }) {
    this.origin = this.center = center;
    this.zoom = zoom;
    this.sheet.style.cssText = `position: relative; height: 100%; overflow: clip; background: ${streetPlan}`;
    this.plane.style.cssText = 'position: absolute; top: 50%; left: 50%';
    this.sheet.append(this.plane);
    element.append(this.sheet);
  }

  panTo(center: Position): void {
    this.center = center;
    const { left, top } = this.pointOf(center);
    this.plane.style.translate = `${-left}px ${-top}px`;
  }

  setZoom(zoom: number): void {
    this.zoom = zoom;
    this.panTo(this.center);
    this.markers.forEach((marker) => marker.place());
  }

  addListener(event: 'click', listener: (tap: { latLng: LatLng }) => void): void {
    this.sheet.addEventListener(event, ({ target, clientX, clientY }) => {
      if (target !== this.sheet) return;
      const { left, top } = this.plane.getBoundingClientRect();
      const { across, down } = this.pixelsPerDegree;
      const position = {
        lat: this.origin.lat - (clientY - top) / down,
        lng: this.origin.lng + (clientX - left) / across,
      };
      listener({ latLng: new LatLng(position) });
    });
  }

  pointOf({ lat, lng }: Position): { left: number; top: number } {
    const { across, down } = this.pixelsPerDegree;
    return { left: (lng - this.origin.lng) * across, top: (this.origin.lat - lat) * down };
  }

  private get pixelsPerDegree() {
    const across = (256 * 2 ** this.zoom) / 360;
    return { across, down: across / Math.cos((this.origin.lat * Math.PI) / 180) };
  }
}

interface Icon {
  url: string;
  scaledSize: Size;
}

const pinDrawing =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 28 40"><path d="M14 40C9 29 0 23 0 14a14 14 0 0 1 28 0c0 9-9 15-14 26z" fill="#da1884"/><circle cx="14" cy="14" r="5" fill="#fff"/></svg>';
const usualPin: Icon = { url: `data:image/svg+xml,${encodeURIComponent(pinDrawing)}`, scaledSize: new Size(28, 40) };

/** A button with the marker's title for a name. */
export class DrawnMarker {
  private readonly button = document.createElement('button');
  private map?: DrawnMap;
  private position: Position;

  constructor({ map, position }: { map: DrawnMap; position: Position }) {
    this.position = position;
    this.button.type = 'button';
    this.button.style.cssText = 'position: absolute; translate: -50% -100%; border: 0; cursor: pointer';
    this.setMap(map);
  }

  setMap(map: DrawnMap | null): void {
    this.map?.markers.delete(this);
    this.map = map ?? undefined;
    map?.markers.add(this);
    if (map) map.plane.append(this.button);
    else this.button.remove();
  }

  setOptions({ position, title, icon }: { position: Position; title: string; icon: Icon | null }): void {
    const { url, scaledSize } = icon ?? usualPin;
    this.position = position;
    this.place();
    this.button.setAttribute('aria-label', title);
    Object.assign(this.button.style, {
      width: `${scaledSize.width}px`,
      height: `${scaledSize.height}px`,
      background: `url(${JSON.stringify(url)}) center / contain no-repeat`,
    });
  }

  place(): void {
    const { left = 0, top = 0 } = this.map?.pointOf(this.position) ?? {};
    Object.assign(this.button.style, { left: `${left}px`, top: `${top}px` });
  }

  addListener(event: 'click', listener: () => void): void {
    this.button.addEventListener(event, listener);
  }
}
