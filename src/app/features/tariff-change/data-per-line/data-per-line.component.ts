import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsModuleModel } from '@app/cms/models/cms-module.model';
import { Choice, ChoicesComponent } from '@app/shell/form/choices.component';
import { DataPerLineOptionModel } from './data-per-line.model';

/** The rates to choose from in one step of a pack's change. Its pictures are those of the block around it. */
@Component({
  selector: 'data-per-line',
  imports: [ChoicesComponent],
  template: `
    <app-choices
      [legend]="legend()"
      [choices]="choices()"
      [value]="valueSelected()"
      (valueChange)="destinationRateSelected.emit($event)"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DataPerLineComponent {
  readonly legend = input.required<string>();
  readonly listDataInput = input<readonly DataPerLineOptionModel[]>([]);
  readonly valueSelected = input('');
  readonly destinationRateSelected = output<string>();

  private readonly cms = injectCmsModule(new CmsModuleModel());

  protected readonly choices = computed(() =>
    this.listDataInput().map(({ value, data, price, idAditionalImage }): Choice => ({
      value,
      label: data,
      detail: 'Precio Definitivo. Sin\u00a0permanencia.',
      price: { amount: price, unit: '€/mes' },
      badge: this.cms.images.findByCid(idAditionalImage).url,
    })),
  );
}
