/*
 * Loads the dwellings of an address and turns filter choices or a tapped row into the one dwelling
 * that is reported to the parent. A new address empties the state and starts a request; its result
 * goes through a chain of computed signals, from the full list to the preferred part, to what the
 * filters leave, to the chosen dwelling. An effect at the end of that chain emits the outcome, so
 * methods only change the signals at its start.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
} from '@angular/core';
import { AddressFailure, DomiqaApiService } from '../client/domiqa-api.service';
import { DomiqaAddressRecord, DomiqaDwelling, DwellingField } from '../client/records';
import { Lookup } from '../lookup';
import { DomiqaSearchPath } from '../search-path';
import { DomqSelectComponent } from '../widgets/domq-select.component';
import { DomqTableComponent } from '../widgets/domq-table.component';
import { Choices, choicesLeadingTo, narrow, orderViviendas, withChoice } from './dwelling-filters';

const DIRECT_FIBRE = 'FTTH';
const otraDireccion = { value: 'Otra dirección', name: 'Otra dirección' };

/** The dwellings of a building that lie in the footprint, and the way to one of them. */
@Component({
  selector: 'domiqa-vivienda',
  imports: [DomqSelectComponent, DomqTableComponent],
  templateUrl: './domiqa-vivienda.component.html',
  styles: `
    #viviendas-filter {
      display: grid;
      gap: var(--space-m);
      grid-template-columns: repeat(auto-fill, minmax(max(8rem, 22%), 1fr));
    }

    .spinner {
      align-self: center;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomiqaViviendaComponent {
  readonly address = input.required<DomiqaAddressRecord>();
  readonly previousPath = input.required<DomiqaSearchPath>();
  /** Leaves out the filters that have nothing to offer. */
  readonly hiddenVertical = input(false);
  /** The dwelling that the screen stands for, at each change; nothing while it stands for none. */
  readonly addressEvent = output<DomiqaDwelling | undefined>();
  readonly clickCrearVivienda = output<void>();
  readonly eventInicio = output<void>();
  readonly eventHide = output<void>();

  private readonly api = inject(DomiqaApiService);
  protected readonly lookup = new Lookup();
  /**
   * Read once, when the component is created, so the channel's configuration has to be there by
   * then.
   */
  protected readonly hasTable = this.api.canalConfig.formulario_alternativo === 'COMPLETO';
  private readonly viviendasTotal = signal<readonly DomiqaDwelling[]>([]);
  private readonly choices = signal<Choices>({});
  /** The user has asked for more than the dwellings with direct fibre. */
  private readonly origenAlertMasRes = signal(false);
  private readonly isFromFastSearch = computed(() => ['FAST_SEARCH', 'GUIDED_FAST'].includes(this.previousPath()));

  /**
   * With two FTTH dwellings and one NEBA, a fast search lists two, and three once more is asked
   * for. Without direct fibre in the building the full list is shown from the start.
   */
  private readonly viviendas = computed(() => {
    const direct = this.viviendasTotal().filter(({ huella }) => huella === DIRECT_FIBRE);
    const prefersDirect = direct.length && this.isFromFastSearch() && !this.origenAlertMasRes();
    return orderViviendas(prefersDirect ? direct : this.viviendasTotal());
  });

  /**
   * The full list goes along as the building, so a code that only a held-back neighbour makes
   * necessary is still asked for.
   */
  protected readonly narrowed = computed(() => narrow(this.viviendas(), this.choices(), this.viviendasTotal()));
  /**
   * Falls back to nothing whenever the filters give a new result, so a tapped row can't outlive
   * the list it was tapped in.
   */
  protected readonly tappedRow = linkedSignal({
    source: this.narrowed,
    computation: (): DomiqaDwelling | undefined => undefined,
  });

  protected readonly filters = computed(() =>
    this.narrowed()
      .filters.filter(({ isBlank }) => !(isBlank && this.hiddenVertical()))
      .map((filter) => ({ ...filter, options: [...filter.options, otraDireccion] })),
  );

  protected readonly offersCreation = computed(
    () => this.api.canalConfig.crear_vivienda && this.isFromFastSearch() && this.origenAlertMasRes(),
  );

  /**
   * With a table only a tap counts, even if the filters leave one dwelling. Before the dwellings
   * arrive, narrow passes over each filter and is settled with an empty list, hence at(0) and its
   * undefined.
   */
  protected readonly chosen = computed(() => {
    const { left, isSettled } = this.narrowed();
    if (this.hasTable) return this.tappedRow();
    return isSettled ? left.at(0) : undefined;
  });

  constructor() {
    // Only a new address may reload. Untracked, the signals read on the way can't set off another
    // request.
    effect(() => {
      const address = this.address();
      untracked(() => this.reloadAddress(address));
    });
    effect(() => {
      const dwelling = this.chosen();
      untracked(() => this.addressEvent.emit(dwelling));
    });
  }

  /** Takes a dwelling that was just created into the list, and sets the filters to it. */
  adopt(dwelling: DomiqaDwelling): void {
    // Put in front, it comes before an older dwelling with the same codes and texts: the sort is
    // stable, and chosen takes the first.
    this.viviendasTotal.update((dwellings) => [dwelling, ...dwellings]);
    this.choices.set(choicesLeadingTo(dwelling));
  }

  /**
   * The extra entry, in whichever filter, clears the choices of all filters and lifts the limit to
   * direct fibre until the address changes.
   */
  protected setFilters(field: DwellingField, value: string): void {
    const widens = value === otraDireccion.value;
    if (widens) this.origenAlertMasRes.set(true);
    this.choices.update((choices) => (widens ? {} : withChoice(choices, field, value)));
  }

  private reloadAddress(address: DomiqaAddressRecord): void {
    // Emptied before the request, so no dwelling of the former address can be chosen while the new
    // ones are awaited.
    this.viviendasTotal.set([]);
    this.choices.set({});
    this.origenAlertMasRes.set(false);
    const ask = async () => {
      // An empty huella means outside the footprint. If none is left, the failure gives the user a
      // message in place of an empty list.
      const inFootprint = (await this.api.consultarViviendas(address)).filter(({ huella }) => huella);
      if (!inFootprint.length) throw new AddressFailure('Error no hay viviendas que mostrar');
      return inFootprint;
    };
    void this.lookup.run(ask, (dwellings) => this.viviendasTotal.set(dwellings));
  }
}
