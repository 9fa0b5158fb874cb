import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import {
  ProductOfferingRatesGetDataProvider,
  RatesQuery,
} from '@app/domain/products/rates/product-offering-rates.provider';
import {
  MultilineRateTransportModel,
  multilineRateFlow,
  packLinesOf,
} from '../multiline-rate-change/multiline-rate.model';
import { injectRateOrder } from '../rate-confirmation/order-rate';
import { permanenceWarnings } from '../rate-confirmation/permanence-warnings';
import { RateConfirmationComponent, RateInformation } from '../rate-confirmation/rate-confirmation.component';
import { promotionOf } from '../rates/rate-ids';
import { ContractMultilineRateChangeCmsModel } from './contract-multiline-rate-change.cms-model';
import { packCartOf } from './pack-cart';

/** Confirms the new rates of a landline and its two mobiles. */
@Component({
  selector: 'contract-multiline-rate-change',
  imports: [RateConfirmationComponent, StepLostComponent],
  templateUrl: '../rate-confirmation/confirmation-step.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ContractMultilineRateChangeComponent {
  private readonly document = inject(CustomerViewProvider).getDocIdWithoutDash();
  private readonly rates = inject(ProductOfferingRatesGetDataProvider);
  protected readonly cms = injectCmsModule(new ContractMultilineRateChangeCmsModel());
  protected readonly order = injectRateOrder(multilineRateFlow, this.cms);
  protected readonly change = this.order.choice && this.prepare(this.order.choice);

  private prepare(pack: MultilineRateTransportModel) {
    return {
      plan: { lines: packLinesOf(pack), price: pack.packPrice, raisedLines: pack.additionalLines },
      contents: { phoneNumber: pack.phoneNumber, cart: packCartOf(pack), login: this.document },
      warnings: blockData(() => this.getWarnings(pack)),
      information: this.informationOf(pack),
    };
  }

  private async getWarnings({ landLine, firstLine, secondLine }: MultilineRateTransportModel): Promise<string[]> {
    const query: RatesQuery = {
      landlineNumber: landLine.telephone,
      individualPublicId: this.document,
      category: 'PAT',
      commercialAction: 'infoCambioTarifa',
      promotion: [landLine, firstLine, secondLine].map((line) => promotionOf(line, line.telephone)).join(','),
    };
    const { productRates } = await this.rates.getData(query, false);
    return permanenceWarnings(productRates);
  }

  private informationOf({ landLine, firstLine, secondLine }: MultilineRateTransportModel): RateInformation {
    const { cms } = this;
    const mobiles = firstLine.idTarifaConver === secondLine.idTarifaConver ? [firstLine] : [firstLine, secondLine];
    return {
      heading: cms.informationTitle || cms.literalFeatureList,
      points: [cms.informationTextPart, cms.paragraph1],
      sheets: [
        ...mobiles.map(({ data, idTarifaConver }) => ({
          text: cms.literalMoreInfo && `${cms.literalMoreInfo}: ${data}`,
          productId: `C_${idTarifaConver}`,
        })),
        { text: cms.literalMoreInfoLandline, productId: `P_${landLine.idPaquete}` },
      ],
    };
  }
}
