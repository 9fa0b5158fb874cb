/** Where the brand itself is to be found. A deployment replaces this file. */
export const brandContacts = {
  /** The web page that leads to the app in every store. */
  appDownload: 'https://www.brivona.example/app',
  customerService: '1234',
};
