import { ChangeDetectionStrategy, Component, inject, input, model } from '@angular/core';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { ContractCancelProductCmsModel } from './contract-cancel-product.cms-model';

/** The tick that accepts an add-on's conditions, with the withdrawal policy as a PDF. */
@Component({
  selector: 'withdrawal-tick',
  imports: [AcceptConditionsComponent],
  template: `
    <accept-conditions
      [sentence]="[cms().literalLegalConditions1, cms().cmsLinkDesistimiento, cms().literalLegalConditions2]"
      [doClick]="openLinkPoliticaDesistimiento"
      [(checked)]="checked"
    />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WithdrawalTickComponent {
  readonly cms = input.required<ContractCancelProductCmsModel>();
  readonly checked = model(false);
  private readonly viewer = inject(DocumentViewer);

  protected readonly openLinkPoliticaDesistimiento = ({ url }: CmsLinkModel): Promise<boolean> => {
    const cms = this.cms();
    return this.viewer.showPdf(url, {
      spinner: cms.literalDownloadPdf,
      downloadErrorTitle: cms.literalErrorDownloadPdfTitle,
      downloadErrorText: cms.literalErrorDownloadPdfSubtitle,
      openErrorTitle: cms.literalErrorOpenPdfTitle,
      openErrorText: cms.literalErrorOpenPdfSubtitle,
    });
  };
}
