import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  input,
  linkedSignal,
  signal,
  viewChild,
} from '@angular/core';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import { PhoneNumberPipe } from '@app/shell/format/phone-number.pipe';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { ContactKind } from './contact-kinds';
import { PersonalDataCmsModel } from './personal-data.cms-model';

/** One way to reach the customer, and beneath it the form that changes it. */
@Component({
  selector: 'app-contact-row',
  imports: [FieldComponent, IconButtonComponent, PhoneNumberPipe],
  templateUrl: './contact-row.component.html',
  styleUrls: ['../../../shell/form/editable-row.css', './contact-row.component.css'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContactRowComponent {
  readonly cms = input.required<PersonalDataCmsModel>();
  readonly kind = input.required<ContactKind>();
  readonly value = input.required<string>();
  readonly send = input.required<(value: string) => Promise<unknown>>();

  protected readonly change = injectChange();
  protected readonly saved = linkedSignal(this.value);
  protected readonly isEditing = signal(false);
  protected readonly typed = signal('');
  protected readonly verdict = computed(() => this.kind().check(this.typed()));
  protected readonly icon = computed(() =>
    this.isEditing()
      ? this.cms().iconClose.url || 'assets/icon/ico_aspa.svg'
      : this.cms().iconEdit.url || 'assets/icon/pencil.svg',
  );
  private readonly field = viewChild(FieldComponent);
  private readonly toggle = viewChild.required<unknown, ElementRef<HTMLElement>>('toggle', { read: ElementRef });

  constructor() {
    afterRenderEffect(() => this.field()?.focus());
  }

  protected close(): void {
    this.isEditing.set(false);
    this.toggle().nativeElement.focus();
  }

  protected async save(event: Event): Promise<void> {
    event.preventDefault();
    if (!this.verdict().isValid) return;
    const value = this.typed();
    const { operation, done, failed } = this.kind();
    await this.change.run({
      send: () => this.send()(value),
      waitText: this.cms().literalSpinnerActualizando,
      secondFactor: { operation },
      onDone: () => {
        this.saved.set(value);
        this.close();
      },
      done,
      failed,
    });
  }
}
