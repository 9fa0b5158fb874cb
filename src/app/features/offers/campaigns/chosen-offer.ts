import { injectPageParam } from '@app/cms/navigation/page-param';
import { GivenParam, give, navParam } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';

/** An offer, and the line that it was made to, which need not be the active one. */
export interface ChosenOffer {
  readonly codCampaign: string;
  readonly phoneNumber: string;
}

const campaignParam = navParam<string>(SharedNavParamKey.idProductMoreInfo);
const lineParam = navParam<string>(SharedNavParamKey.msisdn);

export const giveOffer = ({ codCampaign, phoneNumber }: ChosenOffer): GivenParam[] => [
  give(campaignParam, codCampaign),
  give(lineParam, phoneNumber),
];

/** The offer that the page was opened for; none after a reload. */
export function injectChosenOffer(): ChosenOffer | undefined {
  const codCampaign = injectPageParam(campaignParam);
  const phoneNumber = injectPageParam(lineParam);
  return codCampaign && phoneNumber ? { codCampaign, phoneNumber } : undefined;
}
