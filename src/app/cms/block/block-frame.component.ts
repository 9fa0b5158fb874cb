import { ChangeDetectionStrategy, Component, ElementRef, inject, input } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';
import { SafeHtmlPipe } from '@app/shell/format/safe-html.pipe';
import { BlockData } from './block-data';

/**
 * What a block shows while its data loads, when there is none and when it fails; its content otherwise.
 * The texts are the editors' own and may hold HTML.
 */
@Component({
  selector: 'app-block-frame',
  imports: [IconComponent, SafeHtmlPipe],
  template: `
    @switch (data().state()) {
      @case ('loading') {
        <div class="card waiting" role="status">
          <span class="spinner"></span>
          <span>{{ loadingText() }}</span>
        </div>
      }
      @case ('error') {
        <div class="card failed" role="alert">
          <app-icon src="assets/icon/aviso.svg" />
          <div>
            <div [innerHTML]="errorText() || 'No hemos podido cargar esta información.' | safeHtml"></div>
            <button class="text-link" type="button" (click)="retry()">Reintentar</button>
          </div>
        </div>
      }
      @case ('empty') {
        <div class="card waiting" [innerHTML]="emptyText() || 'Todavía no hay nada que mostrar.' | safeHtml"></div>
      }
      @default {
        <ng-content />
      }
    }
  `,
  styleUrl: './block-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BlockFrameComponent {
  readonly data = input.required<BlockData<unknown>>();
  readonly errorText = input('');
  readonly emptyText = input('');
  readonly loadingText = input('Un momento…');
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The button vanishes, and the focus with it. */
  protected retry(): void {
    this.element.tabIndex = -1;
    this.element.focus();
    void this.data().reload();
  }
}
