import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule, injectIsAway } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { InteractionProvider } from '@app/domain/interactions/interaction.provider';
import { injectChange } from '@app/shell/change/change';
import { withoutFirstDash } from '@app/shell/format/documents';
import { formatPhoneNumber } from '@app/shell/format/phones';
import { IconButtonComponent } from '@app/shell/icon/icon-button.component';
import { IconComponent } from '@app/shell/icon/icon.component';
import { Notice } from '@app/shell/overlays/alert-content';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { LoginProvider } from '@app/signin/login.provider';
import { DocumentManagementProvider } from '../documentation/document-management.provider';
import { ChosenFiles } from './chosen-files';
import { UploadDocumentationCmsModel } from './upload-documentation.cms-model';
import { Sender, fileToSend, headersOf, interactionOf } from './upload-requests';

const UNREADABLE = 'Está vacío o no se deja leer. Si lo tienes en la nube, descárgalo antes y elígelo otra vez.';

/** The files went with the page. Whether they have arrived, nobody knows. */
const CUT_OFF: Notice = {
  kind: 'warning',
  title: 'Envía otra vez los documentos',
  message: 'Tu sesión ha caducado mientras los enviábamos, y puede que no nos hayan llegado. Elígelos de nuevo.',
};

/** The customer sends the operator documents from their device. */
@Component({
  selector: 'upload-documentation',
  imports: [BlockFrameComponent, CmsPillComponent, IconButtonComponent, IconComponent, ModuleTitleComponent],
  templateUrl: './upload-documentation.component.html',
  styleUrl: './upload-documentation.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UploadDocumentationComponent {
  protected readonly cms = injectCmsModule(new UploadDocumentationCmsModel());
  protected readonly openLink = injectOpenLink();
  protected readonly change = injectChange({ once: true });
  private readonly customer = inject(CustomerViewProvider);
  private readonly login = inject(LoginProvider);
  private readonly documentation = inject(DocumentManagementProvider);
  private readonly interactions = inject(InteractionProvider);
  private readonly alerts = inject(AlertProvider);
  private readonly close = injectClosePage();
  private readonly isAway = injectIsAway();

  protected readonly files = new ChosenFiles(this.cms);
  /** Read at each entry: the page leads to where the e-mail address is changed. */
  protected readonly sender = blockData(() => this.readSender(), { onEntry: true });
  protected readonly textLink = this.splitInfo();
  protected readonly senderFacts = computed(() => {
    const sender = this.sender.value();
    if (!sender) return [];
    const { cms } = this;
    const facts = [
      { label: cms.literalFirstName, value: sender.data.name },
      { label: cms.literalLastName, value: sender.data.surname },
      { label: cms.literalDocumentType, value: sender.data.documentType },
      { label: cms.literalDocumentNumber, value: sender.documentNumber },
      { label: cms.literalServiceNumber, value: formatPhoneNumber(sender.serviceNumber ?? '') },
      { label: cms.literalEmail, value: sender.data.email },
    ];
    return facts.filter(({ value }) => value.trim());
  });

  protected async onFileSelected(input: HTMLInputElement): Promise<void> {
    const { cms } = this;
    const file = input.files?.[0];
    // Otherwise the same file could not be chosen again.
    input.value = '';
    const refusal = file && (await this.files.add(file));
    if (!refusal || this.isAway()) return;
    const notices = {
      format: { title: cms.literalModalTitleError, message: cms.literalModalTextErrorFormat },
      size: { title: cms.literalModalTitleError, message: cms.literalModalTextErrorSize },
      unreadable: { title: cms.literalModalTitleError, message: UNREADABLE },
    };
    await this.alerts.tell({ kind: 'error', ...notices[refusal] });
  }

  protected async sendDocumentation(sender: Sender): Promise<void> {
    const { cms } = this;
    const documents = () => this.files.all().map((file) => fileToSend(cms, sender, file));
    const isDone = await this.change.run({
      ask: {
        title: cms.literalModalTitleSend,
        message: cms.literalModalTextSend,
        yes: cms.literalButtonOkSend,
        no: cms.literalButtonNoSend,
      },
      waitText: 'Enviando tus documentos. Con poca cobertura puede tardar unos minutos.',
      send: () => this.documentation.postDocumentation(headersOf(cms, sender), documents()),
      onDone: () => this.record(sender, 'OK'),
      done: { title: cms.literalModalTitleSuccess, message: cms.literalModalTextSuccess },
      failed: () => {
        this.record(sender, 'KO');
        return { title: cms.literalModalTitleErrorUpload, message: cms.literalModalTextErrorUpload };
      },
      cutOff: CUT_OFF,
    });
    if (isDone) await this.close();
  }

  /** For the agents. Whether it arrives changes nothing for the customer. */
  private record(sender: Sender, outcome: 'OK' | 'KO'): void {
    this.interactions.postInteraction('fixed', interactionOf(this.cms, sender, outcome)).catch(() => undefined);
  }

  private async readSender(): Promise<Sender> {
    await this.customer.getData();
    const data = this.customer.getCustomerPersonalData();
    if (!data.documentId) throw new Error('the customer has no document');
    return {
      data,
      customerId: this.customer.getCustomerId(),
      documentNumber: withoutFirstDash(data.documentId),
      isCompany: this.login.getLoginType() === LoginIdType.CIF,
      serviceNumber: this.customer.getAllTelephoneNumbersLands()[0],
    };
  }

  private splitInfo(): { before: string; after: string } {
    const { literalInfo, wordToLink } = this.cms;
    const [before, ...rest] = wordToLink ? literalInfo.split(wordToLink) : [literalInfo];
    return { before, after: rest.join(wordToLink) };
  }
}
