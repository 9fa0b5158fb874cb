import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { ContactModel } from '@app/customer/contacts/contact.model';
import { CapitalizePipe } from '@app/shell/format/capitalize.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';
import { ConsumptionItemViewModel } from './consumption-item.view-model';

/** A call, a message, a day of data or an item paid for on a TV line. */
@Component({
  selector: 'consumption-item',
  imports: [CapitalizePipe, IconComponent],
  templateUrl: './consumption-item.component.html',
  styleUrl: './consumption-item.component.css',
  host: { role: 'listitem' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ConsumptionItemComponent {
  readonly consumptionItemViewModel = input.required<ConsumptionItemViewModel>();
  readonly contact = input<ContactModel>();
  readonly showCost = input(true);

  protected readonly photo = computed(() => (this.contact()?.hasCmsPicture ? '' : this.contact()?.img));
}
