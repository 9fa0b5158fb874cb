import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';

/** A text of the editors' own with their pictures, in place of data that is missing or did not load. */
@Component({
  selector: 'picture-notice',
  imports: [ModuleBodyHtmlComponent],
  template: `
    <div [class]="failed() ? 'card failed' : 'empty'" [attr.role]="failed() ? 'alert' : null">
      @if (above()?.url) {
        <img class="above" [src]="above()?.url" [alt]="above()?.alternativeText" />
      }
      <div>
        <module-body-html [htmlBody]="text()" />
        @if (failed()) {
          <button class="text-link" type="button" (click)="retry.emit()">Reintentar</button>
        }
      </div>
      @if (below()?.url) {
        <img class="below" [src]="below()?.url" [alt]="below()?.alternativeText" />
      }
    </div>
  `,
  styleUrl: './picture-notice.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PictureNoticeComponent {
  readonly text = input.required<string>();
  readonly above = input<CmsImageModel>();
  readonly below = input<CmsImageModel>();
  /** Whether it tells of a failure, after which the customer may try again. */
  readonly failed = input(false);
  readonly retry = output();
}
