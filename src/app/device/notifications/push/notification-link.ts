import { decode } from '@app/shell/deep-links/deeplink.provider';
import { readPhoneNumber } from '@app/shell/format/phones';
import { CmsProfile } from '@app/shell/session/line-profile';

/** What the link of a message asks for. */
interface NotificationLink {
  pageId: string;
  profile?: CmsProfile;
  /** The line that the page is about; "" for the one on screen. */
  phoneNumber: string;
  messageId: string;
}

const readProfile = (text: string): CmsProfile | undefined =>
  text && CmsProfile[Number(text)] !== undefined ? Number(text) : undefined;

/** Reads either form: "any://thing?page=myInvoices&profile=2" of push messages, "myInvoices/2" of the inbox. */
export function readNotificationLink(link: string): NotificationLink {
  const isQuery = link.includes('?page=');
  const pieces = (isQuery ? link.slice(link.indexOf('?') + 1) : link).split('&');
  const valueOf = (name: string) => {
    const mark = `${name}=`;
    const piece = pieces.find((each) => each.includes(mark)) ?? mark;
    return piece.slice(piece.indexOf(mark) + mark.length);
  };
  const [pageId, profile = valueOf('profile')] = (isQuery ? valueOf('page') : pieces[0]).split('/');
  return {
    pageId,
    profile: readProfile(profile),
    phoneNumber: readPhoneNumber(decode(valueOf('msisdn'))),
    messageId: valueOf('notificationId'),
  };
}
