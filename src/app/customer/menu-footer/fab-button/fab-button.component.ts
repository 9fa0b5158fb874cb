import { ChangeDetectionStrategy, Component, ElementRef, input, output, signal, viewChild } from '@angular/core';
import { onPage } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { IconComponent } from '@app/shell/icon/icon.component';
import { LinkIconComponent } from '../link-icon.component';

/** A round button that opens a column of links above it, over the darkened page. */
@Component({
  selector: 'fab-button',
  imports: [IconComponent, LinkIconComponent],
  templateUrl: './fab-button.component.html',
  styleUrl: './fab-button.component.css',
  host: {
    '[class.open]': 'showMenuItem()',
    '(keydown.escape)': 'hideMenuFab()',
    '(focusout)': 'onFocusOut($event)',
  },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FabButtonComponent {
  /** Gives the button its icon and its label. */
  readonly link = input.required<CmsLinkModel>();
  readonly cmslinks = input<readonly CmsLinkModel[]>([]);
  readonly opened = output();
  readonly chosen = output<CmsLinkModel>();

  protected readonly showMenuItem = signal(false);
  private readonly button = viewChild.required<ElementRef<HTMLElement>>('button');

  constructor() {
    // A message may lead away from it.
    onPage('leaving', () => this.showMenuItem.set(false));
  }

  protected toggle(): void {
    this.showMenuItem.update((isOpen) => !isOpen);
    if (this.showMenuItem()) this.opened.emit();
  }

  protected hideMenuFab(): void {
    // What had the focus is about to vanish.
    this.button().nativeElement.focus();
    this.showMenuItem.set(false);
  }

  /** What comes next by keyboard lies beneath the darkness. */
  protected onFocusOut({ currentTarget, relatedTarget }: FocusEvent): void {
    const isOutside = relatedTarget && !(currentTarget as HTMLElement).contains(relatedTarget as HTMLElement);
    if (isOutside) this.showMenuItem.set(false);
  }

  protected onFabButtonItemClicked(link: CmsLinkModel): void {
    this.hideMenuFab();
    this.chosen.emit(link);
  }

  /** They come one after another, the nearest to the button first, and go the other way round. */
  protected stepOf(index: number): number {
    return this.showMenuItem() ? this.cmslinks().length - 1 - index : index;
  }
}
