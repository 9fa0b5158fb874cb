import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  afterRenderEffect,
  inject,
  input,
  output,
  viewChild,
} from '@angular/core';
import { onPageEntered } from '@app/cms/block/block';
import { LineSelectorItemComponent } from '../line-selector-item/line-selector-item.component';
import { LineSelectorItemViewModel } from '../line-selector-item.view-model';

/** A strip that has not moved for so long, in milliseconds, has come to rest. */
const REST = 120;
/** How long the strip takes to a line that was tapped. */
const GLIDE = 220;
/** How many lines are drawn on each side of the middle. The others of a company's 200 only keep their places. */
const NEAR = 12;

/**
 * The lines side by side, the chosen one in the middle. The browser itself moves the strip under the finger and
 * lets it rest on a line.
 */
@Component({
  selector: 'line-carousel',
  imports: [LineSelectorItemComponent],
  templateUrl: './line-carousel.component.html',
  styleUrl: './line-carousel.component.css',
  host: { '(keydown)': 'onKey($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineCarouselComponent {
  readonly lines = input.required<readonly LineSelectorItemViewModel[]>();
  /** Place of the line in the middle. */
  readonly selected = input.required<number>();

  /** Another line has come to the middle by the customer's hand; the strip may still be moving. */
  readonly slideMoved = output<number>();
  /** The strip has come to rest. */
  readonly slideChanged = output<void>();
  readonly slideTap = output<number>();

  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');
  private isHeld = false;
  /** The strip also moves by itself: to the chosen line, and when the layout changes. */
  private isMovedByHand = false;
  /** A key may lead so far that the line with the focus is no longer drawn. */
  private isMovedByKey = false;
  private wasPlaced = false;
  /** Grows with each movement, and so ends the one before. */
  private glide = 0;
  private timer?: ReturnType<typeof setTimeout>;

  constructor() {
    // Outside of the template: what happens at each frame must not check all lines.
    afterNextRender(() => {
      const listen = (types: string[], handler: () => void) =>
        types.forEach((type) => this.strip().nativeElement.addEventListener(type, handler, { passive: true }));
      listen(['scroll'], () => this.onScroll());
      listen(['touchstart'], () => this.onTouch(true));
      listen(['touchend', 'touchcancel', 'wheel'], () => this.onTouch(false));
    });
    afterRenderEffect(() => {
      const index = this.selected();
      const hasLines = this.lines().length > 0;
      if (hasLines && !this.isMovedByHand) this.moveTo(index, this.wasPlaced);
      this.wasPlaced = hasLines;
    });
    // A page that was hidden may have lost the place. Measured at once, its blocks would be laid out half drawn.
    const injector = inject(Injector);
    onPageEntered(() => afterNextRender(() => this.moveTo(this.selected(), false), { injector }));
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.timer);
      this.glide++;
    });
  }

  protected isNear(index: number): boolean {
    return Math.abs(index - this.selected()) <= NEAR;
  }

  protected onTap(index: number): void {
    this.isMovedByHand = false;
    this.slideTap.emit(index);
  }

  protected onKey(event: KeyboardEvent): void {
    const last = this.lines().length - 1;
    const targets: Partial<Record<string, number>> = {
      ArrowLeft: this.selected() - 1,
      ArrowRight: this.selected() + 1,
      Home: 0,
      End: last,
    };
    const target = targets[event.key];
    if (target === undefined) return;
    event.preventDefault();
    if (target < 0 || target > last) return;
    this.isMovedByHand = false;
    this.isMovedByKey = true;
    this.slideMoved.emit(target);
    this.restSoon();
  }

  private onTouch(isHeld: boolean): void {
    this.isHeld = isHeld;
    this.isMovedByHand = true;
    this.glide++;
    this.setSnapping(true);
    this.restSoon();
  }

  private onScroll(): void {
    const { scrollLeft } = this.strip().nativeElement;
    const place = Math.round(scrollLeft / (this.getSlideWidth() || 1));
    // An iPhone lets the strip be pulled beyond its ends.
    const middle = Math.min(Math.max(place, 0), this.lines().length - 1);
    if (this.isMovedByHand && middle !== this.selected()) this.slideMoved.emit(middle);
    this.restSoon();
  }

  private restSoon(): void {
    clearTimeout(this.timer);
    this.timer = setTimeout(() => this.onRest(), REST);
  }

  private onRest(): void {
    if (this.isHeld) return;
    this.isMovedByHand = false;
    this.moveTo(this.selected(), false);
    this.setSnapping(true);
    this.slideChanged.emit();
  }

  private moveTo(index: number, smoothly: boolean): void {
    const strip = this.strip().nativeElement;
    if (this.isMovedByKey || strip.contains(document.activeElement))
      strip.children[index]?.querySelector('button')?.focus({ preventScroll: true });
    this.isMovedByKey = false;
    const left = Math.min(index * this.getSlideWidth(), strip.scrollWidth - strip.clientWidth);
    if (Math.abs(strip.scrollLeft - left) < 1) return;
    this.setSnapping(false);
    this.glide++;
    if (smoothly && !matchMedia('(prefers-reduced-motion: reduce)').matches) this.glideTo(left);
    else strip.scrollLeft = left;
  }

  /** The browser's own smooth scrolling misses its goal when the layout changes on the way. */
  private glideTo(left: number): void {
    const strip = this.strip().nativeElement;
    const { glide } = this;
    const from = strip.scrollLeft;
    const start = performance.now();
    const step = (now: number) => {
      if (glide !== this.glide) return;
      const share = Math.min(1, Math.max(0, now - start) / GLIDE);
      strip.scrollLeft = from + (left - from) * (1 - (1 - share) ** 3);
      if (share < 1) requestAnimationFrame(step);
    };
    requestAnimationFrame(step);
  }

  /** Off while the strip moves by itself, or it would stick to the line that it leaves. */
  private setSnapping(snaps: boolean): void {
    this.strip().nativeElement.style.scrollSnapType = snaps ? '' : 'none';
  }

  private getSlideWidth(): number {
    return this.strip().nativeElement.firstElementChild?.getBoundingClientRect().width ?? 0;
  }
}
