/*
 * Shows a platform's state as a coloured label with an icon and a text. The parent hands in one
 * PlatformState, whose stateActive puts the active class on the host and so turns the warning
 * colours into the good ones.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { SafePipe } from '@app/shell/format/safe.pipe';

export interface PlatformState {
  /**
   * Changes nothing but the colours: the text and the icon have to be chosen to match by whoever
   * builds the state.
   */
  readonly stateActive: boolean;
  /** The editors' HTML. */
  readonly titleState: string;
  /**
   * With an empty url the label has no icon.
   */
  readonly iconState: CmsImageModel;
}

/** Whether a platform is active, and since when. It is made of spans, so that it may stand inside a button. */
@Component({
  selector: 'app-platform-state',
  imports: [SafePipe],
  template: `
    @if (state().iconState.url; as icon) {
      <img alt="" [src]="icon" />
    }
    <span [innerHTML]="state().titleState | safe: 'html'"></span>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--space-s);
      padding: var(--space-s) 12px;
      border-radius: var(--radius-s);
      background: var(--warn-soft);
      color: var(--warn);
      font-size: var(--text-s);
      font-weight: 600;
    }

    :host(.active) {
      background: var(--good-soft);
      color: var(--good);
    }

    img {
      width: 20px;
      height: 20px;
      flex: none;
    }
  `,
  host: { '[class.active]': 'state().stateActive' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PlatformStateComponent {
  readonly state = input.required<PlatformState>();
}
