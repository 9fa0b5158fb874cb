import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';
import { ModuleBodyHtmlComponent } from '../modules/module-body-html/module-body-html.component';

/** What a page shows that lacks its line, its parameter or its flow. Trying again would not bring them. */
@Component({
  selector: 'app-step-lost',
  imports: [IconComponent, ModuleBodyHtmlComponent],
  template: `
    <div class="card failed" role="alert">
      <app-icon src="assets/icon/ico_alert.svg" />
      <module-body-html
        class="text"
        [htmlBody]="text() || 'Nos faltan los datos del paso anterior. Vuelve atrás y empieza de nuevo.'"
      />
    </div>
  `,
  styleUrl: '../block/block-frame.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StepLostComponent {
  readonly text = input('');
}
