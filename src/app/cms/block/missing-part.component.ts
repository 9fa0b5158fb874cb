import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';
import { BlockData } from './block-data';

/** Beside what a block shows: names the part of it that could not be read, and asks again without taking the rest away. */
@Component({
  selector: 'app-missing-part',
  imports: [IconComponent],
  template: `
    <app-icon src="assets/icon/ico_alert.svg" />
    <div>
      <ng-content />
      <button class="text-link" type="button" [disabled]="isAsking()" (click)="retry()">
        {{ isAsking() ? 'Un momento…' : 'Reintentar' }}
      </button>
    </div>
  `,
  styles: `
    div {
      min-width: 0;
      overflow-wrap: anywhere;
    }

    .text-link {
      display: block;
      margin-bottom: calc(-1 * var(--space-s));
      padding: 0;
    }
  `,
  host: { class: 'heads-up', role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MissingPartComponent {
  readonly data = input.required<BlockData<unknown>>();
  protected readonly isAsking = signal(false);

  protected async retry(): Promise<void> {
    this.isAsking.set(true);
    await this.data().reload();
    this.isAsking.set(false);
  }
}
