import { ChangeDetectionStrategy, Component } from '@angular/core';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';

/** What a block shows that has no line to give from. */
@Component({
  selector: 'no-giving-line',
  imports: [StepLostComponent],
  template: `<app-step-lost text="Elige una línea móvil para compartir sus gigas." />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoGivingLineComponent {}
