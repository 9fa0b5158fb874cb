import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { environment } from '@env';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { SelectComponent } from '@app/shell/form/select.component';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { hosts } from '../../../../environments/hosts';
import { insuranceTypeParam } from '../device-params';
import { ContractMobileInsuranceSelectDocCmsModel } from './contract-mobile-insurance-select-doc.cms-model';

/** By the word that an offer's name holds, what the names of its files call it. The first that fits counts. */
const documentKinds = [
  ['Global', 'Global'],
  ['Pantalla', 'Pantalla'],
  ['Multimedia', 'MultimediaGlobal'],
];

const DELIVERED_BUILDS = ['PRO', 'BROWSER'];

/** The two documents of an insurance, in the language that the customer chooses. */
@Component({
  selector: 'contract-mobile-insurance-select-doc',
  imports: [CmsPillComponent, SelectComponent],
  template: `
    <section class="card stack list">
      <app-select
        label="Selecciona Idioma"
        placeholder="Selecciona idioma"
        [options]="cms.langs"
        [(value)]="language"
      />
      <div class="rows">
        @for (document of documents; track $index) {
          <module-link [cmsModuleInput]="document.link" [doClick]="document.download" />
        }
      </div>
    </section>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractMobileInsuranceSelectDocComponent {
  protected readonly cms = injectCmsModule(new ContractMobileInsuranceSelectDocCmsModel());
  private readonly insuranceType = injectPageParam(insuranceTypeParam);
  private readonly viewer = inject(DocumentViewer);
  private readonly alerts = inject(AlertProvider);

  protected readonly language = signal('castellano');
  protected readonly documents = [
    { file: 'general', title: this.cms.literal_link1 },
    { file: 'ipid', title: this.cms.literal_link2 },
  ].map(({ file, title }) => ({
    link: new CmsLinkModel().with({ title, urlCmsImage: this.cms.image.url }),
    download: () => void this.downloadPdf(file),
  }));

  private async downloadPdf(file: string): Promise<void> {
    const { cms } = this;
    const [title, message] = [cms.literalErrorDownloadPdfTitle, cms.literalErrorDownloadPdfSubtitle];
    const kind = documentKinds.find(([word]) => this.insuranceType?.name.includes(word))?.[1];
    if (!kind) return this.alerts.tell({ kind: 'error', title, message });
    const host = DELIVERED_BUILDS.includes(environment.env.endpointName) ? hosts.publicSite : hosts.testShop;
    await this.viewer.showPdf(`${host}${cms.pathBase}${file}${kind}${this.language()}.pdf`, {
      spinner: cms.literalLoading,
      downloadErrorTitle: title,
      downloadErrorText: message,
      openErrorTitle: cms.literalErrorOpenPdfTitle,
      openErrorText: cms.literalErrorOpenPdfSubtitle,
    });
  }
}
