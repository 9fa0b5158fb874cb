/*
 * Prepares an `AddressForm` for its template: it splits the fields into required and optional and
 * works out which are wide, locked or foldable. The address itself stays in the form, whose
 * signals these values are read from; the component's own state is just whether the optional part
 * is unfolded.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { FieldComponent } from '@app/shell/form/field.component';
import { IconComponent } from '@app/shell/icon/icon.component';
import { AddressField, textOfOption } from '../address-field';
import { AddressForm } from './address-form';
import { AddressFormField } from './address-form-fields';

const { PROVINCE, LOCALITY, STREET, NUMBER, POSTAL_CODE } = AddressField;

/** The fields of an `AddressForm`. The block around it brings the card, its own texts and its button. */
@Component({
  selector: 'app-address-form',
  imports: [FieldComponent, IconComponent, NgTemplateOutlet],
  templateUrl: './address-form.component.html',
  styleUrl: './address-form.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AddressFormComponent {
  readonly form = input.required<AddressForm>();

  protected readonly required = computed(() => this.form().fields.filter(({ isRequired }) => isRequired));
  protected readonly optional = computed(() => this.form().fields.filter(({ isRequired }) => !isRequired));
  /**
   * Folding needs a title to stand above the fields and at least one field beneath it. The
   * optional list can be empty, since fields without a label are dropped when the form is created.
   */
  protected readonly canFold = computed(() => {
    const { variant, cms } = this.form();
    return (variant === 'customer' || variant === 'order') && !!cms.dividerTitle && this.optional().length > 0;
  });
  protected readonly unfolded = signal(true);
  protected readonly foldIcon = computed(() => this.form().cms[this.unfolded() ? 'iconMinus' : 'iconMore'].url);

  /**
   * A street is shown with its type before it, such as "CALLE MAYOR"; an option without a type
   * shows its value alone.
   */
  protected shown({ fieldType }: AddressFormField): string {
    return textOfOption(this.form().values().option(fieldType));
  }

  protected isWide({ fieldType }: AddressFormField): boolean {
    return [PROVINCE, LOCALITY, STREET].includes(fieldType);
  }

  /** The post code follows from the number, and the number needs its street. */
  protected isLocked({ fieldType }: AddressFormField): boolean {
    // Picking another town clears the street, which locks the number again until a new street is
    // chosen.
    return fieldType === POSTAL_CODE || (fieldType === NUMBER && !this.form().values().text(STREET));
  }
}
