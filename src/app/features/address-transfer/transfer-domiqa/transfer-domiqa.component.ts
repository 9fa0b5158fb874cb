import {
  CUSTOM_ELEMENTS_SCHEMA,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  computed,
  inject,
  signal,
} from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectLine } from '@app/customer/active-line/block-line';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { isProductionBuild } from '@app/shell/production-build';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { AddressElementProvider } from '../../address-component/address-element.provider';
import { DomiqaSelectedAddressModel } from '../../address-component/client/selected-address.model';
import { CardAddressTransferComponent } from '../card-address-transfer/card-address-transfer.component';
import { Coverage, CoverageCheck } from '../coverage/coverage-check';
import { DomiqaProvider, landlinesFor } from '../domiqa.provider';
import { coverageQuestionOf, formatNewAddress } from '../new-address';
import { TRANSFER_STEPS, transferFlow } from '../transfer-of-address.model';
import { TransferAddressCmsModel } from './transfer-address.cms-model';

/** The first step of the move: the new dwelling, and whether the fibre reaches it. */
@Component({
  selector: 'transfer-domiqa',
  imports: [
    BlockFrameComponent,
    CardAddressTransferComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    StepFrameComponent,
    StepLostComponent,
  ],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  templateUrl: './transfer-domiqa.component.html',
  styles: `
    .notes {
      gap: var(--space-s);
      font-size: var(--text-s);
      line-height: 1.45;
    }

    ul {
      margin: 0;
      padding-left: 1.2em;
    }

    .spinner {
      margin-inline: auto;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TransferDomiqaComponent {
  protected readonly cms = injectCmsModule(new TransferAddressCmsModel());
  protected readonly flow = injectFlow(transferFlow);
  private readonly domiqa = inject(DomiqaProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly addressElement = inject(AddressElementProvider);
  private readonly openLink = injectOpenLink();
  private readonly closePage = injectClosePage();
  private readonly destroyRef = inject(DestroyRef);
  private readonly isAway = injectIsAway();

  protected readonly steps = TRANSFER_STEPS;
  protected readonly points = [this.cms.textComp1, this.cms.textComp2].filter(Boolean);
  protected readonly selectedEnvironment = isProductionBuild() ? this.cms.enviromentPro : this.cms.enviromentPre;
  protected readonly coverage = new CoverageCheck(this.cms.maxCallAttempts);
  private readonly selection = signal<DomiqaSelectedAddressModel | undefined>(undefined);
  private readonly guidedSearchActivated = signal(false);
  protected readonly mayContinue = computed(
    () => (!!this.selection() || this.guidedSearchActivated()) && !this.coverage.isRunning(),
  );

  protected readonly search = blockData(async () => {
    if (!['PRE', 'PRO'].includes(this.selectedEnvironment)) throw new Error('no address register is named');
    await this.addressElement.load();
  });

  constructor() {
    this.selectServicePerTransferAddress();
    this.watchGuidedSearch();
  }

  /** Whatever was learnt or asked about the former dwelling is void. */
  protected addressSelected(event: Event): void {
    this.coverage.cancel();
    this.flow.update({ destination: undefined });
    this.selection.set((event as CustomEvent<DomiqaSelectedAddressModel>).detail);
  }

  protected getCoverageAddress(): void {
    const selection = this.selection();
    const question = selection && coverageQuestionOf(selection.wzqGeographicAddress[0]);
    if (selection && question) void this.coverage.run(question, (coverage) => this.goOn(coverage, selection));
    else this.tellError(this.cms.messageErrorDataRequired);
  }

  private goOn(coverage: Coverage, selection: DomiqaSelectedAddressModel): void {
    const { cms } = this;
    if (this.isAway()) return;
    if (coverage === 'failed') return this.tellError(cms.messageError);
    if (coverage === 'uncovered') {
      const texts = {
        title: cms.tittleErrorCobertura,
        message: cms.messageErrorCobertura,
        button: cms.buttonCloseCobertura,
      };
      return void this.domiqa.refuse({ ...texts, imageUrl: cms.urlImageCobertura.url });
    }
    const destination = {
      wzqGeographicAddress: selection.wzqGeographicAddress[0],
      fullAddressTransfer: formatNewAddress(selection),
    };
    this.flow.update({ destination, velocityFinalFibre: undefined });
    void this.openLink(cms.linkDataAddress);
  }

  private tellError(message: string): void {
    void this.alerts.tell({ kind: 'error', title: this.cms.tittleMessageError, message });
  }

  /** That of the page's line. Where no home is meant, as with a mobile, the first that can move. */
  private selectServicePerTransferAddress(): void {
    const { arrayTiposAdsl, titleAdsl, messageADSL, buttonAdsl } = this.cms;
    const landline = landlinesFor(injectLine(), this.domiqa.checkLandLines(arrayTiposAdsl)).find(
      ({ isADSL }) => !isADSL,
    );
    if (landline) return this.flow.begin(this.domiqa.startTransfer(landline));
    void this.domiqa
      .refuse({ title: titleAdsl, message: messageADSL, button: buttonAdsl })
      .then(() => (this.destroyRef.destroyed ? undefined : this.closePage()));
  }

  /** Beside the guided form the button is live from the start, and says what is missing. */
  private watchGuidedSearch(): void {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const observer = new MutationObserver(() =>
      this.guidedSearchActivated.set(!!element.querySelector('#guided-search')),
    );
    observer.observe(element, { childList: true, subtree: true });
    this.destroyRef.onDestroy(() => observer.disconnect());
  }
}
