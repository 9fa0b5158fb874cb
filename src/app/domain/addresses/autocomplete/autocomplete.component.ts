import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { injectCmsModule, onPageEntered } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { FieldComponent } from '@app/shell/form/field.component';
import { capitalize } from '@app/shell/format/texts';
import { AddressField, AddressOptionModel, textOfOption } from '../address-field';
import { AddressProvider } from '../address/address.provider';
import { plainText, provincesFrom } from '../provinces';
import { addressTables } from './address-tables';
import { autocompleteParam } from './autocomplete-params.model';
import { AutocompleteCmsModel } from './autocomplete.cms-model';

const SHORTEST_SEARCH = 3;

/** The page on which one part of an address is chosen: from a table, or from what the backend finds. */
@Component({
  selector: 'autocomplete',
  imports: [BlockFrameComponent, FieldComponent, StepLostComponent],
  templateUrl: './autocomplete.component.html',
  styleUrl: './autocomplete.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutocompleteComponent {
  protected readonly cms = injectCmsModule(new AutocompleteCmsModel());
  private readonly addresses = inject(AddressProvider);
  private readonly bus = inject(EventBus);
  private readonly close = injectClosePage();

  protected readonly params = injectPageParam(autocompleteParam);
  private readonly table = this.params && addressTables[this.params.fieldToModify];
  protected readonly text = signal('');
  private readonly wanted = computed(() => (this.text().trim() ? capitalize(this.text()) : ''));
  protected readonly isTooShort = computed(() => !this.table && this.wanted().length < SHORTEST_SEARCH);
  protected readonly options = blockData(() => this.find(), { isEmpty: (rows) => !rows.length, known: this.table });
  protected readonly textOf = textOfOption;
  private readonly field = viewChild(FieldComponent);

  constructor() {
    // Without a table there is nothing to do here but to type.
    if (!this.table) onPageEntered(() => this.field()?.focus());
  }

  protected type(text: string): void {
    this.text.set(text);
    void (this.table ? this.options.reload() : this.options.restart());
  }

  protected choose(option: AddressOptionModel): void {
    this.bus.publish(AppEvents.autocompleteComponent, this.params, option);
    void this.close();
  }

  private async find(): Promise<readonly AddressOptionModel[]> {
    const wanted = this.wanted();
    if (this.table) {
      const rows = this.table.filter(({ value }) => capitalize(value).includes(wanted.trim()));
      return rows.length ? rows : this.findOtherSpelling(this.table);
    }
    if (!this.params || this.isTooShort()) return [];
    const { province, localityId } = this.params;
    const found = await this.addresses.getData(wanted, province, localityId);
    const options = found.map((address) => {
      const id = this.addresses.getExternalIdByAddress(address);
      const { locality, streetName, streetType } = address;
      return localityId ? { id, value: streetName, streetType } : { id, value: locality };
    });
    // Without its id nothing could be searched within it.
    return options.filter(({ id, value }) => id && value);
  }

  /** Accents are typed or left out as it comes; provinces have other names, and floors are "3º" to most. */
  private findOtherSpelling(table: readonly AddressOptionModel[]): AddressOptionModel[] {
    const isProvince = this.params?.fieldToModify === AddressField.PROVINCE;
    const provinces = isProvince ? provincesFrom(this.text()).map((province) => province.id) : [];
    const typed = plainText(this.text().trim());
    const [ordinal] = /^\d+(?=[ºª])/.exec(typed) ?? [];
    return table.filter(
      ({ id, value }) => provinces.includes(id) || value === `Planta ${ordinal}` || plainText(value).includes(typed),
    );
  }
}
