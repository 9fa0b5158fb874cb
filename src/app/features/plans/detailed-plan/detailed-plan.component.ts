import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { injectCmsModule, injectPage } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { CmsPageId } from '@app/cms/cms-page-id';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { PlanDeatailProvider } from '@app/customer/plan-detail/plan-detail.provider';
import { DocumentViewer } from '@app/domain/documents/document-viewer';
import { LinePlanProvider } from '@app/domain/products/line-plan/line-plan.provider';
import { CleanHtmlPipe } from '@app/shell/format/clean-html.pipe';
import { IconComponent } from '@app/shell/icon/icon.component';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { environment } from '@env';
import { DetailedPlanCmsModel } from './detailed-plan.cms-model';

const PAGES_WITH_PLAIN_TITLES: string[] = [CmsPageId.CONTRACT_CHANGE_RATE, CmsPageId.PLAN_DETAILS_2];

/** The sheet of the plan or product that the screen before has named: what it includes, and its documents. */
@Component({
  selector: 'detailed-plan',
  imports: [
    BlockFrameComponent,
    CleanHtmlPipe,
    IconComponent,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    ModuleTitleComponent,
    StepLostComponent,
  ],
  templateUrl: './detailed-plan.component.html',
  styleUrl: './detailed-plan.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DetailedPlanComponent {
  protected readonly cms = injectCmsModule(new DetailedPlanCmsModel());
  protected readonly productId = injectPageParam(SharedNavParamKey.idProductMoreInfo);
  private readonly page = injectPage();
  private readonly plans = inject(LinePlanProvider);
  private readonly sheets = inject(PlanDeatailProvider);
  private readonly documents = inject(DocumentViewer);

  protected readonly sheet = blockData(() => this.load(), {
    isEmpty: ({ imageUrl, features, links }) => !imageUrl && !features.length && !links.length,
  });
  protected readonly titleStyle = computed(() =>
    PAGES_WITH_PLAIN_TITLES.includes(this.page.pageId()) ? 'title-divider-no-background' : undefined,
  );

  protected downloadShowPdf(address: string): void {
    const {
      literalSpinnerDownloadPdf: spinner,
      titleErrorDownloadPdf: title,
      subtitleErrorDownloadPdf: text,
    } = this.cms;
    void this.documents.showPdf(address, {
      spinner,
      downloadErrorTitle: title,
      downloadErrorText: text,
      openErrorTitle: title,
      openErrorText: text,
    });
  }

  private async load() {
    await this.plans.getData();
    const { imageP, featuresData, listLink } = await this.sheets.getData(this.productId ?? '');
    return {
      imageUrl: imageP && environment.env.urlCmsZaru + imageP,
      features: featuresData.getAllFeatures().filter(({ title, richText }) => title || richText),
      links: listLink.getAllListLink().filter(({ url }) => url),
    };
  }
}
