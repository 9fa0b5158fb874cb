import { DestroyRef, computed, inject, signal } from '@angular/core';
import { injectIsAway } from '@app/cms/block/block';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { AddressField, AddressOptionModel } from '../address-field';
import { AddressProvider, SearchOvertaken } from '../address/address.provider';
import { AutocompleteParamsModel, autocompleteParam } from '../autocomplete/autocomplete-params.model';
import { AddressFormField, AddressFormVariant, createFields, requiredFieldsOf } from './address-form-fields';
import { AddressFormCmsModel } from './address-form.cms-model';
import { AddressValues } from './address-values';

const { PROVINCE, LOCALITY, STREET, NUMBER, POSTAL_CODE, BLOCK, NUMBER_BLOCK, PORTAL, LETTER_NUMBER } = AddressField;

const UNKNOWN = {
  title: 'No hemos podido comprobar la dirección',
  message: 'Lo que has escrito sigue aquí. Inténtalo de nuevo en unos minutos.',
};

type Complaint = 'province' | 'locality' | 'streetNr' | 'required' | 'form' | 'block' | 'portal';

/**
 * The one form for a postal address. A block creates it among its fields, shows it, and asks it for the address:
 *
 * ```ts
 * protected readonly form = new AddressForm(this.cms, 'order');
 * // <app-address-form [form]="form" />
 *
 * const address = await this.form.validate();
 * if (address) send(address.id(AddressField.STREET), address.text(AddressField.NUMBER));
 * ```
 */
export class AddressForm {
  private readonly addresses = inject(AddressProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly openLink = injectOpenLink();
  private readonly destroyRef = inject(DestroyRef);
  private readonly isAway = injectIsAway();

  private readonly current = signal(new AddressValues());
  readonly values = this.current.asReadonly();
  /** The building, as far as it is filled in: for a block that follows every change. */
  readonly newAddress = computed(() => this.values().streetAddress);
  readonly fields: readonly AddressFormField[];

  /** What the picker was opened for: another form on the stack hears its answer too. */
  private readonly asked = new WeakSet<AutocompleteParamsModel>();
  private lookup?: { building: string; done: Promise<boolean> };

  constructor(
    readonly cms: AddressFormCmsModel,
    readonly variant: AddressFormVariant,
    /** Post needs the code; what is only about the building can do without. */
    private readonly options: { postCodeIsOptional?: true } = {},
  ) {
    this.fields = createFields(cms, variant);
    onBusEvent(AppEvents.autocompleteComponent, (params: AutocompleteParamsModel, option: AddressOptionModel) => {
      if (this.asked.has(params)) this.set(params.fieldToModify, option);
    });
  }

  /** Opens the picker's page for a field. */
  pick({ fieldType, title, placeHolder, pageTitle }: AddressFormField): void {
    const values = this.values();
    if (fieldType === LOCALITY && !values.text(PROVINCE)) return void this.complain('province');
    if (fieldType === STREET && !values.text(LOCALITY)) return void this.complain('locality');
    const asked = {
      fieldToModify: fieldType,
      placeHolder: placeHolder || title,
      province: values.text(PROVINCE),
      localityId: fieldType === STREET ? values.id(LOCALITY) : '',
    };
    this.asked.add(asked);
    void this.openLink(
      this.cms.urlAutocomplete,
      give(SharedNavParamKey.customTitleFromMicro, pageTitle),
      give(autocompleteParam, asked),
    );
  }

  type(field: AddressField, value: string): void {
    this.set(field, { id: '', value });
  }

  /** Finds the post code of the street number, if it is still missing. False when the form has changed or complained. */
  lookUpPostCode(): Promise<boolean> {
    const values = this.values();
    if (!values.text(NUMBER) || values.text(POSTAL_CODE)) return Promise.resolve(true);
    const building = this.building();
    if (this.lookup?.building !== building) this.lookup = { building, done: this.askPostCode(values, building) };
    return this.lookup.done;
  }

  /** The address, once it is whole. Otherwise nothing, and the customer has read what is wrong with it. */
  async validate(): Promise<AddressValues | undefined> {
    if (!(await this.lookUpPostCode())) return undefined;
    const complaints = this.findComplaints();
    for (const complaint of complaints) await this.complain(complaint);
    return complaints.length ? undefined : this.values();
  }

  private findComplaints(): Complaint[] {
    const { variant } = this;
    const values = this.values();
    const has = (field: AddressField) => !!values.text(field);
    const isFilled = requiredFieldsOf(variant).every(has);
    if (variant === 'tracking') return isFilled ? [] : ['form'];
    if (!isFilled || !values.streetType) return ['required'];
    const complaints: Complaint[] = [];
    if (has(NUMBER_BLOCK) && !has(BLOCK)) complaints.push('block');
    if (variant !== 'migracion' && has(LETTER_NUMBER) && !has(PORTAL)) complaints.push('portal');
    return complaints;
  }

  private async askPostCode(values: AddressValues, building: string): Promise<boolean> {
    const isStillWanted = () => !this.destroyRef.destroyed && building === this.building();
    try {
      const postCode = await this.addresses.getPostCode(values.id(LOCALITY), values.id(STREET), values.text(NUMBER));
      if (!isStillWanted()) return false;
      if (postCode) {
        this.type(POSTAL_CODE, postCode);
        return true;
      }
      if (this.isAway()) return false;
      this.type(NUMBER, '');
      void this.complain('streetNr');
      return false;
    } catch (failure) {
      if (failure instanceof SearchOvertaken || !isStillWanted()) return false;
      if (this.options.postCodeIsOptional) return true;
      // The number may well be right: it stays, and the form's button looks it up again.
      if (!this.isAway()) void this.alerts.tell({ kind: 'error', ...UNKNOWN });
      return false;
    } finally {
      if (this.lookup?.building === building) this.lookup = undefined;
    }
  }

  private building(): string {
    const values = this.values();
    return [values.id(LOCALITY), values.id(STREET), values.text(NUMBER)].join('/');
  }

  private set(field: AddressField, option: AddressOptionModel): void {
    this.current.update((values) => values.with(field, option));
  }

  private complain(about: Complaint): Promise<void> {
    const { cms } = this;
    return this.alerts.tell({ kind: 'error', title: cms[`${about}ErrorTitle`], message: cms[`${about}ErrorSubtitle`] });
  }
}
