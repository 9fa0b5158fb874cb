import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import dayjs from 'dayjs';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { readDayFirstDate } from '@app/shell/json/read-date';
import { give } from '@app/shell/navigation/nav-param';
import { BrivonaEnergyProvider } from '../contracts/brivona-energy.provider';
import { EnergyContractModel, energyContractParam } from '../contracts/energy-contract.model';
import { EnergyProductsCmsModel } from './brivona-energia-productos.cms-model';
import { ProductoResumenComponent } from './producto-resumen.component';

/** The customer's electricity and gas: contracts that run, are on their way, or have ended lately. */
@Component({
  selector: 'brivona-energia-productos',
  imports: [BlockFrameComponent, ModuleBodyHtmlComponent, ModuleTitleComponent, ProductoResumenComponent],
  template: `
    <app-block-frame
      [data]="productsToShow"
      [loadingText]="cms.literalSpinner"
      [errorText]="cms.literalMicroError"
      [errorPicture]="cms.imageError"
      [emptyText]="cms.literalNoData"
      [emptyPicture]="cms.imageNoData"
    >
      <div class="stack">
        <div class="card stack">
          <module-title [title]="cms.literalTitleContractedServices" />
          <module-body-html class="soft" [htmlBody]="cms.literalHeaderDescription" />
        </div>
        @for (contract of productsToShow.value(); track $index) {
          <producto-resumen [energyProduct]="contract" [cmsLiterals]="cms" (chosen)="goToCmsPage(contract)" />
        }
      </div>
    </app-block-frame>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrivonaEnergiaProductosComponent {
  protected readonly cms = injectCmsModule(new EnergyProductsCmsModel());
  private readonly energy = inject(BrivonaEnergyProvider);
  private readonly openLink = injectOpenLink();

  protected readonly productsToShow = blockData(
    async () => (await this.energy.getData()).filter((contract) => this.checkIfItShow(contract)),
    { isEmpty: (contracts) => !contracts.length },
  );

  protected goToCmsPage(contract: EnergyContractModel): void {
    void this.openLink(this.cms.linkBrivonaEnergyDetails, give(energyContractParam, contract));
  }

  private checkIfItShow(contract: EnergyContractModel): boolean {
    const state = this.cms.stateOf(contract);
    if (state !== 'terminated') return !!state;
    const end = readDayFirstDate(contract.termination_date);
    return !!end && dayjs().diff(end, 'day') <= this.cms.daysToShow;
  }
}
