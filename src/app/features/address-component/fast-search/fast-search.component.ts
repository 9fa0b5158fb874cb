/*
 * Leads from a suggested place to a street in the register and on to an address with a number.
 * findStreets looks the place up; a single street goes on to manageAddress, several wait for
 * chooseCandidate. From there a number known from the place is looked up at once, and otherwise
 * the street's numbers are fetched so that one can be given to findNumber. All requests go through
 * one lookup, which startOver cancels when the text changes.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, output, signal, viewChild } from '@angular/core';
import { PlaceInfo } from '@app/device/maps/places';
import { cleanHtml } from '@app/shell/format/clean-html.pipe';
import { AddressFailure, DomiqaApiService, NOT_FOUND } from '../client/domiqa-api.service';
import { partsOf } from '../client/place-parts';
import { DomiqaAddressRecord, DomiqaOption } from '../client/records';
import { Lookup } from '../lookup';
import { PlaceBoxComponent } from '../place-box/place-box.component';
import { NO_NUMBER, formatAddressLine } from '../tables/address-texts';
import { DomqModalComponent } from '../widgets/domq-modal.component';
import { StreetNumberComponent } from '../widgets/street-number.component';

/** The code with which the number lookup says that the building has no dwellings on record. */
const NO_DWELLINGS = 1;

/** From a suggested place to the register's street, and from there to a number. */
@Component({
  selector: 'fast-search',
  imports: [DomqModalComponent, PlaceBoxComponent, StreetNumberComponent],
  templateUrl: './fast-search.component.html',
  styleUrl: './fast-search.component.css',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FastSearchComponent {
  readonly googleInfo = output<PlaceInfo>();
  /** Null when the user follows the hint to the guided search. */
  readonly findedAddress = output<DomiqaAddressRecord | null>();
  readonly emitHideDetail = output<void>();

  private readonly api = inject(DomiqaApiService);
  private readonly box = viewChild.required(PlaceBoxComponent);
  protected readonly lookup = new Lookup();
  protected readonly hint = cleanHtml(this.api.canalConfig.texto_form_alt_guiado_fast);
  protected readonly showTextoFormGuiadoFast = signal(false);
  protected readonly direcciones = signal<readonly DomiqaAddressRecord[]>([]);
  /** The street of a place without a number. */
  protected readonly street = signal<{ candidate: DomiqaAddressRecord; portales: DomiqaOption[] } | undefined>(
    undefined,
  );
  protected readonly lineOf = formatAddressLine;
  /**
   * Kept from findStreets until manageAddress, since the user may have to choose among streets in
   * between. Empty if the place has no number.
   */
  private placeNumber = '';
  private isUsed = false;
  private hintTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    // A timer still running would otherwise set the hint after the component is gone.
    inject(DestroyRef).onDestroy(() => clearTimeout(this.hintTimer));
  }

  /** Whether a place has ever led to a street. */
  getIsUsed(): boolean {
    return this.isUsed;
  }

  /**
   * Each edit restarts the wait for the hint. With a length of 10 and 5 seconds, a text of 11
   * characters shows it at once, one of 10 after 5000 ms, and an empty text not at all.
   */
  protected startOver(text: string): void {
    this.lookup.cancel();
    this.street.set(undefined);
    this.emitHideDetail.emit();
    this.hideNoEncuentra();
    if (!text) return;
    const { num_caracteres_form_alt_guiado_fast: length, tiempo_espera_form_alt_guiado_fast: seconds } =
      this.api.canalConfig;
    if (text.length > length) this.showTextoFormGuiadoFast.set(true);
    else this.hintTimer = setTimeout(() => this.showTextoFormGuiadoFast.set(true), seconds * 1000);
  }

  protected findStreets(place: PlaceInfo): void {
    const parts = partsOf(place);
    // A number such as 5B becomes NaN here, which equals nothing, so it is kept as it is written.
    this.placeNumber = Number(parts.numero) === NO_NUMBER ? '' : parts.numero;
    // Sent before the lookup, so the place is known outside even if no street is found.
    this.googleInfo.emit(place);
    const ask = async () => {
      const candidates = await this.api.consultarDireccion(parts);
      if (!candidates.length) throw new AddressFailure(NOT_FOUND);
      return candidates;
    };
    // The hint goes away only when a street is found. After a failure it stays, or still appears
    // when its time is up.
    void this.lookup.run(ask, (candidates) => {
      this.hideNoEncuentra();
      if (candidates.length > 1) this.direcciones.set(candidates);
      else this.manageAddress(candidates[0]);
    });
  }

  protected chooseCandidate(candidate: DomiqaAddressRecord, dialog: DomqModalComponent): void {
    // Emptied before the dialog closes, because dropCandidates takes a filled list as a sign that
    // nothing was chosen and blanks the box.
    this.direcciones.set([]);
    dialog.close();
    // It may be another street than the box names.
    this.box().show(formatAddressLine(candidate));
    this.manageAddress(candidate);
  }

  protected dropCandidates(): void {
    if (this.direcciones().length) this.box().show('');
    this.direcciones.set([]);
  }

  /**
   * Details of the former number are hidden first, also when the number was only erased; then a
   * lookup under way is cancelled and none follows.
   */
  protected findNumber(candidate: DomiqaAddressRecord, numero: string): void {
    this.emitHideDetail.emit();
    if (!numero) return this.lookup.cancel();
    void this.lookup.run(
      () => this.api.getAddress(candidate, numero),
      (address) =>
        this.findedAddress.emit({ ...address, numViviendas: address.errorCode === NO_DWELLINGS ? 0 : undefined }),
    );
  }

  /**
   * A place with a number skips the list of numbers, and street stays unset.
   */
  private manageAddress(candidate: DomiqaAddressRecord): void {
    this.isUsed = true;
    if (this.placeNumber) return this.findNumber(candidate, this.placeNumber);
    void this.lookup.run(
      () => this.api.consultaPortalesGescal(candidate.codViaGescal, candidate.codVia),
      (portales) => this.street.set({ candidate, portales }),
    );
  }

  private hideNoEncuentra(): void {
    // Hiding alone would not do: a timer still running would bring the hint back.
    clearTimeout(this.hintTimer);
    this.showTextoFormGuiadoFast.set(false);
  }
}
