/*
 * Offers a button that files a complaint about one device, inside the folding card of its page.
 * The device arrives through change.data, mayComplain judges it, and a click hands change.send a
 * function that turns the reference it receives into the request. The fields depend on their
 * order: cms has to exist before change, which takes its texts from it during construction.
 */
import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { COMPLAINT, deviceComplaintRequest } from '@app/domain/orders/product-order/order-modifications';
import { deviceParam } from '@app/domain/orders/product-order/order-params';
import { JsonRecord, readText } from '@app/shell/json/read-json';
import { isLate } from '../delivery-rules';
import { DeviceChangeCardComponent } from '../device-change-card.component';
import { DeviceChangeCmsModel } from '../device-change.cms-model';
import { injectOrderChange } from '../order-to-change';

class DeviceComplaintCmsModel extends DeviceChangeCmsModel {
  protected override readFields(json: JsonRecord): void {
    super.readFields(json);
    // Set after the base class has read its fields, so that the title key has the last word on
    // moduleTitle.
    this.moduleTitle = readText(json['title']);
  }
}

/** Files a complaint about a device that is late. */
@Component({
  selector: 'device-complaint',
  imports: [DeviceChangeCardComponent, ModuleBodyHtmlComponent],
  template: `
    <device-change-card [data]="change.data" [cms]="cms" [open]="cms.unFoldModule">
      @if (cms.htmlBody) {
        <module-body-html class="soft" [htmlBody]="cms.htmlBody" />
      }
      <button class="button" type="button" [disabled]="!mayComplain() || change.locked()" (click)="submitComplaint()">
        {{ cms.buttonTitle }}
      </button>
    </device-change-card>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DeviceComplaintComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new DeviceComplaintCmsModel());
  protected readonly change = injectOrderChange(deviceParam, this.cms.changeTexts, { once: true });
  /**
   * False while there is no device, for one whose type is COMPLAINT already, and for one that
   * isLate does not count as late.
   */
  protected readonly mayComplain = computed(() => {
    const device = this.change.data?.value()?.device;
    return !!device && device.type !== COMPLAINT && isLate(device.expectedCompletionDate);
  });

  protected submitComplaint(): Promise<void> {
    return this.change.send(({ reference }) => deviceComplaintRequest(reference));
  }
}
