import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  afterRenderEffect,
  computed,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { CustomerManagementProvider } from '@app/customer/customer-record/customer-management.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { injectChange } from '@app/shell/change/change';
import { FieldComponent } from '@app/shell/form/field.component';
import {
  hideFirstLastBankAccountDigits,
  isBankAccountValid,
  isSpanishIban,
  withoutSeparators,
} from '@app/shell/format/bank-accounts';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { ServicesPerBillingAccountsCmsModel } from './services-per-billing-account.cms-model';

/** The bank account that one billing account is charged to, and beneath it the form that replaces it. */
@Component({
  selector: 'app-bank-account-row',
  imports: [AlertWarningNewComponent, FieldComponent, IconButtonComponent],
  template: `
    <div class="row">
      <p>
        <span class="label">{{ cms().literalBankAccount }}</span>&ngsp;
        @if (saved() === undefined) {
          <span>No hemos podido consultarla.</span>
          <button class="text-link" type="button" (click)="retry.emit()">Reintentar</button>
        } @else {
          <strong>{{ bankAccountNumber() }}</strong>
        }
      </p>
      <button
        #toggle
        app-icon-button
        [icon]="isEditing() ? 'assets/icon/ico_aspa.svg' : cms().editIcon"
        [attr.aria-label]="'Cambiar ' + cms().literalBankAccount.toLowerCase()"
        [attr.aria-expanded]="isEditing()"
        (click)="isEditing() ? closeEdition() : isEditing.set(true)"
      ></button>
    </div>
    @if (isEditing()) {
      <form class="stack" novalidate (submit)="confirmChanges($event)">
        <app-field
          autocapitalize="characters"
          [label]="cms().literalTitleEditBankAccount"
          [placeholder]="cms().literalBankPlaceholder"
          [error]="complaint()"
          [(value)]="typed"
        />
        <alert-warning-new [iconoWarning]="cms().iconInfo" [literalWarning]="cms().literalBankAccountInfo" />
        <div class="button-row">
          <button class="button secondary" type="button" (click)="closeEdition()">
            {{ cms().literalButtonCancel }}
          </button>
          <button class="button" type="submit" [disabled]="!isComplete() || isRefused() || change.locked()">
            {{ cms().literalButtonValidate }}
          </button>
        </div>
      </form>
    }
  `,
  styleUrl: '../../../shell/form/editable-row.css',
  styles: `
    form {
      margin-bottom: var(--space-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BankAccountRowComponent {
  readonly cms = input.required<ServicesPerBillingAccountsCmsModel>();
  readonly accountId = input.required<string>();
  /** Undefined when nobody knows it now, empty when there is none. */
  readonly iban = input.required<string | undefined>();
  readonly retry = output();
  readonly isEditing = signal(false);

  private readonly customerView = inject(CustomerViewProvider);
  private readonly record = inject(CustomerManagementProvider);
  private readonly field = viewChild(FieldComponent);
  private readonly toggle = viewChild.required<unknown, ElementRef<HTMLElement>>('toggle', { read: ElementRef });
  protected readonly saved = linkedSignal(this.iban);
  protected readonly change = injectChange();
  protected readonly bankAccountNumber = computed(() => {
    const iban = this.saved();
    return iban ? hideFirstLastBankAccountDigits(iban) : '-';
  });
  protected readonly typed = signal('');
  protected readonly isComplete = computed(() => isBankAccountValid(this.typed()));
  /** Until the next edit. */
  protected readonly isRefused = linkedSignal({ source: this.typed, computation: () => false });
  protected readonly complaint = computed(() => {
    if (this.isRefused()) return this.cms().literalErrorValidation;
    return this.typed() && !this.isComplete() ? this.cms().literal24Char : '';
  });

  constructor() {
    afterRenderEffect(() => this.field()?.focus());
  }

  protected closeEdition(): void {
    this.typed.set('');
    this.isEditing.set(false);
    this.toggle().nativeElement.focus();
  }

  protected async confirmChanges(event: Event): Promise<void> {
    event.preventDefault();
    if (!this.isComplete()) return;
    const iban = withoutSeparators(this.typed());
    if (isSpanishIban(iban)) await this.sendNewBankAccount(iban);
    else this.isRefused.set(true);
  }

  private async sendNewBankAccount(iban: string): Promise<void> {
    const { customerView } = this;
    const cms = this.cms();
    await this.change.run({
      send: () =>
        this.record.putBankAccountData(
          customerView.getCustomerId(),
          customerView.getDocId(),
          customerView.getWzqIDtype(),
          iban,
          this.accountId(),
        ),
      waitText: cms.literalUpdateData,
      secondFactor: { operation: 'modifyClientBankAccount' },
      onDone: () => {
        this.saved.set(iban);
        this.closeEdition();
      },
      done: { title: cms.literalAlertTitle, message: cms.literalAlertSubtitle },
      failed: { title: cms.literalAlertTitleError, message: cms.literalAlertSubtitleError },
    });
  }
}
