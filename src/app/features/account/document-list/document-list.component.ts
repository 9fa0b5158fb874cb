import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { FoldingCardComponent } from '@app/shell/folding-card/folding-card.component';
import { DocumentManagementProvider } from '../documentation/document-management.provider';
import { MyDocumentationCmsModel } from './my-documentation.cms-model';

/** Which of the customer's documents a list shows. */
export interface DocumentKind {
  /** As the backend names them. */
  readonly name: string;
  readonly pdfCategory: string;
  headingOf(id: string): string;
}

interface DocumentItem {
  id: string;
  heading: string;
  creationDate: string;
  owner: string;
}

/** The customer's documents of one kind, each with its PDF. */
@Component({
  selector: 'app-document-list',
  imports: [BlockFrameComponent, FoldingCardComponent, ModuleBodyHtmlComponent, ModuleTitleComponent],
  templateUrl: './document-list.component.html',
  styleUrl: './document-list.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DocumentListComponent {
  readonly cms = input.required<MyDocumentationCmsModel>();
  readonly kind = input.required<DocumentKind>();

  private readonly customer = inject(CustomerViewProvider);
  private readonly documentation = inject(DocumentManagementProvider);
  private readonly viewer = inject(DocumentViewer);

  protected readonly documents = blockData(() => this.load(), {
    rereadAfter: 'changes',
    isEmpty: (items) => !items.length,
  });
  readonly isLoading = computed(() => this.documents.state() === 'loading');

  protected download({ id, owner }: DocumentItem): void {
    const cms = this.cms();
    void this.viewer.showDocument(id, owner, this.kind().pdfCategory, {
      spinner: cms.literalDownloading,
      downloadErrorTitle: cms.literalErrorTitleDownloadPdf,
      downloadErrorText: cms.literalErrorMessageDownloadPdf,
      openErrorTitle: cms.literalErrorTitleOpenPdf,
      openErrorText: cms.literalErrorMessageOpenPdf,
    });
  }

  private async load(): Promise<DocumentItem[]> {
    await this.customer.getData();
    const owner = this.customer.getDocIdWithoutDash();
    const answer = await this.documentation.getDocumentation(owner);
    const kind = this.kind();
    return answer.getDocumentsType(kind.name).map(({ id, creationDate }) => ({
      id,
      heading: kind.headingOf(id),
      creationDate: creationDate.replaceAll('/', '-'),
      owner,
    }));
  }
}
