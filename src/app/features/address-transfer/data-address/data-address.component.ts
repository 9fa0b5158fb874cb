import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { ChangeRateRefactorComponent } from '../../tariff-change/change-rate-refactor/change-rate-refactor.component';
import { ChangeRateCmsModel } from '../../tariff-change/change-rate/change-rate.cms-model';
import { CardAddressTransferComponent } from '../card-address-transfer/card-address-transfer.component';
import { TRANSFER_STEPS, transferFlow } from '../transfer-of-address.model';
import { DataAddressCmsModel } from './data-address.cms-model';

/** The second step of the move: another speed for the new home, if the customer wants one. */
@Component({
  selector: 'data-address',
  imports: [
    AlertWarningNewComponent,
    CardAddressTransferComponent,
    ChangeRateRefactorComponent,
    StepFrameComponent,
    StepLostComponent,
    SwitchComponent,
  ],
  templateUrl: './data-address.component.html',
  styles: `
    .covered,
    .waiting {
      display: flex;
      align-items: center;
      gap: 12px;
      margin: 0;
    }

    .covered {
      padding: var(--space-m) var(--space-l);
      border-radius: var(--radius-l);
      background: var(--good-soft);
      color: var(--good);
      font-weight: 700;
    }

    .waiting {
      flex-direction: column;
    }

    [hidden] {
      display: none;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DataAddressComponent {
  protected readonly cms = injectCmsModule(new DataAddressCmsModel());
  protected readonly changeRateCms = injectCmsModule(new ChangeRateCmsModel());
  protected readonly flow = injectFlow(transferFlow);
  protected readonly openLink = injectOpenLink();
  protected readonly steps = TRANSFER_STEPS;
  /** Unknown until the selector has reported. */
  protected readonly velocityChangesShow = signal<boolean | undefined>(undefined);
  /** On from the start where the browser's forward button has brought back a step with a speed chosen. */
  protected readonly changesSpeed = signal(!!this.flow.record()?.velocityFinalFibre);

  protected onToggleChange(changesSpeed: boolean): void {
    this.changesSpeed.set(changesSpeed);
    this.flow.update({ velocityFinalFibre: undefined });
  }
}
