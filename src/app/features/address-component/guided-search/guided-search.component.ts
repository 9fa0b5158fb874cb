import {
  ChangeDetectionStrategy,
  Component,
  OnInit,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { ProvinceTable, findProvince, plainText } from '@app/domain/addresses/provinces';
import { AutoCompleteComponent } from '../auto-complete/auto-complete.component';
import { DomiqaApiService } from '../client/domiqa-api.service';
import { DomiqaAddressRecord, DomiqaOption, StreetOption } from '../client/records';
import { Lookup } from '../lookup';
import { capitalizeWords } from '../tables/address-texts';
import { StreetTypeTable } from '../tables/street-types';
import { DomqInputComponent } from '../widgets/domq-input.component';
import { StreetNumberComponent } from '../widgets/street-number.component';

/** What the map has found of an address. The codes are there when the register knows the street. */
export type Prefill = Pick<DomiqaAddressRecord, 'provincia' | 'poblacion' | 'via'> &
  Partial<Pick<DomiqaAddressRecord, 'codPob' | 'codVia' | 'tipoVia'>>;

const SHORTEST_SEARCH = 2;
const provinces = ProvinceTable.map(({ id, name }) => ({ value: id, name }));

/** One box of the form. Its code is empty until its text is an option that was chosen. */
class Slot<Option> {
  readonly text = signal('');
  readonly code = signal('');
  readonly options = signal<readonly Option[] | undefined>(undefined);

  fill(text: string, code: string): void {
    this.text.set(text);
    this.code.set(code);
    this.options.set(undefined);
  }
}

/** Province, town, street and number, each narrowing the next. */
@Component({
  selector: 'guided-search',
  imports: [AutoCompleteComponent, DomqInputComponent, StreetNumberComponent],
  templateUrl: './guided-search.component.html',
  styles: `
    #guided-search {
      display: grid;
      gap: var(--space-m);
    }

    .whole {
      grid-column: 1 / -1;
      justify-self: center;
    }

    .late {
      animation: unseen 0s 0.5s backwards;
    }

    @media (width >= 600px) {
      #guided-search {
        grid-template-columns: 1fr 1fr;
      }
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class GuidedSearchComponent implements OnInit {
  readonly address = input<Prefill>();
  /** Offers the way back to the map. */
  readonly fromMap = input(false);
  readonly addrselected = output<DomiqaAddressRecord>();
  readonly emitHideDetail = output<void>();
  readonly emitGoTo = output<void>();

  private readonly api = inject(DomiqaApiService);
  private readonly numberRow = viewChild.required(StreetNumberComponent);
  /** A change in any box undoes all later ones, so only one list at a time is waited for. */
  protected readonly lookup = new Lookup();
  protected readonly numberLookup = new Lookup();
  protected readonly province = new Slot<DomiqaOption>();
  protected readonly town = new Slot<DomiqaOption>();
  protected readonly street = new Slot<StreetOption>();
  protected readonly tipoVia = signal('');
  protected readonly portales = signal<readonly DomiqaOption[]>([]);

  protected readonly provinces = computed(() => {
    const typed = this.province.code() ? '' : plainText(this.province.text().trim());
    return provinces.filter(({ name }) => plainText(name).includes(typed));
  });

  ngOnInit(): void {
    const { provincia = '', poblacion = '', via = '', codPob = '', codVia = '', tipoVia = '' } = this.address() ?? {};
    const province = findProvince(provincia);
    if (!province) return;
    this.province.fill(province.name, province.id);
    this.town.fill(capitalizeWords(poblacion), codPob);
    if (!codPob) return this.askTowns();
    this.street.fill(capitalizeWords(via), codVia);
    this.tipoVia.set(capitalizeWords(tipoVia));
    if (codVia) this.askPortals();
  }

  forgetNumber(): void {
    this.numberRow().clear();
  }

  /** The code of what was chosen in a box, or none when its text was edited. False when that is no news. */
  protected set(slot: Slot<unknown>, code: string): boolean {
    if (code && code === slot.code()) return false;
    const slots: Slot<unknown>[] = [this.province, this.town, this.street];
    this.lookup.cancel();
    slot.code.set(code);
    for (const later of slots.slice(slots.indexOf(slot) + 1)) later.fill('', '');
    this.tipoVia.set('');
    this.portales.set([]);
    this.numberRow().clear();
    return true;
  }

  protected askTowns(): void {
    this.search(this.town, (text) => this.api.consultaPoblacion(this.province.code(), text));
  }

  protected askStreets(): void {
    this.search(this.street, (text) => this.api.consultaVia(this.town.code(), text));
  }

  protected chooseStreet({ value, name, tipoVia, tipoViaG }: StreetOption): void {
    this.street.text.set(capitalizeWords(name.toUpperCase().replace(tipoVia, '').trim()));
    if (!this.set(this.street, value)) return;
    this.tipoVia.set(StreetTypeTable.find((type) => type.id === tipoViaG && type.value === tipoVia)?.name ?? '');
    this.askPortals();
  }

  protected findNumber(numero: string): void {
    this.emitHideDetail.emit();
    if (!numero) return this.numberLookup.cancel();
    void this.numberLookup.run(
      () => this.api.consultaPortalesArvato(this.town.code(), this.street.code(), numero, this.province.code()),
      (address) => this.addrselected.emit(address),
    );
  }

  private search<Option>(slot: Slot<Option>, ask: (text: string) => Promise<Option[]>): void {
    const text = slot.text().trim();
    if (text.length < SHORTEST_SEARCH) return slot.options.set(undefined);
    void this.lookup.run(
      () => ask(text),
      (options) => slot.options.set(options),
    );
  }

  private askPortals(): void {
    void this.lookup.run(
      () => this.api.consultaPortalesGescal(this.town.code(), this.street.code()),
      (portales) => this.portales.set(portales),
    );
  }
}
