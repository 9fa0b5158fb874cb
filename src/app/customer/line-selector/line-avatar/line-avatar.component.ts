import { ChangeDetectionStrategy, Component, computed, input, signal } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';
import { CmsProfile } from '@app/shell/session/line-profile';
import { LineSelectorItemViewModel } from '../line-selector-item.view-model';

const kinds: Partial<Record<CmsProfile, string>> = {
  [CmsProfile.MOBILE]: 'Móvil',
  [CmsProfile.LANDLINE]: 'Fijo',
  [CmsProfile.BROADBAND]: 'Internet',
  [CmsProfile.TV]: 'Televisión',
  [CmsProfile.TV_BRIV]: 'Televisión',
};

/** The picture of a line: that of its contact, or one for its kind. */
@Component({
  selector: 'line-avatar',
  imports: [IconComponent],
  template: `
    @if (picture() && picture() !== brokenPicture()) {
      <img [src]="picture()" [alt]="kind()" (error)="brokenPicture.set(picture())" />
    } @else {
      <app-icon [src]="line().defaultAvatarIconPath" [label]="kind()" />
    }
  `,
  styles: `
    :host {
      display: grid;
      overflow: hidden;
      width: var(--avatar-size, 44px);
      height: var(--avatar-size, 44px);
      flex: none;
      border-radius: 50%;
      place-items: center;
    }

    img {
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LineAvatarComponent {
  readonly line = input.required<LineSelectorItemViewModel>();

  protected readonly picture = computed(() => this.line().secureCustomizedImage);
  /** The address book may name a picture that the phone no longer has. */
  protected readonly brokenPicture = signal('');
  protected readonly kind = computed(() => kinds[this.line().cmsProfile] ?? '');
}
