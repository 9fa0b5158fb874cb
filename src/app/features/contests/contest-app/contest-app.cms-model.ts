import { ContestRSSCmsModel } from '../contest-rss/contest-rss.cms-model';

export class ContestAppCmsModel extends ContestRSSCmsModel {
  email = '';
  placeHolderEmail = '';
  invalidCredential = '';
  alertTitleOK = '';
  alertMessageOK = '';
}
