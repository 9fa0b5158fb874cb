import { ChangeDetectionStrategy, Component, viewChild } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { DocumentationPdfCategory } from '@app/domain/documents/download-pdf.providers';
import { DocumentKind, DocumentListComponent } from '../document-list/document-list.component';
import { MyDocumentationCmsModel } from '../document-list/my-documentation.cms-model';

class MyDocumentationBulletinsCmsModel extends MyDocumentationCmsModel {
  literalBulletin = '';
}

/** What the technicians certified at each installation. */
@Component({
  selector: 'my-documentation-bulletins',
  imports: [DocumentListComponent],
  template: '<app-document-list [cms]="cms" [kind]="bulletins" />',
  host: { '[class.holds-back]': 'list()?.isLoading()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDocumentationBulletinsComponent {
  protected readonly cms = injectCmsModule(new MyDocumentationBulletinsCmsModel());
  protected readonly list = viewChild(DocumentListComponent);
  protected readonly bulletins: DocumentKind = {
    name: 'Boletin digital',
    pdfCategory: DocumentationPdfCategory.BOLETIN_DE_INSTALACION,
    headingOf: () => this.cms.literalBulletin,
  };
}
