import { ChangeDetectionStrategy, Component, computed, inject, resource, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { injectFlow } from '@app/cms/flow/flow';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { StoredContactsProvider } from '@app/customer/contacts/line-row/stored-contacts.provider';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { Choice, ChoicesComponent } from '@app/shell/form/choices.component';
import { groupInThrees } from '@app/shell/format/phones';
import { escapeHtml } from '@app/shell/format/texts';
import { StepFrameComponent } from '@app/shell/steps/step-frame.component';
import { coverageTestFlow } from '../coverage-test-flow';
import { DiagnosticTestLinesCmsModel } from './diagnostic-test-lines.cms-model';

const DEFAULT_ICON = 'assets/icon/ico_movil_black.svg';

/** Which line to test: any that uses the mobile network. */
@Component({
  selector: 'diagnostic-test-lines',
  imports: [BlockFrameComponent, ChoicesComponent, ModuleBodyHtmlComponent, StepFrameComponent],
  template: `
    <app-block-frame [data]="numbers">
      <app-step-frame
        [stepNumber]="cms.stepNumber"
        [totalSteps]="cms.totalStep"
        [stepName]="cms.literalStep"
        [buttonText]="cms.literalButtonConfirm"
        [disabled]="!chosen()"
        (next)="nextStepAdress()"
      >
        <section class="card stack">
          <module-body-html [htmlBody]="cms.htmlBody" />
          <app-choices [legend]="cms.literalStep" [html]="true" [choices]="choices()" [(value)]="chosen" />
        </section>
      </app-step-frame>
    </app-block-frame>
  `,
  styleUrl: '../coverage-test.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DiagnosticTestLinesComponent {
  protected readonly cms = injectCmsModule(new DiagnosticTestLinesCmsModel());
  private readonly customer = inject(CustomerViewProvider);
  private readonly contacts = inject(StoredContactsProvider);
  private readonly flow = injectFlow(coverageTestFlow);
  private readonly openLink = injectOpenLink();

  protected readonly chosen = signal('');
  protected readonly numbers = blockData(async () => {
    await this.customer.getData();
    return this.customer.getAllTelephoneNumbersMobileBroadBand();
  });
  /** In the order of the numbers. The list doesn't wait for them. */
  private readonly photos = resource({
    params: this.numbers.value,
    loader: ({ params: numbers }) => Promise.all(numbers.map((number) => this.photoOf(number))),
  });
  protected readonly choices = computed(() =>
    (this.numbers.value() ?? []).map((number, index): Choice => ({
      value: number,
      label: `${this.cms.literalLine} <b>${escapeHtml(groupInThrees(number.slice(0, 9)))}</b>`,
      image: this.photos.value()?.[index] || this.cms.cmsImageIconMobile.url,
      icon: DEFAULT_ICON,
    })),
  );

  protected nextStepAdress(): void {
    this.flow.begin({ diagnosticTestLine: this.chosen() });
    void this.openLink(this.cms.cmsLinkStepAddress);
  }

  private async photoOf(number: string): Promise<string> {
    const contact = await this.contacts.find(number);
    return contact && !contact.hasCmsPicture ? contact.img : '';
  }
}
