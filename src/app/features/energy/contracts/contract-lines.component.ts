import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { EnergyContractCmsModel } from './energy-contract.cms-model';
import { EnergyContractModel } from './energy-contract.model';

export interface ContractLine {
  label: string;
  values: string[];
  cssClass?: string;
}

function stateLinesOf(contract: EnergyContractModel, cms: EnergyContractCmsModel): ContractLine[] {
  const state = (word: string, cssClass: string) => ({ label: cms.literalStatus, values: [word], cssClass });
  switch (cms.stateOf(contract)) {
    case 'active':
      return [
        state(cms.literalStatusActive, 'tag'),
        { label: cms.literalActivationDate, values: [contract.activation_date] },
      ];
    case 'terminated':
      return [
        state(cms.literalStatusTerminated, 'tag bad'),
        { label: cms.literalTerminatedDate, values: [contract.termination_date] },
      ];
    case 'draft':
      return [state(cms.literalStatusDraft, 'tag warn')];
    default:
      return [];
  }
}

/** State, address and supply point of a contract, between the lines that a screen adds. A line without a value is left out. */
@Component({
  selector: 'contract-lines',
  template: `
    <dl class="facts">
      @for (line of lines(); track $index) {
        <div>
          <dt>{{ line.label }}</dt>
          <dd [class]="line.cssClass">
            @for (value of line.values; track $index) {
              <div>{{ value }}</div>
            }
          </dd>
        </div>
      }
    </dl>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractLinesComponent {
  readonly contract = input.required<EnergyContractModel>();
  readonly cms = input.required<EnergyContractCmsModel>();
  readonly before = input<ContractLine[]>([]);
  readonly after = input<ContractLine[]>([]);

  protected readonly lines = computed<ContractLine[]>(() => {
    const [contract, cms] = [this.contract(), this.cms()];
    return [
      ...this.before(),
      ...stateLinesOf(contract, cms),
      { label: cms.literalAddressService, values: [contract.formatAddress] },
      { label: cms.literalCups, values: [contract.supply_point_code_raw] },
      ...this.after(),
    ].filter(({ values }) => values.some(Boolean));
  });
}
