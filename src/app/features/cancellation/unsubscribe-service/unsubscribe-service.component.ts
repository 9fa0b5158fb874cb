import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { injectFlow } from '@app/cms/flow/flow';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { FormDynamicOptionsComponent } from '@app/cms/option-form/form-dynamic-options.component';
import { OptionForm, OptionFormItem } from '@app/cms/option-form/option-form';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { UnsubscribeReason } from '@app/domain/interactions/interaction-request.model';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { injectChange } from '@app/shell/change/change';
import { TextAreaComponent } from '@app/shell/form/text-area.component';
import { groupInThrees } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { ResultPanelComponent } from '@app/shell/result/result-panel.component';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { LeaveAnswers, leaveFlow, leaveReasonParam } from './leave-answers';
import { UnsubscribeServiceCmsModel } from './unsubscribe-service.cms-model';

/**
 * The request to cancel lines, in two steps: which lines, and why. Editors have one module for both. The second step
 * opens its page once more, so that every way back leads to the lines.
 */
@Component({
  selector: 'unsubscribe-service',
  imports: [
    FormDynamicOptionsComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    ResultPanelComponent,
    StepFrameComponent,
    StepLostComponent,
    TextAreaComponent,
  ],
  templateUrl: './unsubscribe-service.component.html',
  styles: `
    module-title {
      display: block;
      margin-bottom: var(--space-xs);
    }

    fieldset {
      --choice-image-size: 24px;

      min-width: 0;
      gap: var(--space-l);
      margin: 0;
      border: 0;
    }
  `,
  host: { class: 'stack' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnsubscribeServiceComponent {
  protected readonly cms = injectCmsModule(new UnsubscribeServiceCmsModel());
  protected readonly change = injectChange({ once: true });
  private readonly customerView = inject(CustomerViewProvider);
  private readonly interactions = inject(InteractionProvider);
  private readonly navigation = inject(NavigationProvider);
  private readonly page = injectPage();
  private readonly openLink = injectOpenLink();
  protected readonly close = injectClosePage();
  private readonly flow = injectFlow(leaveFlow);

  private readonly phoneNumberContact = this.customerView.getCustomerPersonalData().phoneNumber;
  protected readonly hasReasons = this.cms.forms.reasons.listOptions.length > 0;
  protected readonly lineForms = [
    this.formOf(
      this.customerView.getAllTelephoneNumbersLands(),
      this.cms.literalLandLineService,
      this.cms.urlIconLandLine,
    ),
    this.formOf(
      this.customerView.getAllTelephoneNumbersMobiles(),
      this.cms.literalMobileService,
      this.cms.urlIconMobile,
    ),
  ].filter((form) => form.listOptions.length);

  /** In the order in which they were picked. */
  private readonly lines = signal<readonly OptionFormItem[]>([]);
  protected readonly linesByForm = computed(() =>
    this.lineForms.map(({ listOptions }) => listOptions.filter((line) => this.lines().includes(line))),
  );
  /** Only on the second step. */
  private readonly request = injectPageParam(leaveReasonParam) ? this.flow.record() : undefined;
  protected readonly isFirst = !this.request;
  protected readonly answers = this.request?.answers ?? new LeaveAnswers(this.cms.forms);
  /** Set once the backend has the request, which is then never sent again. */
  private readonly requestId = signal<string | undefined>(undefined);
  protected readonly isRecorded = computed(() => this.requestId() !== undefined);
  protected readonly hasOptions = computed(() => (this.isFirst ? !!this.lines().length : !!this.answers.request()));

  protected pickLines(form: OptionForm, picked: readonly OptionFormItem[]): void {
    const kept = this.lines().filter((line) => picked.includes(line) || !form.listOptions.includes(line));
    this.lines.set([...new Set([...kept, ...picked])]);
  }

  protected async progress(): Promise<void> {
    if (!this.request) return this.askReason();
    const reason = this.answers.request();
    if (!reason || !(await this.sendData(this.request.lines, reason))) return;
    // No way back leads to lines that wait to be sent.
    await this.flow.finish({ keepThisPage: true });
    await this.showEnd();
  }

  private async askReason(): Promise<void> {
    const { page, navigation, answers } = this;
    this.flow.begin({ lines: this.lines().map(({ key }) => key), answers });
    await navigation.openAgain(page.cmsPage(), page.pageId(), page.stack, give(leaveReasonParam, true));
  }

  private sendData(lines: readonly string[], reason: UnsubscribeReason): Promise<boolean> {
    return this.change.run({
      send: async () => {
        const answer = await this.interactions.postDataUnsubscribe(lines, this.phoneNumberContact, reason);
        if (answer.result !== 'OK') throw answer;
        return answer;
      },
      onDone: ({ error }) => this.requestId.set(error.description),
      failed: { title: this.cms.titleError, message: this.cms.msgError },
    });
  }

  /** This page goes from beneath the end page: however that one closes, it doesn't lead back here. */
  protected async showEnd(): Promise<void> {
    const hasOpened = await this.openLink(
      this.cms.cmsLinkEndUnsubscribeService,
      give(SharedNavParamKey.idUnsubscribeUpdate, this.requestId() ?? ''),
      give(SharedNavParamKey.phoneNumberUnsubscribe, this.phoneNumberContact),
    );
    if (hasOpened) await this.close();
  }

  private formOf(numbers: string[], titleForm: string, urlIcon: string): OptionForm {
    const listOptions = numbers.map((key) => ({
      key,
      value: `${this.cms.literalLine} <b>${escapeHtml(groupInThrees(key))}</b>`,
      urlIcon,
    }));
    return { optionForm: 'check', titleForm, listOptions };
  }
}
