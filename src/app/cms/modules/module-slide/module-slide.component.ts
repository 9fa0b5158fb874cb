import { ChangeDetectionStrategy, Component, ElementRef, input, signal, viewChild } from '@angular/core';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { CmsImageModel } from '../../models/cms-image.model';

/** Pictures in a row, one at a time, by swipe or by the arrows. */
@Component({
  selector: 'module-slide',
  imports: [IconButtonComponent],
  templateUrl: './module-slide.component.html',
  styleUrl: './module-slide.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModuleSlideComponent {
  readonly cmsImageArray = input<readonly CmsImageModel[]>([]);
  /** The router's own pictures stand whole in their frame. */
  readonly customSlideRouter = input(false);

  protected readonly arrowLeftSlider = signal(false);
  protected readonly arrowRightSlider = signal(true);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  protected slidePrev(): void {
    this.slideBy(-1);
  }

  protected slideNext(): void {
    this.slideBy(1);
  }

  protected updateArrows(): void {
    const { scrollLeft, clientWidth, scrollWidth } = this.strip().nativeElement;
    this.arrowLeftSlider.set(scrollLeft > clientWidth / 2);
    this.arrowRightSlider.set(scrollLeft + clientWidth * 1.5 < scrollWidth);
  }

  private slideBy(slides: number): void {
    const strip = this.strip().nativeElement;
    strip.scrollBy({ left: slides * strip.clientWidth });
  }
}
