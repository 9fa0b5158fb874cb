import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { MyContractedServicesItemViewModel } from './my-contracted-services-item.view-model';

@Component({
  selector: 'my-contracted-services-item',
  imports: [IconComponent],
  template: `
    @let row = item();
    <button type="button" [disabled]="!row.link" (click)="goToLink()">
      <span class="texts">
        <b>{{ row.title }}</b>
        @if (row.subtitle) {
          <small class="soft">{{ row.subtitle }}</small>
        }
        @if (row.state; as state) {
          <span class="tag" [class]="state.tone">{{ state.text }}</span>
        }
      </span>
      @if (row.link && icon()) {
        <img [src]="icon()" width="24" height="24" alt="" />
      } @else if (row.link) {
        <app-icon class="soft" src="assets/icon/siguiente.svg" />
      }
    </button>
  `,
  styles: `
    :host {
      flex: 1;
    }

    button {
      display: flex;
      width: 100%;
      align-items: center;
      gap: var(--space-m);
      padding: 12px 0;
      border-radius: var(--radius-s);
      text-align: start;
    }

    .texts {
      display: grid;
      flex: 1;
      gap: var(--space-xs);
      justify-items: start;
    }

    b {
      font-weight: 600;
    }

    small {
      font-size: var(--text-s);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyContractedServicesItemComponent {
  readonly item = input.required<MyContractedServicesItemViewModel>();
  /** The editors' sign, in place of the arrow. */
  readonly icon = input('');
  private readonly openLink = injectOpenLink();

  protected goToLink(): void {
    const { id, link, pageTitle } = this.item();
    if (!link) return;
    void this.openLink(
      link,
      give(SharedNavParamKey.idProductMoreInfo, id),
      give(SharedNavParamKey.nameComercialContractedProduct, pageTitle),
    );
  }
}
