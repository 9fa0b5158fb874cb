import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { CvProductModel } from '@app/customer/customer-view/cv-product.model';
import { injectLineList } from '../line-list';
import { LineListComponent } from '../line-list.component';
import { MyBroadBandCmsModel } from './my-broad-band.cms-model';

/** The customer's broadband lines. Another block may show it with texts and lines of its own. */
@Component({
  selector: 'my-broad-band',
  imports: [LineListComponent],
  template: `
    @if (list.isShown()) {
      <line-list [list]="list" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBoardBandComponent {
  readonly myBroadBandCmsModel = input(injectCmsModule(new MyBroadBandCmsModel()));
  readonly lineServices = input<readonly CvProductModel[]>();

  private readonly cms = this.myBroadBandCmsModel;

  protected readonly list = injectLineList({
    services: (customerView) => this.lineServices() ?? customerView.getAppBroadBandServices(),
    // Inside another block, the module's title is that block's.
    title: () => (this.lineServices() ? '' : this.cms().title),
    leaveTexts: () => ({ heading: this.cms().literalEndDate, beforeDate: this.cms().literalButtonEndDate }),
    row: () => ({ link: this.cms().urlMyLineCmsLink, image: this.cms().urlImagenMovil }),
  });
}
