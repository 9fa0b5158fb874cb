function facade(left: number, top: number, color: string): string {
  const windows = [20, 60, 100].flatMap((across) =>
    [top + 20, top + 65, top + 110].map(
      (down) => `<rect x="${left + across}" y="${down}" width="22" height="30" rx="3" fill="#fff" opacity=".8"/>`,
    ),
  );
  return `<rect x="${left}" y="${top}" width="142" height="${260 - top}" fill="${color}"/>${windows.join('')}`;
}

const houses = facade(5, 90, '#c9c5dd') + facade(149, 40, '#e9b98f') + facade(293, 70, '#b5cfc6');

/** Three houses; the one in the middle bears the panorama's id for its number. */
export class DrawnPanorama {
  constructor(private readonly element: HTMLElement) {}

  setOptions({ pano }: { pano: string }): void {
    this.element.innerHTML = `
      <svg viewBox="0 0 440 300" preserveAspectRatio="xMidYMax slice" width="100%" height="100%" aria-hidden="true">
        <rect width="440" height="260" fill="#dcecf7"/>${houses}
        <rect y="260" width="440" height="40" fill="#8b88a3"/>
        <rect x="202" y="210" width="36" height="50" rx="4" fill="#242347"/>
        <text x="220" y="203" text-anchor="middle" font-size="15" font-weight="700" fill="#242347"></text>
      </svg>`;
    this.element.querySelector('text')!.textContent = pano;
  }
}
