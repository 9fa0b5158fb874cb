/** Under which names the stores list the app, and where their pages are. A deployment replaces this file. */
export const appStores = {
  packageId: 'com.brivona.micliente',
  appGalleryId: '100000001',
  appStoreId: '1000000001',
  googlePlay: 'https://play.google.com',
  appGallery: 'https://appgallery.huawei.com',
  appStore: 'https://apps.apple.com',
};
