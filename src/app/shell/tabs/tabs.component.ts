import { ChangeDetectionStrategy, Component, ElementRef, inject, input, model } from '@angular/core';

export interface Tab<T> {
  type: T;
  text: string;
}

/** Tabs that answer to the arrow keys too. */
@Component({
  selector: 'app-tabs',
  template: `
    @for (tab of tabs(); track tab.type) {
      <button
        type="button"
        role="tab"
        [attr.aria-selected]="selected() === tab.type"
        [tabIndex]="selected() === tab.type ? 0 : -1"
        (click)="selected.set(tab.type)"
      >
        {{ tab.text }}
      </button>
    }
  `,
  styleUrl: './tabs.component.css',
  host: { role: 'tablist', '(keydown.arrowLeft)': 'move(-1)', '(keydown.arrowRight)': 'move(1)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabsComponent<T> {
  readonly tabs = input.required<Tab<T>[]>();
  readonly selected = model.required<T>();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef);

  protected move(step: number): void {
    const { length } = this.tabs();
    const index = (this.tabs().findIndex(({ type }) => type === this.selected()) + step + length) % length;
    this.selected.set(this.tabs()[index].type);
    this.element.nativeElement.querySelectorAll('button')[index].focus();
  }
}
