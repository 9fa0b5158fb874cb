import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { FriendPlanStatus } from './friend-plan.model';

/** One discount in a list: the lines that stand between its tags, its state, and the way to what states mean. */
@Component({
  selector: 'li[discount-state]',
  template: `
    <div class="lines">
      <ng-content />
      @if (label()) {
        <span class="tag" [class.bad]="status() === states.CANCELADO" [class.plain]="!isColoured()">{{ label() }}</span>
      }
    </div>
    @if (link().url) {
      <button type="button" [attr.aria-label]="link().title || 'Más información'" (click)="openLink(link())">
        <img alt="" [src]="icon() || 'assets/icon/ico_info.svg'" />
      </button>
    }
  `,
  styles: `
    .lines {
      display: grid;
      justify-items: start;
      gap: var(--space-xs);
      padding-block: 12px;
      overflow-wrap: anywhere;
    }

    .plain {
      background: var(--paper);
      color: var(--ink);
    }

    button {
      width: var(--tap);
      height: var(--tap);
      flex: none;
      padding: 10px;
    }

    img {
      display: block;
      width: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiscountStateComponent {
  readonly status = input.required<string>();
  /** The state in the customer's words. */
  readonly label = input.required<string>();
  readonly link = input.required<CmsLinkModel>();
  readonly icon = input('');

  protected readonly states = FriendPlanStatus;
  protected readonly openLink = injectOpenLink();

  protected isColoured(): boolean {
    return this.status() === FriendPlanStatus.ACTIVO || this.status() === FriendPlanStatus.CANCELADO;
  }
}
