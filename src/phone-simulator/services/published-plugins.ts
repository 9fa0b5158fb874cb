import type { Action, Services } from '../phone';

const done: Action = () => undefined;

/** Files that the app has stored, by their address. They last as long as the page. */
const files = new Map<string, Blob>();
const DATA_FOLDER = 'file:///data/user/0/com.brivona.micliente/files/';
const filesIn = (folder: string) => [...files.keys()].filter((file) => file.startsWith(`${DATA_FOLDER}${folder}/`));

const failure = (message: string, code: string) => Object.assign(new Error(message), { code });

const openSettings: Action = (phone) => {
  phone.owner.opensSettings();
  return { status: true };
};

/** The published plugins that would reach outside the app; the others run in their web form. */
export const publishedPlugins: Services = {
  App: {
    getInfo: () => ({ name: 'Mi Brivona', id: 'com.brivona.micliente', version: '3.2.1', build: 30201 }),
    exitApp: (phone) => phone.owner.leaves(),
  },
  Device: {
    getId: () => ({ identifier: 'a41f09c2e7b35d68' }),
    getInfo: ({ memory: { platform, osVersion } }) => ({
      platform,
      operatingSystem: platform,
      osVersion,
      model: platform === 'ios' ? 'iPhone15,4' : 'X5',
      manufacturer: platform === 'ios' ? 'Apple' : 'Nebula',
      isVirtual: true,
      webViewVersion: '126.0',
    }),
  },
  Network: { getStatus: (phone) => phone.networkStatus() },
  StatusBar: { setStyle: done, setBackgroundColor: done, setOverlaysWebView: done },
  Keyboard: { setAccessoryBarVisible: done },
  NativeSettings: { openAndroid: openSettings, openIOS: openSettings },
  Filesystem: {
    mkdir: done,
    getUri: (_phone, [{ path }]) => ({ uri: `${DATA_FOLDER}${path}` }),
    stat(_phone, [{ path }]) {
      if (!filesIn(path).length) throw failure('The folder does not exist.', 'OS-PLUG-FILE-0008');
      return { type: 'directory' };
    },
    rmdir: (_phone, [{ path }]) => filesIn(path).forEach((file) => files.delete(file)),
    async writeFile(_phone, [{ path, data }]) {
      // The app writes no other files.
      files.set(path, await (await fetch(`data:application/pdf;base64,${data}`)).blob());
      return { uri: path };
    },
  },
  FileTransfer: {
    async downloadFile(_phone, [{ url, path }]) {
      // The web view's cookies stay there.
      const answer = await fetch(url, { credentials: 'omit' }).catch(() => undefined);
      if (!answer?.ok) throw failure(`HTTP ${answer?.status ?? 'unreachable'}`, 'OS-PLUG-FLTR-0010');
      files.set(path, await answer.blob());
      return { path };
    },
  },
  FileViewer: {
    async openDocumentFromLocalPath(phone, [{ path }]) {
      const file = files.get(path);
      if (!file) throw failure('The file you are trying to open does not exist.', 'OS-PLUG-FLVW-0004');
      // The viewer is another app: this one goes on as soon as it has the file.
      void phone.owner.looksAt(path.split('/').pop(), file);
    },
  },
  Share: {
    async share(phone, [{ text = '', url = '' }]) {
      if (!(await phone.owner.shares('Compartir', `${text} ${url}`.trim()))) throw new Error('Share canceled');
      return {};
    },
  },
  CapacitorBarcodeScanner: {
    async scanBarcode(phone) {
      const text = await phone.owner.scans();
      if (text === undefined) {
        throw failure('Couldn’t scan because the process was cancelled.', 'OS-PLUG-BARC-0006');
      }
      return { ScanResult: text, format: 0 };
    },
  },
  SocialSharing: {
    shareViaTwitter: (phone, [message, , url]) => phone.owner.shares('Twitter', `${message} ${url}`),
    shareViaFacebook: (phone, [message, , url]) => phone.owner.shares('Facebook', `${message} ${url}`),
    shareViaInstagram: (phone, [message]) => phone.owner.shares('Instagram', message),
    shareViaWhatsApp: (phone, [message, , url]) => phone.owner.shares('WhatsApp', `${message} ${url}`),
  },
};
