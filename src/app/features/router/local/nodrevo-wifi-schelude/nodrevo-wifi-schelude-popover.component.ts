import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { PopoverProvider } from '@app/shell/overlays/popover.provider';
import { EditorIconComponent } from '../../pieces/editor-icon.component';

export interface RuleMenuItem {
  name: string;
  icon: CmsImageModel;
  action: 'update' | 'delete';
}

/** The menu of one rule; it closes with the action that was chosen. */
@Component({
  selector: 'nodrevo-wifi-schelude-popover',
  imports: [EditorIconComponent],
  template: `
    @for (item of items(); track item.action) {
      <button type="button" (click)="popovers.closeLast(item.action)">
        <editor-icon [fallback]="item.action === 'update' ? 'pencil' : 'trash'" [image]="item.icon" />
        {{ item.name }}
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-s) var(--space-m);
    }

    button {
      display: flex;
      width: 100%;
      min-height: 48px;
      align-items: center;
      gap: 12px;
      color: var(--ink);
      font-weight: 600;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NodrevoWifiScheludePopoverComponent {
  readonly items = input<RuleMenuItem[]>([]);
  protected readonly popovers = inject(PopoverProvider);
}
