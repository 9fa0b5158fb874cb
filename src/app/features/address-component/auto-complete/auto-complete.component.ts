import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  linkedSignal,
  model,
  output,
  signal,
} from '@angular/core';
import { DomiqaOption } from '../client/records';

/**
 * A text box with a list of options beneath it. Whoever places it answers each text with new options. What stands
 * within its tag is shown below the box, and at the foot of the list while that is open.
 */
@Component({
  selector: 'auto-complete',
  templateUrl: './auto-complete.component.html',
  styleUrls: ['../../../shell/form/field.component.css', '../widgets/waiting.css', './auto-complete.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AutoCompleteComponent<Option extends DomiqaOption> {
  readonly label = input.required<string>();
  /** Also the id of the box. */
  readonly name = input.required<string>();
  /** Nothing while there is no answer; an empty list says that there is no match. */
  readonly itemsAutoComplete = input.required<readonly Option[] | undefined>();
  readonly text = model('');
  readonly placeholder = input('');
  readonly disabled = input(false);
  /** New options are on their way. */
  readonly isBusy = input(false);
  /** Who the options come from. */
  readonly credit = input('');
  readonly eventSearch = output<string>();
  readonly eventSelect = output<Option>();

  protected readonly showSuggestions = signal(false);
  protected readonly options = computed(() => this.itemsAutoComplete() ?? []);
  protected readonly isOpen = computed(() => this.showSuggestions() && this.options().length > 0);
  /** Where the arrow keys stand. */
  protected readonly active = linkedSignal({ source: this.options, computation: () => -1 });

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      // Each new list may be longer than the last one, and end beneath a phone's keyboard.
      this.options();
      if (this.isOpen())
        element.querySelectorAll('li')[Math.max(this.active(), 0)]?.scrollIntoView?.({ block: 'nearest' });
    });
  }

  protected type(text: string): void {
    this.text.set(text);
    this.showSuggestions.set(true);
    this.eventSearch.emit(text);
  }

  protected move(event: Event, step: 1 | -1): void {
    event.preventDefault();
    const count = this.options().length;
    this.showSuggestions.set(true);
    if (count) this.active.update((index) => (Math.max(index, -step) + step + count) % count);
  }

  /** Never sends a form around the box. */
  protected enter(event: Event): void {
    stop(event);
    const options = this.options();
    const option = options.length === 1 ? options[0] : options[this.active()];
    if (this.isOpen() && option) this.choose(option);
  }

  protected escape(event: Event): void {
    if (this.isOpen()) stop(event);
    this.showSuggestions.set(false);
  }

  protected choose(option: Option): void {
    this.text.set(option.name);
    this.showSuggestions.set(false);
    this.eventSelect.emit(option);
  }
}

function stop(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
