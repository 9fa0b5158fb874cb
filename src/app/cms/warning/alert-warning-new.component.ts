/*
 * Shows an editor's warning with an icon and up to two buttons beside the text. The text decides
 * over everything: while it is empty the template renders nothing and the host is hidden, whatever
 * the other inputs hold. An icon without an address gives way to the standard info icon. Both
 * buttons emit the same event without a value, so the holder can't tell which one was tapped; only
 * the link's button goes on to open something.
 */
import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { IconComponent } from '@app/shell/icon/icon.component';
import { SafePipe } from '@app/shell/format/safe.pipe';
import { CmsImageModel } from '../models/cms-image.model';
import { CmsLinkModel } from '../models/cms-link.model';
import { ModuleBodyHtmlComponent } from '../modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '../navigation/open-link';

/** A reminder, or an error in place of missing data, within a block. Its texts are the editors' own. */
@Component({
  selector: 'alert-warning-new',
  imports: [IconComponent, ModuleBodyHtmlComponent, SafePipe],
  template: `
    @if (literalWarning()) {
      @if (iconoWarning()?.url; as icon) {
        <img [src]="icon" alt="ico" />
      } @else {
        <app-icon src="assets/icon/ico_info.svg" />
      }
      <div class="text">
        <module-body-html [htmlBody]="literalWarning()" />
        @let link = linkMoreInfo();
        @if (link && link.title) {
          <button class="text-link" type="button" (click)="followLink(link)">{{ link.title }}</button>
        }
        @if (moreInfoModal(); as more) {
          <button
            class="text-link"
            type="button"
            [innerHTML]="more | safe: 'html'"
            (click)="moreInfoEmit.emit()"
          ></button>
        }
      </div>
    }
  `,
  styleUrl: './alert-warning-new.component.css',
  host: { class: 'heads-up', '[hidden]': '!literalWarning()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AlertWarningNewComponent {
  readonly iconoWarning = input<CmsImageModel>();
  readonly literalWarning = input('');
  readonly linkMoreInfo = input<CmsLinkModel>();
  readonly moreInfoModal = input('');
  readonly moreInfoEmit = output<void>();
  private readonly openLink = injectOpenLink();

  protected followLink(link: CmsLinkModel): void {
    // Emitted first, so that the holder's handlers have run before the link starts to open.
    this.moreInfoEmit.emit();
    void this.openLink(link);
  }
}
