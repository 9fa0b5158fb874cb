import { CmsImageModel } from '@app/cms/models/cms-image.model';
import { RouterTone } from '../pieces/router-row.component';
import { AccessPoint } from './plugin/router-answers';

interface StateTexts {
  literalWifiActivated: string;
  literalWifiDeactivated: string;
  iconWifiOk: CmsImageModel;
  iconWifiKo: CmsImageModel;
}

/** How an access point is shown. One that is neither on nor off shows only its name. */
export function stateOf({ status }: AccessPoint, cms: StateTexts): { text: string; image: string; tone: RouterTone } {
  if (status === 'Up') return { text: cms.literalWifiActivated, image: cms.iconWifiOk.url, tone: 'good' };
  if (status === 'Down') return { text: cms.literalWifiDeactivated, image: cms.iconWifiKo.url, tone: 'bad' };
  return { text: '', image: '', tone: 'soft' };
}
