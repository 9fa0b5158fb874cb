import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';

/** What a block shows that has no line with a router. */
@Component({
  selector: 'no-home-line',
  imports: [StepLostComponent],
  template: `<app-step-lost text="Elige un fijo o una fibra para ver su router." />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoHomeLineComponent {}
