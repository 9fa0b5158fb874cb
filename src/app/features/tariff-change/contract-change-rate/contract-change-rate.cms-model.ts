import { RateConfirmationCmsModel } from '../rate-confirmation/rate-confirmation.cms-model';

export class ContractChangeRateCmsModel extends RateConfirmationCmsModel {
  paragraph1landLine = '';
  paragraph1lmobileline = '';
  /** What stands before the new data and the new speed, and what after each. */
  informationTextPart1 = '';
  informationTextPart2 = '';
  informationTextPart3 = '';
  informationTextPart4 = '';
  /** For a rate whose calls the catalogue doesn't tell. */
  literalUnlimitedCalls = '';
  /** To leave this speed costs a penalty when the TV has one of `cineProductIds`, which stand between commas. */
  penaltyMaxOriginVelocity = '';
  cineProductIds = '';
  literalTvPenalty = '';
  titleModalWarnings = '';
  buttonCancelModalWarnings = '';
  buttonContinueModalWarnings = '';
}
