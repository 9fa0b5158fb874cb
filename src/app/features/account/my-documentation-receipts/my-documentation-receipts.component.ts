import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { DocumentKind, DocumentListComponent } from '../document-list/document-list.component';
import { MyDocumentationCmsModel } from '../document-list/my-documentation.cms-model';

class MyDocumentationReceiptsCmsModel extends MyDocumentationCmsModel {
  /** Stands before the document's id. */
  literalID = '';
  /** The backend's name of a receipt. */
  literalType = '';
  /** The category of its PDF. */
  literalDownloadPdf = '';
}

/** The receipts of what the customer has bought. */
@Component({
  selector: 'my-documentation-receipts',
  imports: [DocumentListComponent],
  template: '<app-document-list [cms]="cms" [kind]="receipts" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDocumentationReceiptsComponent {
  protected readonly cms = injectCmsModule(new MyDocumentationReceiptsCmsModel());
  protected readonly receipts: DocumentKind = {
    name: this.cms.literalType,
    pdfCategory: this.cms.literalDownloadPdf,
    headingOf: (id) => `${this.cms.literalID} ${id}`,
  };
}
