import { ChangeDetectionStrategy, Component, computed, inject, input, model, viewChild } from '@angular/core';
import { closeCross } from '../overlays/alert-content';
import { AlertProvider } from '../overlays/alert.provider';
import { FieldComponent } from './field.component';
import { IconButtonComponent } from '../icon/icon-button.component';

/** Takes the document by which a customer is known, or their passport, and explains which one is meant. */
@Component({
  selector: 'app-document-field',
  imports: [FieldComponent, IconButtonComponent],
  template: `
    <app-field
      name="username"
      autocomplete="username"
      autocapitalize="characters"
      [label]="labels()[0]"
      [error]="error()"
      [errorId]="errorId()"
      [(value)]="value"
    >
      <button type="button" class="text-link" (click)="switchMode()">{{ labels()[1] }}</button>
      <button
        app-icon-button
        icon="assets/icon/ico_acceso_info.svg"
        [attr.aria-label]="infoTitle()"
        (click)="showInfo()"
      ></button>
    </app-field>
  `,
  styles: `
    .text-link {
      flex: none;
      color: var(--ink-soft);
      font-size: var(--text-xs);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentFieldComponent {
  readonly value = model('');
  readonly isPassport = model(false);
  readonly documentLabel = input.required<string>();
  readonly passportLabel = input.required<string>();
  readonly infoTitle = input.required<string>();
  /** Paragraphs. */
  readonly info = input.required<readonly string[]>();
  readonly error = input('');
  readonly errorId = input('');

  private readonly alerts = inject(AlertProvider);
  private readonly field = viewChild.required(FieldComponent);
  /** What the field takes now, and what it could take instead. */
  protected readonly labels = computed(() => {
    const labels = [this.documentLabel(), this.passportLabel()];
    return this.isPassport() ? labels.reverse() : labels;
  });

  focus(): void {
    this.field().focus();
  }

  protected switchMode(): void {
    this.isPassport.update((isPassport) => !isPassport);
    this.value.set('');
    this.focus();
  }

  protected showInfo(): void {
    this.alerts.presentAlert({
      title: this.infoTitle(),
      message: this.info()
        .map((paragraph) => `<p>${paragraph}</p>`)
        .join(''),
      cssClass: 'alert-default-background',
      buttons: [closeCross()],
    });
  }
}
