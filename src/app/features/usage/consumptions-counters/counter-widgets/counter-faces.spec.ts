import { ConsumptionCounterCmsModel } from '../consumption-counter.cms-model';
import { ConsumptionCounterViewModel } from '../consumption-counter.view-model';
import { UsageBucketModel } from '../../usage-report/usage-report.model';
import { widgetOf } from './counter-widgets';

function counter(id: string, usedValue?: number, max?: number | string, unit = 'MegaBytes', usageType = 'datos') {
  const maxValue = typeof max === 'string' ? 0 : max;
  const balance = { usedValue, maxValue, maxValueText: String(max), unit };
  const bucket = new UsageBucketModel({ usageType, bucketBalances: [balance, {}] });
  const cms = new ConsumptionCounterCmsModel().deserializeCmsData({ id, literal: 'Tienes', subtext: 'al mes' });
  return new ConsumptionCounterViewModel(bucket, cms, { megas: 1, calls: 2, sms: 3 });
}

describe('counter widgets', () => {
  it.each<[string, ConsumptionCounterViewModel, string, string]>([
    ['data below and at a GB', counter('datos', 5.44, 1024), '5,44 MB', 'Tienes 1 GB'],
    ['data above a GB', counter('datos', 1536, 2048), '1,50 GB', 'Tienes 2 GB'],
    ['an amount with too many decimals', counter('datos', 921.123456, 1024), '921,12 MB', 'Tienes 1 GB'],
    ['an amount that is a GB only when rounded', counter('datos', 1023.999, 10240), '1024 MB', 'Tienes 10 GB'],
    ['data without a limit', counter('datos', 5304.32, 'ILIMITADO'), '5,18 GB', 'Sin límite'],
    ['data of which nothing is known', counter('datos'), '- MB', 'Límite no disponible'],
    [
      'minutes of which nothing is known',
      counter('voz', undefined, undefined, 'Minutos'),
      '- Min',
      'Límite no disponible',
    ],
    ['minutes', counter('voz', 12.6, 50.5, 'Minutos'), '13 Min', 'Tienes 50,5 Min'],
    [
      'messages, which never turn into anything larger',
      counter('bono', 35, 2000, 'SMS', 'sms'),
      '35 SMS',
      'Tienes 2000 SMS',
    ],
    ['minutes of a bonus', counter('bono', 100 / 3, 200, 'Minutos', 'voz'), '33,33 Min', 'Tienes 200 Min'],
    ['minutes without a limit', counter('BONO_MOVIL', 12.6, 0, 'Minutos'), '13 Min', 'Tienes'],
  ])('%s', (_what, model, used, title) => {
    const face = widgetOf(model)!.face(model);
    expect(`${face.amount} ${face.unit}`).toBe(used);
    expect(face.title.replace('\u00a0', ' ')).toBe(title);
  });

  it('shows a bonus in red once it is used up, and how many there are', () => {
    const [usedUp, left] = [counter('B100MB', 100, 100), counter('B100MB', 99, 100)];
    expect(widgetOf(usedUp)!.face(usedUp)).toMatchObject({ color: '#FF0000', subtitle: '2 al mes' });
    expect(widgetOf(left)!.face(left).color).toBe('#242347');
  });

  it('opens the tab of the kind of usage that a bonus is for', () => {
    const tabs = ['datos', 'voz', 'sms', ''].map((type) => widgetOf(counter('bono', 1, 2, '', type))!.tab);
    expect(tabs).toEqual(['data', 'voice', 'sms', 'sms']);
  });
});
