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

export class DrawnMap {
  /** Its origin is the centre that the map began with. */
  readonly plane = document.createElement('div');
  private readonly origin: Position;
  private readonly pixelsPerDegree: number;

  constructor(element: HTMLElement, { center, zoom }: { center: Position; zoom: number }) {
    this.origin = center;
    this.pixelsPerDegree = (256 * 2 ** zoom) / 360;
    const sheet = document.createElement('div');
    sheet.style.cssText = `position: relative; height: 100%; overflow: clip; background: ${streetPlan}`;
    this.plane.style.cssText = 'position: absolute; top: 50%; left: 50%';
    sheet.append(this.plane);
    element.append(sheet);
  }

  panTo(center: Position): void {
    const { left, top } = this.pointOf(center);
    this.plane.style.translate = `${-left}px ${-top}px`;
  }

  pointOf({ lat, lng }: Position): { left: number; top: number } {
    const stretch = 1 / Math.cos((this.origin.lat * Math.PI) / 180);
    return {
      left: (lng - this.origin.lng) * this.pixelsPerDegree,
      top: (this.origin.lat - lat) * this.pixelsPerDegree * stretch,
    };
  }
}

/** A button with the marker's title for a name. */
export class DrawnMarker {
  private readonly button = document.createElement('button');
  private map?: DrawnMap;

  constructor({ map }: { map: DrawnMap }) {
    this.button.type = 'button';
    this.button.style.cssText = 'position: absolute; translate: -50% -100%; border: 0; cursor: pointer';
    this.setMap(map);
  }

  setMap(map: DrawnMap | null): void {
    this.map = map ?? undefined;
    if (map) map.plane.append(this.button);
    else this.button.remove();
  }

  setOptions({
    position,
    title,
    icon,
  }: {
    position: Position;
    title: string;
    icon: { url: string; scaledSize: Size };
  }) {
    const { left = 0, top = 0 } = this.map?.pointOf(position) ?? {};
    this.button.setAttribute('aria-label', title);
    Object.assign(this.button.style, {
      left: `${left}px`,
      top: `${top}px`,
      width: `${icon.scaledSize.width}px`,
      height: `${icon.scaledSize.height}px`,
      background: `url(${JSON.stringify(icon.url)}) center / contain no-repeat`,
    });
  }

  addListener(event: 'click', listener: () => void): void {
    this.button.addEventListener(event, listener);
  }
}
