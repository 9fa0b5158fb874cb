import { ConsumptionType } from '@app/shell/navigation/shared-nav-params';
import { BucketName, DefaultCounterId } from '../../usage-report/bucket-name';
import { ConsumptionCounterViewModel } from '../consumption-counter.view-model';
import * as faces from './counter-faces';
import { CounterFace } from './usage-circle.component';

/** How a counter looks, and the tab of the consumption page that a tap on it opens. */
interface CounterWidget {
  face: (counter: ConsumptionCounterViewModel) => CounterFace;
  tab: ConsumptionType;
}

const { data, voice, sms } = ConsumptionType;
const megasCounter: CounterWidget = { face: faces.dataFace, tab: data };
const voiceCounter: CounterWidget = { face: faces.voiceFace, tab: voice };
const unlimitedMegasCounter: CounterWidget = { face: faces.unlimitedDataFace, tab: data };

const widgets: Partial<Record<string, CounterWidget>> = {
  [BucketName.DATOS]: megasCounter,
  [BucketName.DEPOSTMB]: megasCounter,
  [BucketName.CESION]: megasCounter,
  [BucketName.BONO_ALWAYS_CONNECTED]: megasCounter,
  [BucketName.WORLD_DATA]: megasCounter,
  [BucketName.UK_DATA]: megasCounter,
  [BucketName.B100MB]: { face: faces.bonus100Face, tab: data },
  [BucketName.DATOS_ILIMITADOS]: unlimitedMegasCounter,
  [BucketName.BONO_DATOS_ILIMTADO]: unlimitedMegasCounter,
  [DefaultCounterId.DEFAULTMB]: { face: faces.defaultDataFace, tab: data },
  [BucketName.VOZ]: voiceCounter,
  [BucketName.WORLD_VOICE]: voiceCounter,
  [BucketName.UK_VOICE]: voiceCounter,
  [BucketName.BONO_MOVIL]: { face: faces.bonusMobileFace, tab: voice },
  [BucketName.BONO_VOZ_ILIMITADO]: { face: faces.unlimitedVoiceFace, tab: voice },
  [DefaultCounterId.DEFAULTMIN]: { face: faces.defaultVoiceFace, tab: voice },
  [BucketName.SMS]: { face: faces.smsFace, tab: sms },
};

const bonusTabs: Partial<Record<string, ConsumptionType>> = { [BucketName.DATOS]: data, [BucketName.VOZ]: voice };

/** The widget of a counter; none for an id that the app doesn't know. */
export function widgetOf({ cms, bbCounter }: ConsumptionCounterViewModel): CounterWidget | undefined {
  return cms.id === BucketName.BONO
    ? { face: faces.bonusFace, tab: bonusTabs[bbCounter?.usageType ?? ''] ?? sms }
    : widgets[cms.id];
}
