import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';

/** What a block shows that has no television. */
@Component({
  selector: 'no-tv-line',
  imports: [StepLostComponent],
  template: `<app-step-lost text="Elige una televisión para gestionarla." />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoTvLineComponent {}
