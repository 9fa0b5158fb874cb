import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  booleanAttribute,
  computed,
  inject,
  input,
} from '@angular/core';
import { ResourceClient } from '@app/shell/http/resource-client';
import { IconComponent } from '@app/shell/icon/icon.component';
import { CmsImageModel } from '../models/cms-image.model';
import { ModuleBodyHtmlComponent } from '../modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '../modules/module-image/module-image.component';
import { BlockData } from './block-data';

/**
 * What a block shows while its data loads, when there is none and when it fails; its content otherwise.
 * Texts and pictures are the editors' own, the texts may hold HTML; what they leave out has a default.
 */
@Component({
  selector: 'app-block-frame',
  imports: [IconComponent, ModuleBodyHtmlComponent, ModuleImageComponent],
  template: `
    @switch (data().state()) {
      @case ('loading') {
        <div class="card waiting" role="status">
          <span class="spinner"></span>
          <span>{{ loadingText() || 'Un momento…' }}</span>
        </div>
      }
      @case ('error') {
        <div class="card failed" role="alert">
          @if (errorIcon()?.url; as icon) {
            <img [src]="icon" alt="" />
          } @else {
            <app-icon src="assets/icon/ico_alert.svg" />
          }
          <div class="text">
            @if (data().isAfterChange?.()) {
              <p>No hemos podido comprobar cómo está ahora.</p>
              <button class="text-link" type="button" (click)="retry()">Comprobar de nuevo</button>
            } @else {
              <module-body-html [htmlBody]="errorText() || 'No hemos podido cargar esta información.'" />
              <button class="text-link" type="button" (click)="retry()">Reintentar</button>
            }
          </div>
          <module-image [src]="errorPicture()?.url" [alternativeText]="errorPicture()?.alternativeText ?? ''" />
        </div>
      }
      @case ('empty') {
        <div class="card waiting">
          <module-body-html [htmlBody]="emptyText() || 'Todavía no hay nada que mostrar.'" />
          <module-image [src]="emptyPicture()?.url" [alternativeText]="emptyPicture()?.alternativeText ?? ''" />
        </div>
      }
    }
    @if (data().state() === 'ready' || isKeepingRoom()) {
      <ng-content />
    }
  `,
  styleUrl: './block-frame.component.css',
  host: { '[class.keeping-room]': 'isKeepingRoom()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlockFrameComponent {
  readonly data = input.required<BlockData<unknown>>();
  readonly loadingText = input('');
  readonly errorText = input('');
  /** Small, before the text. */
  readonly errorIcon = input<CmsImageModel>();
  /** Below the text. */
  readonly errorPicture = input<CmsImageModel>();
  readonly emptyText = input('');
  readonly emptyPicture = input<CmsImageModel>();
  /** The content can be laid out before the data is there: it lies unseen beneath the wait, and gives it its height. */
  readonly keepsRoom = input(false, { transform: booleanAttribute });
  protected readonly isKeepingRoom = computed(() => this.keepsRoom() && this.data().state() === 'loading');
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly resources = inject(ResourceClient);

  /** The button vanishes, and the focus with it. A kept answer that lacked something would lack it again. */
  protected retry(): void {
    this.element.tabIndex = -1;
    this.element.focus();
    this.resources.forgetAnswers();
    void this.data().reload();
  }
}
