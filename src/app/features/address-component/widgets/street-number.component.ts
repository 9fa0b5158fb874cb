import { ChangeDetectionStrategy, Component, input, output, signal } from '@angular/core';
import { DomiqaOption } from '../client/records';
import { DomqCheckComponent } from './domq-check.component';
import { DomqSelectComponent } from './domq-select.component';

/** A number of a street, or "Sin número". */
@Component({
  selector: 'street-number',
  imports: [DomqCheckComponent, DomqSelectComponent],
  template: `
    <domq-select
      idSelect="Numero"
      [label]="required() && !sinNumero() ? 'Número *' : 'Número'"
      [options]="portales()"
      [value]="numero()"
      [disabled]="disabled() || sinNumero()"
      [isLoading]="isLoading()"
      (eventOnChange)="choose($event)"
    />
    <domq-check
      idCheck="SinNumero"
      label="Sin número"
      [checked]="sinNumero()"
      [disabled]="disabled() || isLoading()"
      (evento)="tick($event)"
    />
    @if (isLoading() || isBusy()) {
      <span class="spinner"></span>
    }
  `,
  styleUrl: './waiting.css',
  styles: `
    :host {
      position: relative;
      display: grid;
      align-items: center;
      gap: var(--space-m);
      grid-template-columns: repeat(auto-fit, minmax(min(100%, 7rem), 1fr));
    }

    /* Beside the arrow of the list. */
    .spinner {
      margin-right: 30px;
      grid-area: 1 / 1 / 2 / 2;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StreetNumberComponent {
  readonly portales = input.required<readonly DomiqaOption[]>();
  readonly required = input(false);
  readonly disabled = input(false);
  /** The numbers are on their way: who saw none would take the street for one without. */
  readonly isLoading = input(false);
  /** The chosen number is being looked up. */
  readonly isBusy = input(false);
  /** "0" for "Sin número"; empty when the choice is undone. */
  readonly numberChosen = output<string>();

  protected readonly numero = signal('');
  protected readonly sinNumero = signal(false);

  clear(): void {
    this.tick(false);
  }

  protected choose(numero: string): void {
    this.numero.set(numero);
    this.numberChosen.emit(numero);
  }

  protected tick(isTicked: boolean): void {
    this.numero.set('');
    this.sinNumero.set(isTicked);
    this.numberChosen.emit(isTicked ? '0' : '');
  }
}
