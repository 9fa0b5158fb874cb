import { DetailedUsageRootModel } from '../detailed-usage/detailed-usage.model';
import { ExtraAmountCmsModel } from './extra-amount.cms-model';
import { createExtraAmountSections } from './extra-amount.view-model';

const cms = new ExtraAmountCmsModel().deserializeCmsData({
  literalOffBono: 'Fuera de bono',
  literalLlamadas: 'Llamadas',
  literalDatos: 'Datos',
  literalSMS: 'Mensajes',
  literalB100: 'Bonos',
  literalRoaming: 'Roaming',
  literalUkDaily: 'Reino Unido, un día',
  literalBonoVoiceUkDaily: 'Bono diario',
  literalWorld: 'Mundo',
  voiceUnit: 'min',
});

const outline = (answer: object) =>
  createExtraAmountSections(new DetailedUsageRootModel(answer), cms).map(({ title, groups }) => [
    title,
    groups.map(({ title: group, total, rows }) => `${group} ${total}: ${rows.map((row) => row.title).join(', ')}`),
  ]);

describe('extra spending', () => {
  it('lists three groups without cost for a line that spent nothing', () => {
    expect(outline({ error: { code: 1003 } })).toEqual([
      ['Fuera de bono', ['Llamadas 0: ', 'Datos 0: ', 'Mensajes 0: ']],
    ]);
  });

  it('lists out of bonus what adds up to the total there, each cost once', () => {
    const data = [
      { cost: 1, type: 'BONO ROAMING' },
      { cost: 2, type: 'Roaming' },
      { cost: 4, type: 'BONO Reino Unido', trafficType: 'DATODIA' },
    ];
    const [{ groups }] = createExtraAmountSections(new DetailedUsageRootModel({ data }), cms);
    expect(groups[1].total).toBe(3);
    expect(groups[1].rows.map(({ title, cost }) => [title, cost])).toEqual([
      ['Bonos', 1],
      ['Roaming', 2],
    ]);
  });

  it('puts each cost into its section, and leaves out a section without any', () => {
    const answer = {
      voice: [
        { cost: 2, calledNumber: '600111222', trafficType: 'vozdia', usageDate: '2024-02-02' },
        { cost: 1, calledNumber: '902123456', trafficType: 'Voz', usageDate: '2024-02-01' },
      ],
      data: [
        { cost: 1, type: 'BONO 100 MB' },
        { cost: 1.5, type: 'Bono 100 MB' },
        { cost: 0, type: 'ROAMING' },
        { cost: 0, type: 'Brivona por el mundo megas' },
      ],
    };
    expect(outline(answer)).toEqual([
      ['Fuera de bono', ['Llamadas 1: 902 123 456', 'Datos 2.5: Bonos', 'Mensajes 0: ']],
      ['Reino Unido, un día', ['Llamadas 2: Bono diario', 'Datos 0: ']],
    ]);
  });
});
