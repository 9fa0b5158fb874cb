import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  computed,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { CloseWithPageDirective } from '@app/shell/overlays/close-with-page.directive';
import { VoiceFilterCmsModel, VoiceFilterOrder, VoiceFilterViewModel } from './voice-filter.model';

/** The side panel in which the customer orders the calls and picks one type of them. */
@Component({
  selector: 'voice-filter',
  imports: [CloseWithPageDirective, IconButtonComponent],
  templateUrl: './voice-filter.component.html',
  styleUrl: './voice-filter.component.css',
  host: { '(click)': 'closeOnBackdrop($event)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VoiceFilterComponent {
  /** The choice that the list shows now; the panel works on a copy. */
  readonly incVoiceFilterViewModel = input<VoiceFilterViewModel>({});
  readonly consumptionFilterModel = input.required<VoiceFilterCmsModel>();
  readonly allCallTypes = input<string[]>([]);
  /** Calls of a landline have no cost to order by. */
  readonly isLandLineProfile = input(false);
  /** A new choice; an empty one when the customer takes the filter off. */
  readonly filterChange = output<VoiceFilterViewModel>();

  private readonly panel = viewChild.required<ElementRef<HTMLDialogElement>>('panel');
  protected readonly choice = linkedSignal(() => this.incVoiceFilterViewModel());
  protected readonly isTouched = signal(false);
  protected readonly isEmpty = computed(() => {
    const { filterByDateTime, filterByCallTypeTitle } = this.choice();
    return filterByDateTime === undefined && !filterByCallTypeTitle;
  });

  protected readonly orders = computed(() => {
    const texts = this.consumptionFilterModel();
    const orders = [
      { order: VoiceFilterOrder.DATE, text: texts.literalFilterByDate },
      { order: VoiceFilterOrder.TIME, text: texts.literalFilterByTime },
      { order: VoiceFilterOrder.COST, text: texts.literalFilterByCost },
    ];
    return this.isLandLineProfile() ? orders.slice(0, 2) : orders;
  });

  open(): void {
    this.choice.set(this.incVoiceFilterViewModel());
    this.isTouched.set(false);
    this.panel().nativeElement.showModal();
  }

  protected select(change: VoiceFilterViewModel): void {
    this.choice.update((choice) => {
      const next = { ...choice, ...change };
      return next.filterByDateTime === undefined ? next : { filterByAsc: false, ...next };
    });
    // A direction alone orders nothing.
    this.isTouched.set(!this.isEmpty());
  }

  protected applyFilters(): void {
    this.filterChange.emit(this.choice());
    this.closeFilter();
  }

  protected resetFilter(): void {
    this.filterChange.emit({});
    this.closeFilter();
  }

  /** Only the backdrop is the panel itself and nothing inside it. */
  protected closeOnBackdrop(event: Event): void {
    if (event.target === this.panel().nativeElement) this.closeFilter();
  }

  protected closeFilter(): void {
    this.panel().nativeElement.close();
  }
}
