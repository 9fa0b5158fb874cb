import { ChangeDetectionStrategy, Component, computed, input, linkedSignal, output, signal } from '@angular/core';
import { DomiqaDwelling, DwellingField } from '../client/records';
import { formatDwelling } from '../tables/address-texts';

interface Column {
  cabecera: string;
  campo: `${DwellingField}_TR`;
}

const columns: readonly Column[] = [
  { cabecera: 'Bis/Duplic', campo: 'bis_TR' },
  { cabecera: 'Bloque', campo: 'bloque_TR' },
  { cabecera: 'Portal', campo: 'puerta_TR' },
  { cabecera: 'Letra', campo: 'letra_TR' },
  { cabecera: 'Escalera', campo: 'escalera_TR' },
  { cabecera: 'Planta', campo: 'planta_TR' },
  { cabecera: 'Mano', campo: 'mano1_TR' },
  { cabecera: 'Puerta', campo: 'mano2_TR' },
];
const clarifier: Column = { cabecera: 'Local Empresa', campo: 'aclarador_TR' };
const VISIBLE_PAGES = 3;
let count = 0;

/** The page numbers on offer. */
export function pageWindow(current: number, total: number): number[] {
  const length = Math.min(total, VISIBLE_PAGES);
  const first = Math.max(1, current + 1 >= total ? current - 2 : current - 1);
  return Array.from({ length }, (_, index) => first + index);
}

/** Dwellings by pages, one of them to choose, and the two ways back. */
@Component({
  selector: 'domq-table',
  templateUrl: './domq-table.component.html',
  styleUrl: './domq-table.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomqTableComponent {
  readonly data = input.required<readonly DomiqaDwelling[]>();
  readonly selected = input<DomiqaDwelling>();
  readonly maxElement = input(10);
  readonly eventTable = output<DomiqaDwelling>();
  readonly eventInicio = output<void>();
  readonly eventHideDetail = output<void>();

  /** Its own, or the choice in another search on the page would undo this one's. */
  protected readonly name = `vivienda-${++count}`;
  protected readonly sorting = signal<{ campo: Column['campo']; isAscending: boolean } | undefined>(undefined);
  protected readonly currentPage = linkedSignal({ source: this.data, computation: () => 1 });
  protected readonly totalPaginas = computed(() => Math.ceil(this.data().length / this.maxElement()));
  protected readonly pages = computed(() => pageWindow(this.currentPage(), this.totalPaginas()));
  protected readonly nameOf = (dwelling: DomiqaDwelling) => formatDwelling(dwelling) || 'Vivienda única';

  protected readonly columns = computed(() =>
    [...columns, clarifier]
      .map((column) => ({ ...column, isBlank: this.data().every((dwelling) => !dwelling[column.campo]) }))
      .filter(({ campo, isBlank }) => campo !== clarifier.campo || !isBlank),
  );

  /** A house of its own: no column tells anything, so its row needs a name. */
  protected readonly hasNoDetails = computed(() => this.columns().every(({ isBlank }) => isBlank));

  protected readonly rows = computed(() => {
    const rows = [...this.data()];
    const { campo, isAscending } = this.sorting() ?? {};
    const direction = isAscending ? 1 : -1;
    if (campo) rows.sort((one, other) => direction * one[campo].localeCompare(other[campo], 'es', { numeric: true }));
    return rows.slice((this.currentPage() - 1) * this.maxElement(), this.currentPage() * this.maxElement());
  });

  protected sortBy({ campo }: Column): void {
    this.sorting.update((former) => ({ campo, isAscending: former?.campo !== campo || !former.isAscending }));
  }

  protected orderOf({ campo }: Column): string | null {
    const sorting = this.sorting();
    if (sorting?.campo !== campo) return null;
    return sorting.isAscending ? 'ascending' : 'descending';
  }

  protected turnTo(page: number): void {
    this.currentPage.set(Math.min(Math.max(page, 1), this.totalPaginas()));
  }
}
