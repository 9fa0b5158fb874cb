import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { injectLineList } from '../line-list';
import { LineListComponent } from '../line-list.component';
import { MyTvServicesCmsModel } from './my-tv-services.cms-model';

/** The customer's televisions, the group's first. Another block may show it with texts and lines of its own. */
@Component({
  selector: 'my-tv-services',
  imports: [LineListComponent],
  template: `
    @if (list.isShown()) {
      <line-list [list]="list" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyTvServicesComponent {
  readonly myTvServicesCmsModel = input(injectCmsModule(new MyTvServicesCmsModel()));
  readonly lineServices = input<readonly CvProductModel[]>();

  private readonly cms = this.myTvServicesCmsModel;

  protected readonly list = injectLineList({
    services: (customerView) =>
      this.lineServices() ?? [...customerView.getAppTvServices(), ...customerView.getAppTvServicesBriv()],
    // Inside another block, the module's title is that block's.
    title: () => (this.lineServices() ? '' : this.cms().title),
    row: (service) => {
      const cms = this.cms();
      const isTamselTv = service.name === cms.idServicioTamsetTv;
      const link = new CmsLinkModel().copyLink(cms.myLineCmsLink);
      link.eventAnalytic.label = link.eventAnalytic.label.replace('$1', isTamselTv ? 'Q' : 'B');
      return {
        link,
        image: cms.imagenTV,
        name: cms.literalTitleTv,
        offer: { link: isTamselTv ? cms.mylinkTvContrataQTV : cms.mylinkTvContrata, moreInfo: cms.literalMoreInfo },
      };
    },
  });
}
