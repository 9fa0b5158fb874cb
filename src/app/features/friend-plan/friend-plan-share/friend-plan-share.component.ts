import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { IconComponent } from '@app/shell/icon/icon.component';
import { Member, injectMember } from '../entries/member';
import { FriendPlanShareCmsModel } from './friend-plan-share.cms-model';

/** The two ways to invite a friend. */
@Component({
  selector: 'friend-plan-share',
  imports: [BlockFrameComponent, IconComponent, ModuleBodyHtmlComponent, ModuleTitleComponent],
  template: `
    <app-block-frame [data]="inviter">
      @if (inviter.value(); as member) {
        <section class="card stack">
          <module-title [title]="cms.title" />
          <module-body-html [htmlBody]="cms.htmlBody" />
          <button class="button secondary" type="button" (click)="openLink(cms.linkEmail)">
            <app-icon src="assets/icon/mail.svg" />
            {{ cms.literalButtonEmail }}
          </button>
          <button class="button" type="button" (click)="shareByWhatsApp(member)">
            <app-icon src="assets/icon/chat.svg" />
            {{ cms.literalButtonWhatsApp }}
          </button>
        </section>
      }
    </app-block-frame>
  `,
  styleUrl: '../entries/icon-buttons.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FriendPlanShareComponent {
  protected readonly cms = injectCmsModule(new FriendPlanShareCmsModel());
  protected readonly openLink = injectOpenLink();
  /** Known ahead, for a browser opens another site only straight from a tap. */
  protected readonly inviter = blockData(injectMember());

  protected shareByWhatsApp({ phoneNumber, documentId }: Member): void {
    const link = this.cms.linkWhatsApp;
    const url = link.url
      .replace('#NUMPHONE#', encodeURIComponent(phoneNumber))
      .replace('#NUMDOCUMENT#', encodeURIComponent(documentId));
    void this.openLink(link.with({ url }));
  }
}
