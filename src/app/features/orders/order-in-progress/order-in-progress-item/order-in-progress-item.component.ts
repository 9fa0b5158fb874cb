import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { cancelPortabilityParam, orderParam } from '@app/domain/orders/product-order/order-params';
import { IconComponent } from '@app/shell/icon/icon.component';
import { give } from '@app/shell/navigation/nav-param';
import { OrderInProgressItemViewModel } from '../order-in-progress.view-model';

/** One fact of an order, with the way to change it where there is one. */
@Component({
  selector: 'order-in-progress-item',
  imports: [CmsPillComponent, IconComponent],
  template: `
    @if (item().editLink; as link) {
      <button class="row" type="button" (click)="goToModifyData(link)">
        <span class="fact" [class.long]="item().isTextArea">
          <span class="title"><span class="visually-hidden">Cambiar: </span>{{ item().inputTitle }}&ngsp;</span>
          <span class="value">{{ item().inputData }}</span>
        </span>
        @if (editIcon()) {
          <img [src]="editIcon()" alt="" />
        } @else {
          <app-icon src="assets/icon/pencil.svg" />
        }
      </button>
    } @else {
      <p class="row fact" [class.long]="item().isTextArea" [class.stacked]="hasSeveralLines()">
        <span class="title">{{ item().inputTitle }}&ngsp;</span>
        <span class="value">{{ item().inputData }}</span>
      </p>
    }
    @if (item().cancelLink; as link) {
      <module-link [cmsModuleInput]="link" [params]="cancelParams()" />
    }
  `,
  styleUrl: './order-in-progress-item.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class OrderInProgressItemComponent {
  readonly item = input.required<OrderInProgressItemViewModel>();
  readonly editIcon = input('');

  private readonly openLink = injectOpenLink();
  protected readonly hasSeveralLines = computed(() => this.item().inputData.includes('\n'));
  protected readonly cancelParams = computed(() => [give(cancelPortabilityParam, this.item().orderId)]);

  protected goToModifyData(link: CmsLinkModel): void {
    const { orderId } = this.item();
    void this.openLink(link, give(orderParam, { orderId, devicesIds: [], devicesProductIds: [] }));
  }
}
