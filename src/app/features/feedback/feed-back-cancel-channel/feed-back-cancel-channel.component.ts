import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { FormOptionComponent, NO_SELECTION } from '@app/cms/option-form/form-option.component';
import { readOptionForm } from '@app/cms/option-form/option-form';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { injectChange } from '@app/shell/change/change';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { FeedBackCancelChannelCmsModel } from './feed-back-cancel-channel.cms-model';

const ID_CHANNEL_DEFAULT = '3237';

/** Asks why the customer has cancelled a TV channel, and thanks them whatever becomes of the post. */
@Component({
  selector: 'feed-back-cancel-channel',
  imports: [FormOptionComponent, ModuleBodyHtmlComponent, ResultPanelComponent, StepLostComponent],
  template: `
    @if (!form.listOptions.length) {
      <app-step-lost [text]="cms.literalError || 'Lo sentimos no podemos cargar la página'" />
    } @else if (isSent()) {
      <app-result-panel kind="success" [image]="cms.urlCancel">
        <module-body-html [htmlBody]="cms.literalParagraphEnd" />
        <button slot="actions" class="button" type="button" (click)="close()">{{ cms.literalBtnClose }}</button>
      </app-result-panel>
    } @else {
      <section class="card stack">
        <module-body-html [htmlBody]="cms.literalParagraphInit" />
        <form-option [dateForm]="form" [cms]="cms" [(selected)]="selection" />
        @if (cms.literalWarning) {
          <div class="note soft">
            <img [src]="cms.urlIconInfo" alt="" />
            <module-body-html [htmlBody]="cms.literalWarning" />
          </div>
        }
        <button
          class="button"
          type="button"
          [disabled]="!selection().options.length || change.locked()"
          (click)="sendDate()"
        >
          {{ cms.literalBtnSend }}
        </button>
        <button class="button secondary" type="button" (click)="close()">{{ cms.literalBtnNotSend }}</button>
      </section>
    }
  `,
  styles: `
    .note {
      display: flex;
      align-items: flex-start;
      gap: var(--space-s);
      font-size: var(--text-s);
    }

    img {
      width: 20px;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FeedBackCancelChannelComponent {
  protected readonly cms = injectCmsModule(new FeedBackCancelChannelCmsModel());
  private readonly channelId = injectPageParam(SharedNavParamKey.idChannelCancel) || ID_CHANNEL_DEFAULT;
  protected readonly form = readOptionForm(this.cms.jsonField, this.channelId);
  protected readonly selection = signal(NO_SELECTION);
  protected readonly isSent = signal(false);
  protected readonly change = injectChange({ once: true });
  protected readonly close = injectClosePage();
  private readonly interactions = inject(InteractionProvider);
  private readonly bus = inject(EventBus);

  protected sendDate(): void {
    const { options, dateTextArea } = this.selection();
    const reason = options.map(({ key }) => key).join();
    void this.change.run({
      send: async () => {
        await this.interactions.postDataFeedBackCancelChannel(reason, dateTextArea).catch(() => undefined);
      },
      onDone: () => {
        this.isSent.set(true);
        this.bus.publish(AppEvents.changeTitleModal, this.cms.titleEnd);
      },
    });
  }
}
