import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectOpenPlanDetail } from '@app/domain/products/line-plan/open-plan-detail';
import { PriceComponent } from '@app/shell/price/price.component';
import { AddOnContract } from './add-on-contract';

/** An add-on with its price and the way to its sheet. `status` adds whether the line has it. */
@Component({
  selector: 'add-on-card',
  imports: [CmsPillComponent, PriceComponent],
  template: `
    @let cms = addOn().cms;
    <ng-content />
    <dl class="facts">
      <div>
        <dt>{{ cms.literalServicio }}</dt>
        <dd>{{ addOn().product.value()?.title }}</dd>
      </div>
      @if (status() !== undefined) {
        <div>
          <dt>{{ cms.literalEstado }}</dt>
          <dd [class]="status() ? 'tag' : 'soft'">{{ status() ? cms.literalActivado : cms.literalDesactivado }}</dd>
        </div>
      }
      <div class="price">
        <dt>{{ cms.literalPrecio }}</dt>
        <dd>
          @if (addOn().price.state() === 'loading') {
            @if (cms.iconSpinner.url) {
              <img [src]="cms.iconSpinner.url" width="24" height="24" alt="Cargando" />
            } @else {
              <span class="soft">Un momento…</span>
            }
          } @else if (addOn().hasPrice()) {
            <app-price size="l" [amount]="addOn().price.value()" [unit]="cms.currencyCodeLiteral" />
            <small class="soft"> {{ cms.literalIva }}</small>
          } @else {
            {{ cms.literalErrorMicroPrice || 'No hemos podido cargar el precio.' }}
            @if (addOn().price.state() === 'error') {
              <button class="text-link" type="button" (click)="addOn().price.reload()">Reintentar</button>
            }
          }
        </dd>
      </div>
    </dl>
    <module-link [cmsModuleInput]="cms.cmsLinkMasInfo" [doClick]="goToLink" />
  `,
  styles: `
    :host {
      display: block;
      padding-block: var(--space-s);
    }

    /* As tall as with the figure, also before that has come. */
    .price {
      min-height: 58px;
      align-items: center;
    }

    module-link {
      border-top: 1px solid var(--line);
    }

    .text-link {
      padding: 0;
    }

    small {
      font-weight: 400;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddOnCardComponent {
  readonly addOn = input.required<AddOnContract>();
  readonly status = input<boolean>();
  private readonly openSheet = injectOpenPlanDetail();

  protected readonly goToLink = (): void => {
    const { cms, idProduct } = this.addOn();
    void this.openSheet(cms.cmsLinkMasInfo, idProduct);
  };
}
