/*
 * Runs a table of links in both forms through the reader and compares the whole result, so a part
 * that is absent must come out as "", or as undefined for the profile.
 */
import { CmsProfile } from '@app/shell/session/line-profile';
import { readNotificationLink } from './notification-link';

describe('link of a message', () => {
  // A profile after the slash wins over the parameter, so "myInvoices/1" with "profile=2" gives
  // MOBILE. An empty one wins too: "myInvoices/&profile=1" gives none.
  it.each([
    [
      '?page=myInvoices&profile=2&msisdn=910000001&notificationId=17',
      'myInvoices',
      CmsProfile.LANDLINE,
      '910000001',
      '17',
    ],
    ['?page=mainSim&msisdn=%2B34600100102&notificationId=17', 'mainSim', undefined, '600100102', '17'],
    ['brivona://app?page=myInvoices&profile=&notificationId=17', 'myInvoices', undefined, '', '17'],
    ['?page=profileSettings&profile=1&notificationId=3', 'profileSettings', CmsProfile.MOBILE, '', '3'],
    ['?page=myInvoices/1&profile=2', 'myInvoices', CmsProfile.MOBILE, '', ''],
    ['myInvoices', 'myInvoices', undefined, '', ''],
    ['myInvoices/0', 'myInvoices', CmsProfile.DEFAULT, '', ''],
    ['myInvoices/&profile=1', 'myInvoices', undefined, '', ''],
    ['myInvoices/mobile/2&msisdn=600000001', 'myInvoices', undefined, '600000001', ''],
    ['', '', undefined, '', ''],
  ])('reads %j', (link, pageId, profile, phoneNumber, messageId) => {
    expect(readNotificationLink(link)).toEqual({ pageId, profile, phoneNumber, messageId });
  });
});
