import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ShareGigasButtonComponent } from '../share-gigas-button/share-gigas-button.component';

/** Leads to the periodic shares: the same button, as the lesser of the two. */
@Component({
  selector: 'share-gigas-periodical-button',
  imports: [ShareGigasButtonComponent],
  template: `<share-gigas-button [secondary]="true" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareGigasPeriodicalButtonComponent {}
