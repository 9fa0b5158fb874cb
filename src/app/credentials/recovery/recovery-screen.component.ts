import { ChangeDetectionStrategy, Component, input, linkedSignal } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';

/** The frame of the recovery's screens: picture, icon and title above what the customer has to do. */
@Component({
  selector: 'recovery-screen',
  imports: [IconComponent],
  template: `
    <div class="head">
      @if (shownPicture()) {
        <img class="picture" [src]="shownPicture()" alt="" (error)="shownPicture.set('')" />
      }
      <span class="icon">
        @if (shownIcon()) {
          <img [src]="shownIcon()" alt="" (error)="shownIcon.set('')" />
        } @else {
          <app-icon src="assets/icon/ico_candado_blanco.svg" />
        }
      </span>
    </div>
    <h1>{{ title() }}</h1>
    <ng-content />
  `,
  styleUrl: './recovery-screen.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RecoveryScreenComponent {
  readonly title = input('');
  readonly picture = input('');
  readonly icon = input('');

  protected readonly shownPicture = linkedSignal(() => this.picture());
  protected readonly shownIcon = linkedSignal(() => this.icon());
}
