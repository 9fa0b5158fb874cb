import { BucketsModel, UsageBucketModel } from '../usage-report/usage-report.model';
import { ConsumptionsCountersCmsModel } from './consumptions-counters.cms-model';
import { createCustomerConsumptionCounters } from './counters';

const listed = [
  ...['datos', 'DepostMB', 'B100MB', 'MBCesion', 'DatosIlimitados', 'BonoDatosIlimitado', 'Mundo Datos'],
  ...['Reino Unido Datos', 'defaultMB', 'defaultDM', 'voz', 'BONO_MOVIL', 'Reino Unido Voz', 'defaultMIN', 'bono'],
].map((id, order) => ({ id, order: String(order), defaultTitle: 'Llamadas', ilimitedTitle: 'Llamadas sin límite' }));

const cms = (groups = {}) =>
  new ConsumptionsCountersCmsModel().deserializeCmsData({ ModulosArray: [{ cid: 'grupos', ...groups }, ...listed] });

const bucket = (name: string, usageType: string, wzqBucketType = 'BUCKET', maxValue = 100) =>
  new UsageBucketModel({ name, usageType, wzqBucketType, bucketBalances: [{ usedValue: 1, maxValue }] });

const data = bucket('TP20GB', 'datos', 'TARIFA');
const minutes = bucket('TPMin', 'voz', 'TARIFA');
const deposit = bucket('DepostMB', 'datos');

const idsOf = (buckets: UsageBucketModel[], isMobile = true, groups = {}) =>
  createCustomerConsumptionCounters(new BucketsModel(buckets), cms(groups), isMobile).map((counter) => counter.cms.id);

describe('counters of a line', () => {
  it.each<[string, UsageBucketModel[], string[]]>([
    ['a full tariff needs no default counters', [minutes, data, deposit], ['datos', 'DepostMB', 'voz']],
    ['an empty report', [], ['defaultMB', 'defaultDM', 'defaultMIN']],
    [
      'unlimited data leaves no deposit',
      [bucket('TPSinLimite', 'datos'), minutes, deposit],
      ['DatosIlimitados', 'voz'],
    ],
    [
      'unlimited data of a modem',
      [bucket('TPBAM', 'datos'), minutes],
      ['DatosIlimitados', 'defaultMB', 'defaultDM', 'voz'],
    ],
    [
      'a mobile bonus counts twice',
      [data, minutes, deposit, bucket('BONO_MOVIL', 'voz')],
      ['datos', 'DepostMB', 'voz', 'BONO_MOVIL', 'bono'],
    ],
    [
      'a bonus without a maximum',
      [data, minutes, deposit, bucket('Bono SMS', 'sms', 'BUCKET', 0)],
      ['datos', 'DepostMB', 'voz'],
    ],
    [
      'roaming passes',
      [data, minutes, deposit, bucket('Mundo', 'datos'), bucket('Vozdia', 'voz'), bucket('Datosem', 'datos')],
      ['datos', 'DepostMB', 'Mundo Datos', 'Reino Unido Datos', 'voz', 'Reino Unido Voz'],
    ],
  ])('%s', (_what, buckets, ids) => expect(idsOf(buckets)).toEqual(ids));

  it('never counts data on a line that is not mobile', () => {
    expect(idsOf([], false)).toEqual(['defaultMIN']);
  });

  it('puts the groups where the editors want them and drops one without a place', () => {
    const groups = { orden_grupo_datos: '3', orden_grupo_llamadas: '1', orden_grupo_sms: '4' };
    expect(idsOf([data, minutes, deposit, bucket('SMS', 'sms')], true, groups)).toEqual(['voz', 'datos', 'DepostMB']);
  });

  it('says that calls have no limit, on this line only', () => {
    const module = cms();
    const titleOf = (buckets: UsageBucketModel[]) =>
      createCustomerConsumptionCounters(new BucketsModel(buckets), module, false)[0].cms.defaultTitle;
    expect(titleOf([bucket('TPSinLimite', 'voz')])).toBe('Llamadas sin límite');
    expect(titleOf([])).toBe('Llamadas');
  });
});
