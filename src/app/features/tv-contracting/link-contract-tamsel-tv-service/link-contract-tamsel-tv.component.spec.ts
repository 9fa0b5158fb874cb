import { describe, expect, it } from 'vitest';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { SampleLineKind } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { LinkContractTamselTvComponent } from './link-contract-tamsel-tv.component';

const module = {
  literalContractQtv: 'Contrata la del grupo',
  literalContractBtv: 'Contrata la propia',
  literalContractedQtv: 'Tienes la del grupo',
  literalContractedBtv: 'Tienes la propia',
  jsonField: { targets: { excluded: false, target: {} } },
};

describe('the entry to TV contracting', () => {
  it.each<[segments: string, canContract: boolean, kinds: SampleLineKind[], shown: string]>([
    ['other,target', true, ['landline', 'tvBriv'], 'Contrata la del grupo'],
    ['target', false, ['landline', 'tv'], 'Tienes la del grupo'],
    ['target,excluded', true, ['landline'], 'Contrata la propia'],
    ['', true, ['landline', 'tv'], 'Contrata la propia'],
    ['', true, ['landline', 'tv', 'tvBriv'], 'Tienes la propia'],
    ['', false, ['landline'], ''],
    ['target', true, ['mobile'], ''],
  ])('with the segments "%s", leave %s and the lines %j shows "%s"', async (segments, canContract, kinds, shown) => {
    const { answer, text } = await renderBlock(LinkContractTamselTvComponent, {
      module,
      customer: { lines: kinds.map((kind) => ({ kind, number: '910000001' })) },
      providers: [
        { provide: MassiveProfileProvider, useValue: { getAllCustomerSegmentsOrdered: async () => segments } },
      ],
    });
    const productCharacteristic = [{ name: 'puedeContratar', value: String(canContract) }];
    await answer({ product: [{ wzqProductType: 'ServicioBTV', productCharacteristic }], error: { code: 0 } });
    expect(text()).toBe(shown);
  });
});
