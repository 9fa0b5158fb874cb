import { EmailContactModel, TelephoneNumberModel } from '@app/customer/customer-view/contact-media.model';
import { InteractionRequestModel } from '@app/domain/interactions/interaction-request.model';
import { ContactAnswer } from '@app/domain/interactions/line-contacts';
import { getPhoneTypeByPhoneNumber } from '@app/shell/format/phones';
import { navParam } from '@app/shell/navigation/nav-param';
import { ContestRSSCmsModel } from '../contest-rss/contest-rss.cms-model';

/** What a customer has entered. */
export interface ContestEntry {
  phoneNumber: string;
  /** Empty where the form asks for none. */
  email: string;
  answer: string;
}

/** For the page that thanks for an answer: takes the form's page from beneath it. */
export const closeAnsweredFormParam = navParam<() => Promise<void>>('closeAnsweredForm');

/** An answer that is filed under the number entered, whichever line is active. */
export function contestAnswerOf({ phoneNumber, email, answer }: ContestEntry, cms: ContestRSSCmsModel): ContactAnswer {
  return {
    type: getPhoneTypeByPhoneNumber(phoneNumber),
    request: new InteractionRequestModel({
      name: 'CONTEST_ANSWER',
      telephoneNumber: [new TelephoneNumberModel({ number: phoneNumber })],
      emailContact: [new EmailContactModel({ eMailAddress: email })],
      wzqConclusion: answer,
    }),
    waitText: cms.loadingSpinnerLiteral,
    failed: { title: cms.alertTitleKO, message: cms.alertMessageKO },
  };
}
