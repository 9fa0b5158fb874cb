import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';
import { ContractLinesComponent } from '../contracts/contract-lines.component';
import { EnergyContractModel } from '../contracts/energy-contract.model';
import { EnergyProductsCmsModel } from './brivona-energia-productos.cms-model';

/** One contract in the list. */
@Component({
  selector: 'producto-resumen',
  imports: [ContractLinesComponent, IconComponent],
  template: `
    <button type="button" (click)="chosen.emit()">
      @if (iconTitle(); as icon) {
        <img [src]="icon" width="32" height="32" alt="" />
      }
      <b>{{ cmsLiterals().titleOf(energyProduct()) }}</b>
      <span class="visually-hidden">{{ energyProduct().formatAddress }}</span>
      <app-icon class="soft" src="assets/icon/siguiente.svg" />
    </button>
    <contract-lines [contract]="energyProduct()" [cms]="cmsLiterals()" />
  `,
  styles: `
    :host {
      position: relative;
      display: block;
      padding-block: var(--space-m) var(--space-s);
    }

    button {
      display: flex;
      width: 100%;
      min-height: var(--tap);
      align-items: center;
      gap: 12px;
      font: var(--text-l) var(--ion-font-family);
      text-align: start;
    }

    /* The whole card takes the tap. */
    button::after {
      position: absolute;
      content: '';
      inset: 0;
    }

    b {
      flex: 1;
    }
  `,
  host: { class: 'card' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProductoResumenComponent {
  readonly energyProduct = input.required<EnergyContractModel>();
  readonly cmsLiterals = input.required<EnergyProductsCmsModel>();
  readonly chosen = output();

  protected readonly iconTitle = computed(() => {
    const cms = this.cmsLiterals();
    return cms.byKind(this.energyProduct(), cms.imageGas, cms.imageElectricity)?.url;
  });
}
