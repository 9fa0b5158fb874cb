/*
 * Collects the five details of a contact person and sends them for an order. On submit the signals
 * are gathered into one contact, which normaliseContact tidies and faultsOf checks. Each fault
 * picks its alert from the CMS texts by name, and only a contact without faults goes to
 * change.send.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { orderContactRequest } from '@app/domain/orders/product-order/order-modifications';
import { orderParam } from '@app/domain/orders/product-order/order-params';
import { Choice, ChoicesComponent } from '@app/shell/form/choices.component';
import { FieldComponent } from '@app/shell/form/field.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { OrderFrameComponent } from '../order-frame.component';
import { injectOrderChange, microTextsOf } from '../order-to-change';
import { ModifyOrderContactCmsModel } from './modify-order-contact.cms-model';
import { PASSPORT, faultsOf, normaliseContact } from './order-contact';

/** Replaces the contact person of an order. */
@Component({
  selector: 'modify-order-contact-data',
  imports: [AlertWarningNewComponent, ChoicesComponent, FieldComponent, OrderFrameComponent],
  templateUrl: './modify-order-contact-data.component.html',
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ModifyOrderContactDataComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new ModifyOrderContactCmsModel());
  private readonly alerts = inject(AlertProvider);
  protected readonly change = injectOrderChange(orderParam, microTextsOf(this.cms));

  protected readonly name = signal('');
  protected readonly surname = signal('');
  protected readonly telephoneNumber = signal('');
  protected readonly documentType = signal('');
  protected readonly documentNumber = signal('');
  /**
   * The values matter to faultsOf: NIE selects its own validation and PASSPORT skips it. The
   * labels are read once, so cms has to be declared above.
   */
  protected readonly documentTypes: Choice[] = [
    { value: 'NIF', label: this.cms.NIF },
    { value: 'NIE', label: this.cms.NIE },
    { value: PASSPORT, label: this.cms.PASPORT },
  ];

  protected async submitOrderContactData(): Promise<void> {
    const contact = normaliseContact({
      name: this.name(),
      surname: this.surname(),
      phoneNumber: this.telephoneNumber(),
      documentType: this.documentType(),
      documentNumber: this.documentNumber(),
    });
    // Puts the tidied number back in the field, so that it shows what is checked and sent: with a
    // passport, " ab123 " turns into "AB123".
    this.documentNumber.set(contact.documentNumber);
    const faults = faultsOf(contact);
    // Either "required" alone or up to two faults of format. Each alert is awaited before the
    // next; "phoneFormatError" takes its texts from phoneFormatErrorTitle and
    // phoneFormatErrorSubtitle.
    for (const fault of faults)
      await this.alerts.tell({
        kind: 'error',
        title: this.cms[`${fault}Title`],
        message: this.cms[`${fault}Subtitle`],
      });
    if (!faults.length) await this.change.send(({ reference }) => orderContactRequest(reference, contact));
  }
}
