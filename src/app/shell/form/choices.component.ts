import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, model } from '@angular/core';
import { ChoiceList } from './choice-list';
import { Choice, ChoiceRowComponent } from './choice-row.component';

export type { Choice };

/**
 * One thing to choose out of a few. A template named `more` adds to each row what doesn't choose it:
 *
 * ```html
 * <app-choices legend="Entrega" [choices]="deliveries()" [(value)]="delivery">
 *   <ng-template #more let-choice>
 *     @if (choice.value === 'shop') {
 *       <button class="text-link" type="button" (click)="findShop()">Elegir tienda</button>
 *     }
 *   </ng-template>
 * </app-choices>
 * ```
 */
@Component({
  selector: 'app-choices',
  imports: [ChoiceRowComponent, NgTemplateOutlet],
  templateUrl: './choice-list.html',
  styleUrl: './choice-list.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChoicesComponent extends ChoiceList {
  readonly value = model('');

  protected readonly type = 'radio';

  protected isChosen(value: string): boolean {
    return value === this.value();
  }

  protected choose(value: string, _isTicked: boolean): void {
    this.value.set(value);
  }
}
