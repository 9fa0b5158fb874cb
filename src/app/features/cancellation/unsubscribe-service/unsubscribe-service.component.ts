import { ChangeDetectionStrategy, Component, ElementRef, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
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
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { LeaveAnswers } from './leave-answers';
import { UnsubscribeServiceCmsModel } from './unsubscribe-service.cms-model';

type Step = 1 | 2;

/** The request to cancel lines, in two steps on one page: which lines, and why. */
@Component({
  selector: 'unsubscribe-service',
  imports: [
    FormDynamicOptionsComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    StepFrameComponent,
    StepLostComponent,
    TextAreaComponent,
  ],
  templateUrl: './unsubscribe-service.component.html',
  styles: `
    :host {
      outline: 0;
    }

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
  host: { class: 'stack', tabindex: '-1' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnsubscribeServiceComponent {
  protected readonly cms = injectCmsModule(new UnsubscribeServiceCmsModel());
  protected readonly change = injectChange();
  private readonly customerView = inject(CustomerViewProvider);
  private readonly interactions = inject(InteractionProvider);
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly openLink = injectOpenLink();
  private readonly close = injectClosePage();

  private readonly phoneNumberContact = this.customerView.getCustomerPersonalData().phoneNumber;
  protected readonly hasForms = Object.values(this.cms.forms).every((form: OptionForm) => form.listOptions.length);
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
  protected readonly answers = new LeaveAnswers(this.cms.forms);
  /** Lines and answers outlast a step back and a failure. */
  protected readonly step = signal<Step>(1);
  /** Set once the backend has the request, which is then never sent again. */
  private readonly requestId = signal<string | undefined>(undefined);
  protected readonly isRecorded = computed(() => this.requestId() !== undefined);
  protected readonly hasOptions = computed(() =>
    this.step() === 1 ? !!this.lines().length : !!this.answers.request(),
  );

  protected pickLines(form: OptionForm, picked: readonly OptionFormItem[]): void {
    const kept = this.lines().filter((line) => picked.includes(line) || !form.listOptions.includes(line));
    this.lines.set([...new Set([...kept, ...picked])]);
  }

  protected async progress(): Promise<void> {
    if (this.step() === 1) return this.showStep(2);
    const reason = this.answers.request();
    if (!reason) return;
    if (this.isRecorded() || (await this.sendData(reason))) await this.showEnd();
  }

  protected async canBack(): Promise<void> {
    if (this.step() === 1 || this.isRecorded()) return this.close();
    this.showStep(1);
  }

  private sendData(reason: UnsubscribeReason): Promise<boolean> {
    const numbers = this.lines().map(({ key }) => key);
    return this.change.run({
      send: async () => {
        const answer = await this.interactions.postDataUnsubscribe(numbers, this.phoneNumberContact, reason);
        if (answer.result !== 'OK') throw answer;
        return answer;
      },
      onDone: ({ error }) => this.requestId.set(error.description),
      failed: { title: this.cms.titleError, message: this.cms.msgError },
    });
  }

  /** This page goes from beneath the end page: however that one closes, it doesn't lead back here. */
  private async showEnd(): Promise<void> {
    const hasOpened = await this.openLink(
      this.cms.cmsLinkEndUnsubscribeService,
      give(SharedNavParamKey.idUnsubscribeUpdate, this.requestId() ?? ''),
      give(SharedNavParamKey.phoneNumberUnsubscribe, this.phoneNumberContact),
    );
    if (hasOpened) await this.close();
  }

  /** A step is read from its top, also after a long list of lines. */
  private showStep(step: Step): void {
    this.step.set(step);
    this.element.focus({ preventScroll: true });
    this.element.scrollIntoView?.({ block: 'start' });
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
