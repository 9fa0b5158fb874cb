/*
 * Adds two texts for the e-mail step to those shared by the receiver screens.
 */
import { ReceiverCmsModel } from '../recovery/receiver.cms-model';

export class VerifyEmailCmsModel extends ReceiverCmsModel {
  literalErrorEmail = '';
  literalCall = '';
}
