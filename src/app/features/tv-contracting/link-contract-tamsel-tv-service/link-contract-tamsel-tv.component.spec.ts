import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { describe, expect, it, vi } from 'vitest';
import { CmsLinkType } from '@app/cms/models/cms-link.model';
import { MassiveProfileProvider } from '@app/customer/segments/massive-profile.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { SessionState } from '@app/shell/session/session-state';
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

const segmentsAre = (segments: string) => [
  { provide: MassiveProfileProvider, useValue: { getAllCustomerSegmentsOrdered: async () => segments } },
];

describe('the entry to TV contracting', () => {
  it.each<[segments: string, canContract: boolean, kinds: SampleLineKind[], shown: string, groupTv?: string]>([
    ['other,target', true, ['landline', 'tvBriv'], 'Contrata la del grupo'],
    ['target', false, ['landline', 'tv'], 'Tienes la del grupo'],
    ['target,excluded', true, ['landline'], 'Contrata la propia'],
    ['', true, ['landline', 'tv'], 'Contrata la propia'],
    ['', true, ['landline', 'tv', 'tvBriv'], 'Tienes la propia'],
    ['', false, ['landline'], ''],
    ['target', true, ['mobile'], ''],
    ['target', true, ['landline'], '', 'PendienteAlta'],
    ['target', true, ['landline', 'tvBriv'], 'Tienes la propia', 'Contratado'],
    ['', true, ['landline', 'tv'], 'Contrata la propia', 'Contratado'],
  ])('with the segments "%s", leave %s and the lines %j shows "%s" (%s)', async (...example) => {
    const [segments, canContract, kinds, shown, status] = example;
    const { answer, text } = await renderBlock(LinkContractTamselTvComponent, {
      module,
      customer: { lines: kinds.map((kind) => ({ kind, number: '910000001' })) },
      providers: segmentsAre(segments),
    });
    const productCharacteristic = [{ name: 'puedeContratar', value: String(canContract) }];
    const product = [
      { wzqProductType: 'ServicioBTV', productCharacteristic },
      { wzqProductType: 'ServicioQTV', status },
    ];
    await answer({ product, error: { code: 0 } });
    expect(text()).toBe(shown);
  });

  it('follows the link to the television as it is written, for that line, and leaves the active one to the page', async () => {
    const url = 'https://tele.example/mi-tele';
    const { answer, tap, page } = await renderBlock(LinkContractTamselTvComponent, {
      module: {
        ...module,
        cidLinkToLandingContractedTv: '1',
        Enlaces: [{ cid: '1', tipo: 'Externo', Titulo: 'Ver', url }],
      },
      customer: { lines: (['landline', 'tvBriv'] as const).map((kind) => ({ kind, number: '910000001' })) },
      providers: segmentsAre(''),
      before: () => vi.spyOn(inject(Platform), 'is').mockImplementation((name) => name === 'desktop'),
    });
    await answer({});
    await tap('Tienes la propia');
    expect(page.followLink.mock.calls.map(([link]) => [link.type, link.url, link.line.profile])).toEqual([
      [CmsLinkType.EXTERNAL, url, CmsProfile.TV_BRIV],
    ]);
    expect(TestBed.inject(SessionState).activeLine().profile).toBe(CmsProfile.LANDLINE);
  });
});
