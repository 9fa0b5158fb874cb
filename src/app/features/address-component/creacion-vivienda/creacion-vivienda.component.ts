import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input, output, signal } from '@angular/core';
import { DomiqaApiService } from '../client/domiqa-api.service';
import { FLOOR_BY_NUMBER, FLOOR_BY_TYPE, emptyDwellingForm } from '../client/new-dwelling';
import { DomiqaAddressRecord, DomiqaDwelling, DomiqaOption } from '../client/records';
import { Lookup, SearchAlert } from '../lookup';
import {
  BisOptions,
  BlockTypeOptions,
  DoorTypeOptions,
  FloorTypeOptions,
  StairOptions,
} from '../tables/dwelling-codes';
import { DomqAlertComponent } from '../widgets/domq-alert.component';
import { DomqInputComponent } from '../widgets/domq-input.component';
import { DomqRadioComponent } from '../widgets/domq-radio.component';
import { DomqSelectComponent } from '../widgets/domq-select.component';

/** A drop-down when it has options, else a text field. */
interface Field {
  name: keyof typeof emptyDwellingForm;
  id: string;
  label: string;
  options?: readonly DomiqaOption[];
  validator?: RegExp;
  /** What the validator asks for. */
  rule?: string;
}

const twoMarks = { validator: /^[A-Za-z0-9]{0,2}$/, rule: 'Hasta 2 letras o cifras' };

const building: readonly Field[] = [
  { name: 'bis', id: 'selectBis', label: 'Tipo Bis', options: BisOptions },
  { name: 'tipoBloque', id: 'selectBloque', label: 'Tipo Bloque', options: BlockTypeOptions },
  { name: 'bloque', id: 'inputBloque', label: 'Bloque', ...twoMarks },
  { name: 'portal', id: 'inputPortal', label: 'Portal', ...twoMarks },
  { name: 'letra', id: 'inputLetra', label: 'Letra', validator: /^[A-Za-z]{0,1}$/, rule: 'Una sola letra' },
  { name: 'escalera', id: 'selectEscalera', label: 'Escalera', options: StairOptions },
  { name: 'escaleraExt', id: 'selectEscaleraExt', label: 'Escalera Ext', options: StairOptions },
];
const floorType: Field = { name: 'tipo', id: 'selectTipo', label: 'Tipo', options: FloorTypeOptions };
const floorNumber: Field = {
  name: 'numero',
  id: 'inputNumero',
  label: 'Numero',
  validator: /^[0-9]{0,3}$/,
  rule: 'Hasta 3 cifras',
};
const door: readonly Field[] = [
  { name: 'tipoPuerta', id: 'selectPuerta', label: 'Tipo Puerta', options: DoorTypeOptions },
  {
    name: 'puerta',
    id: 'inputPuerta',
    label: 'Puerta',
    validator: /^[A-Za-z0-9]{0,4}$/,
    rule: 'Hasta 4 letras o cifras',
  },
];

/** Describes a dwelling that the register lacks, and has it created. */
@Component({
  selector: 'creacion-vivienda',
  imports: [DomqAlertComponent, DomqInputComponent, DomqRadioComponent, DomqSelectComponent, NgTemplateOutlet],
  templateUrl: './creacion-vivienda.component.html',
  styles: `
    .fields {
      display: grid;
      gap: 10px;
      grid-template-columns: 1fr 1fr;
    }

    .floor-kind {
      display: flex;
      align-items: center;
      gap: var(--space-l);
      grid-column: 1 / -1;
    }

    #resultado {
      margin: 0;
      padding: var(--space-m);
      border-radius: var(--radius-m);
      background: var(--good-soft);
      color: var(--good);
      font-weight: 600;
    }
  `,
  // The search's own alert lies behind the dialog.
  providers: [SearchAlert],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CreacionViviendaComponent {
  readonly address = input.required<DomiqaAddressRecord>();
  readonly emitCreacion = output<DomiqaDwelling>();

  private readonly api = inject(DomiqaApiService);
  protected readonly creation = new Lookup();
  protected readonly vivienda = signal(emptyDwellingForm);
  protected readonly isFloorByNumber = signal(false);
  protected readonly isCreated = signal(false);
  protected readonly building = building;
  protected readonly flat = computed(() => [this.isFloorByNumber() ? floorNumber : floorType, ...door]);

  protected readonly maySend = computed(
    () => this.vivienda() !== emptyDwellingForm && ![...building, ...this.flat()].some((field) => this.errorOf(field)),
  );

  protected textOf({ name }: Field): string {
    return this.vivienda()[name];
  }

  protected errorOf(field: Field): string {
    return field.validator?.test(this.textOf(field)) === false ? (field.rule ?? '') : '';
  }

  protected fill({ name }: Field, value: string): void {
    // A failure's offer to try again holds the former values.
    if (!this.creation.isBusy()) this.creation.cancel();
    this.vivienda.update((form) => ({ ...form, [name]: value }));
  }

  protected create(): void {
    if (this.creation.isBusy()) return;
    const form = { ...this.vivienda(), tipoPlanta: this.isFloorByNumber() ? FLOOR_BY_NUMBER : FLOOR_BY_TYPE };
    void this.creation.run(
      () => this.api.crearVivienda(this.address(), form),
      (dwelling) => {
        this.isCreated.set(true);
        this.emitCreacion.emit(dwelling);
      },
    );
  }
}
