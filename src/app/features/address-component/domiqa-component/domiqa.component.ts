import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  Injector,
  afterNextRender,
  booleanAttribute,
  inject,
  input,
  signal,
  viewChild,
} from '@angular/core';
import { PlaceInfo, Places } from '@app/device/maps/places';
import { AddressDetailComponent } from '../address-detail/address-detail.component';
import { DomiqaApiService } from '../client/domiqa-api.service';
import { DomiqaAddressRecord } from '../client/records';
import { DomiqaSelectedAddressModel } from '../client/selected-address.model';
import { DomiqaMapScreen } from '../domiqa-map/domiqa-map.component';
import { FastSearchComponent } from '../fast-search/fast-search.component';
import { GuidedSearchComponent, Prefill } from '../guided-search/guided-search.component';
import { SearchAlert } from '../lookup';
import { DomiqaSearchPath } from '../search-path';
import { DomqAlertComponent } from '../widgets/domq-alert.component';

/**
 * The search for a dwelling, which `define.ts` makes a custom element. Its host hears `addrselected` with each dwelling that
 * is chosen and with the empty model when that choice is undone, and `sendInitialized` once.
 */
@Component({
  selector: 'domiqa-component',
  imports: [AddressDetailComponent, DomiqaMapScreen, DomqAlertComponent, FastSearchComponent, GuidedSearchComponent],
  templateUrl: './domiqa.component.html',
  styles: `
    :host {
      display: block;
    }

    #geographic-address {
      outline: none;
    }

    .spinner {
      margin: var(--space-l) auto;
    }
  `,
  host: { '(keydown.enter)': 'keepForm($event)' },
  providers: [DomiqaApiService, SearchAlert],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DomiqaComponent {
  /** The channel, by which the backend decides what the search looks like. */
  readonly origin = input('');
  readonly environment = input('LOCAL');
  readonly coverage = input(false, { transform: booleanAttribute });
  readonly hiddenVertical = input(false, { alias: 'hiddenvertical', transform: booleanAttribute });
  readonly showMap = input(false, { alias: 'showmap', transform: booleanAttribute });

  private readonly api = inject(DomiqaApiService);
  private readonly places = inject(Places);
  private readonly alert = inject(SearchAlert);
  private readonly injector = inject(Injector);
  private readonly destroyRef = inject(DestroyRef);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly frame = viewChild.required<ElementRef<HTMLElement>>('frame');
  private readonly guidedSearch = viewChild(GuidedSearchComponent);

  protected readonly isStarting = signal(false);
  protected readonly currentPath = signal<DomiqaSearchPath | undefined>(undefined);
  protected readonly firstPath = signal<DomiqaSearchPath>('GUIDED_SEARCH');
  protected readonly selectedAddress = signal<DomiqaAddressRecord | undefined>(undefined);
  protected readonly googleAddressInfo = signal<PlaceInfo | null>(null);
  protected readonly prefill = signal<Prefill | undefined>(undefined);
  private hasSelection = false;

  constructor() {
    // Attributes that a host binds arrive after the element is connected.
    afterNextRender(() => void this.start());
  }

  protected showAddress(address: DomiqaAddressRecord | undefined): void {
    this.emite(undefined);
    this.selectedAddress.set(address);
  }

  protected showMapResult({ vertical, google }: { vertical: DomiqaAddressRecord; google: PlaceInfo }): void {
    this.googleAddressInfo.set(google);
    this.showAddress(vertical);
    this.keepFocus();
  }

  protected goTo(path: DomiqaSearchPath, prefill?: Prefill): void {
    this.guidedSearch()?.forgetNumber();
    this.showAddress(undefined);
    this.googleAddressInfo.set(null);
    this.prefill.set(prefill);
    this.currentPath.set(path);
    this.keepFocus();
  }

  /** Enter in a field would send the form that a shop has put around the search, without a dwelling. */
  protected keepForm(event: Event): void {
    if (event.target instanceof HTMLInputElement) event.preventDefault();
  }

  protected emite(selection: DomiqaSelectedAddressModel | undefined): void {
    if (!selection && !this.hasSelection) return;
    this.hasSelection = !!selection;
    this.dispatch('addrselected', selection ?? new DomiqaSelectedAddressModel());
  }

  private async start(): Promise<void> {
    if (!this.origin()) {
      this.alert.complaint.set({ errorMessage: 'El componente no se ha implementado correctamente' });
      return this.dispatch('sendInitialized', false);
    }
    this.alert.complaint.set(undefined);
    this.isStarting.set(true);
    try {
      this.api.setApiUrl(this.environment());
      const { formulario_alternativo } = await this.api.getCanalConfig(this.origin());
      this.firstPath.set(await this.pathFor(formulario_alternativo));
      this.currentPath.set(this.firstPath());
      if (!this.destroyRef.destroyed) this.dispatch('sendInitialized', true);
    } catch {
      const errorMessage = 'El componente no ha podido obtener la configuración de canal';
      this.alert.complaint.set({ errorMessage, retry: () => void this.start() });
    } finally {
      this.isStarting.set(false);
    }
  }

  /** Only the guided search does without the maps. */
  private async pathFor(form: string): Promise<DomiqaSearchPath> {
    if (form === 'GUIADO') return 'GUIDED_SEARCH';
    const hasMaps = await this.places.isAvailable();
    if (form === 'FAST') return hasMaps ? 'FAST_SEARCH' : 'GUIDED_FAST';
    return hasMaps ? 'COMPLETE_SEARCH' : 'GUIDED_SEARCH';
  }

  /** The button that was pressed leaves with its screen; the keyboard goes on from the top of the new one. */
  private keepFocus(): void {
    afterNextRender(() => this.frame().nativeElement.focus(), { injector: this.injector });
  }

  /** An output would not bubble out of the tag. */
  private dispatch(name: string, detail: unknown): void {
    this.element.dispatchEvent(new CustomEvent(name, { detail, bubbles: true, composed: true, cancelable: true }));
  }
}
