import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { LineRowComponent } from '@app/customer/contacts/line-row/line-row.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { ServiceCharacteristicModel } from '@app/customer/line-services/line-service-request.model';
import { ServiceProvider } from '@app/domain/line-service/service.provider';
import { ProductOrderProvider } from '@app/domain/orders/product-order/product-order.provider';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { ACTIVATED_SIM_ORDERS, LinkSimItemViewModel, simOrderParam } from '../sim-order.model';
import { ActivateSimCmsModel } from './activate-sim.cms-model';

const ALREADY_ACTIVATED = 72;
const UNKNOWN_ICCID = 302;

/** Activates a card that has arrived, by the ICCID printed on it. */
@Component({
  selector: 'activate-sim',
  imports: [FieldComponent, LineRowComponent, ModuleBodyHtmlComponent, ModuleImageComponent, StepLostComponent],
  templateUrl: './activate-sim.component.html',
  styleUrl: '../sim.css',
  styles: `
    figure {
      display: grid;
      gap: var(--space-s);
      margin: 0;
      text-align: center;
    }

    module-image {
      --picture-ratio: 28 / 15;

      width: min(280px, 100%);
      justify-self: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ActivateSim {
  protected readonly cms = injectCmsModule(new ActivateSimCmsModel());
  protected readonly order = injectPageParam(simOrderParam);
  protected readonly change = injectChange({ once: true });
  private readonly service = inject(ServiceProvider);
  private readonly productOrders = inject(ProductOrderProvider);
  private readonly activated = inject(ACTIVATED_SIM_ORDERS);
  private readonly customerView = inject(CustomerViewProvider);
  private readonly closePage = injectClosePage();

  protected readonly lengthCodeICC = 19;
  protected readonly codeIcc = signal('');
  protected readonly isComplete = computed(() => this.codeIcc().length === this.lengthCodeICC);

  protected async submitIcc({ id, phoneNumber }: LinkSimItemViewModel): Promise<void> {
    const { cms } = this;
    const iccid = new ServiceCharacteristicModel('ICCID', this.codeIcc());
    const refusals: Record<number, string> = {
      [ALREADY_ACTIVATED]: cms.literalActivatedError,
      [UNKNOWN_ICCID]: cms.literalNumError,
    };
    const isDone = await this.change.run({
      send: () => this.service.postData(phoneNumber, [iccid], '', 'ACTIVATIONSIM'),
      onDone: () => {
        this.activated.add(id);
        this.productOrders.cleanAll();
        this.customerView.clean();
      },
      done: { title: cms.literalSuccessTitle, message: cms.literalSuccess },
      failed: (code = 0) => {
        // Somebody else may have done it.
        if (code === ALREADY_ACTIVATED) this.productOrders.cleanAll();
        return { title: cms.literalErrorTitle, message: refusals[code] || cms.literalMicroError };
      },
    });
    if (isDone) await this.closePage();
  }
}
