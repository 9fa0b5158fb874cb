import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { ContractLine, ContractLinesComponent } from '../contracts/contract-lines.component';
import { energyContractParam } from '../contracts/energy-contract.model';
import { EnergyDetailCmsModel } from './brivona-energia-detail.cms-model';

/** The contract that the customer tapped in the list. */
@Component({
  selector: 'brivona-energia-detail',
  imports: [ContractLinesComponent, ModuleBodyHtmlComponent, ModuleTitleComponent, StepLostComponent],
  template: `
    @if (product) {
      <section class="card stack">
        <module-title [title]="cms.titleOf(product)" />
        <module-body-html class="soft" [htmlBody]="cms.descripcion" />
        <contract-lines
          [contract]="product"
          [cms]="cms"
          [before]="[{ label: cms.literalContractId, values: [product.code] }]"
          [after]="[additionalServices]"
        />
      </section>
    } @else {
      <app-step-lost [text]="cms.literalNoDataToShow" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BrivonaEnergiaDetailComponent {
  protected readonly cms = injectCmsModule(new EnergyDetailCmsModel());
  protected readonly product = injectPageParam(energyContractParam);

  private readonly serviceNames = this.product?.additional_services.map(({ name }) => name) ?? [];
  protected readonly additionalServices: ContractLine = {
    label: this.serviceNames.length > 1 ? this.cms.literalSomeAdditionalService : this.cms.literalAdditionalService,
    values: this.serviceNames,
  };
}
