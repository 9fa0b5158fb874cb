import { ChangeDetectionStrategy, Component, computed } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectLine } from '@app/customer/active-line/block-line';
import { injectChange } from '@app/shell/change/change';
import { CmsProfile } from '@app/shell/session/line-profile';
import { flipOf, injectLineServices } from '../line-services/line-services';
import { injectPaymentLock } from '../line-services/payment-lock';
import { ServiceListComponent, ServiceRow } from '../line-services/service-list.component';
import { MyLandlineConfigurationCmsModel } from './my-landline-configuration.cms-model';

const SERVICE_CALL_INTERNATIONAL = '1';
const SERVICE_CALL_MOVIL = '3';
const SERVICE_ID_905 = '9';
const SERVICE_ID_800 = '12';
/** A kind of landline that has no settings. */
const SERVICE_QRVT = 'S_135';

/** These services bar calls, and their switches show whether the calls are allowed. */
const inverted = [SERVICE_CALL_INTERNATIONAL, SERVICE_CALL_MOVIL];
const shownWhileBlocked = [SERVICE_ID_905, SERVICE_ID_800];

/** The services of a landline, each with its switch. */
@Component({
  selector: 'my-landline-configuration',
  imports: [BlockFrameComponent, ServiceListComponent, StepLostComponent],
  template: `
    @if (!line) {
      <app-step-lost [text]="cms.literalMicroError" />
    } @else if (!isQrvtType) {
      <app-block-frame keepsRoom [data]="services.data" [errorText]="cms.literalMicroError">
        <app-service-list [cms]="cms" [rows]="rows()" [isLocked]="isLocked()" (flip)="changeSva($event)" />
      </app-block-frame>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyLandlineConfigurationComponent {
  protected readonly cms = injectCmsModule(new MyLandlineConfigurationCmsModel());
  protected readonly line = injectLine(CmsProfile.LANDLINE);
  protected readonly isQrvtType = this.line?.service.productOffering.id === SERVICE_QRVT;
  protected readonly services = injectLineServices(this.isQrvtType ? undefined : this.line, 'id');
  protected readonly isLocked = injectPaymentLock(this.services);
  private readonly change = injectChange();

  protected readonly rows = computed((): ServiceRow[] => {
    const { services, blockCode, linkMoreInfoBlocked } = this.cms;
    const active = this.services.active();
    const rows = services.map((row) => ({
      ...row,
      isOn: active.has(row.service) !== inverted.includes(row.service),
      isBlocked: active.has(blockCode),
    }));
    if (!active.has(blockCode)) return rows;
    return rows
      .filter(({ service }) => shownWhileBlocked.includes(service))
      .map((row) => ({ ...row, name: `Bloqueado ${row.name.toLocaleLowerCase()}`, moreInfo: linkMoreInfoBlocked }));
  });

  protected changeSva({ service, name, isOn }: ServiceRow): void {
    const { cms } = this;
    const change = flipOf(service, this.services.active());
    void this.change.run({
      send: () => this.services.post(change),
      waitText: `${isOn ? cms.literalDisabling : cms.literalActivating} ${name}`,
      done: { title: cms.literalAlertTitle, message: cms.literalAlertSubtitle },
      failed: { title: cms.literalAlertTitleError, message: cms.literalAlertSubtitleError },
    });
  }
}
