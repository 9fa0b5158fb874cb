import { ProductSpecificationRateModel } from '@app/domain/products/rates/product-offering-rate.model';
import { ProductOfferingRateCategory } from '@app/domain/products/rates/product-offering-rates.provider';
import { RateChoice } from '@app/features/tariff-change/change-rate-refactor/destination-rate.model';
import { MultilineRateTransportModel } from '@app/features/tariff-change/multiline-rate-change/multiline-rate.model';
import { JsonRecord } from '@app/shell/json/read-json';

/** One line of a rate as the backend writes it. Its promotion, tariff and package are `id` after "o", "t" and "p". */
export const rateJson = (wzqTypeProduct: string, id: string, idTarifaConvergente = id): JsonRecord => ({
  wzqTypeProduct,
  wzqGroupName: `Grupo ${id}`,
  productSpecCharacteristic: Object.entries({
    idPromocion: `o${id}`,
    idTarifa: `t${id}`,
    idPaquete: `p${id}`,
    idTarifaConvergente,
  }).map(([name, wzqId]) => ({ name, wzqId })),
});

/** An answer with these rates, each made of its lines. */
export const ratesAnswer = (...rates: JsonRecord[][]): JsonRecord => ({
  productRates: rates.map((productSpecificationRates) => ({ productSpecificationRates })),
});

/** A choice for one of the lines of the sandbox's customer with a pack. */
export function rateChoice(category: `${ProductOfferingRateCategory}`): RateChoice {
  const [landlineNumber, firstLineNumber, additionalLineNumber] = ['910180001', '600180011', '600180012'];
  const numbers = {
    cambioCaudal: landlineNumber,
    lineaPack: firstLineNumber,
    restoLineasMoviles: additionalLineNumber,
  };
  const specification = (id: string, convergentId = id) =>
    new ProductSpecificationRateModel(rateJson('', id, convergentId));
  return {
    phoneNumber: numbers[category],
    category: category as ProductOfferingRateCategory,
    lines: [
      { kind: 'landline', values: ['Internet hasta 600 Mb', 'Llamadas a fijos'] },
      { kind: 'mobile', values: ['20 GB', '600 minutos'] },
    ],
    destination: {
      id: 'nueva',
      capacity: 'Mucho más',
      price: '38,90',
      idAditionalImage: '',
      landlineProductSpecification: specification('L', ''),
      mobileProductSpecification: specification('M'),
      aditionalMobileProductSpecification: specification('A'),
      landlineNumber,
      additionalLinesChangeRateModel: [{ phoneNumber: additionalLineNumber, data: '25 GB' }],
      data: '',
      calls: '',
    },
  };
}

const packLine = (id: string, telephone: string) => ({
  telephone,
  data: `Datos ${id}`,
  calls: `Llamadas ${id}`,
  idPromo: `o${id}`,
  idTarifa: `t${id}`,
  idPaquete: `p${id}`,
  idTarifaConver: id,
  descPromo: `Promoción ${id}`,
  descTarifa: `Tarifa ${id}`,
  descPaquete: `Paquete ${id}`,
});

/** A choice of the sandbox's customer with two mobiles on one rate. */
export const packChoice: MultilineRateTransportModel = {
  phoneNumber: '600180021',
  packPrice: 51,
  landLine: packLine('L', '910180002'),
  firstLine: packLine('F', '600180021'),
  secondLine: packLine('S', '600180022'),
  additionalLines: [],
};
