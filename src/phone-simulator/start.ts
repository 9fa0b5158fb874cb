import './tag-managers';
import { pretendToBeWebView, cutRequestsWhenOffline, createPlatformClient, offerPublishedPlugins } from './page';
import { showPanel } from './panel';
import { Person } from './person';
import { Phone } from './phone';
import { receiveSms } from './receive-sms';
import { routerPlugin, throughSandbox } from './router/router-plugin';
import { brandServices } from './services/brand-services';
import { publishedPlugins } from './services/published-plugins';

declare global {
  interface Window {
    phone?: Phone;
    /** Called with the phone before the app starts: a test sets its answers here. */
    preparePhone?: (phone: Phone) => void;
  }
}

function startPhone(onDesk: boolean): void {
  const phone = new Phone({ ...brandServices, ...publishedPlugins, ...routerPlugin(throughSandbox) });
  pretendToBeWebView(phone);
  cutRequestsWhenOffline(phone);
  offerPublishedPlugins(phone);
  window.brivonaNative = phone;
  window.brivonaPlatform = createPlatformClient(phone);
  window.phone = phone;
  // The app may empty the web view's store; the phone itself forgets nothing.
  addEventListener('pagehide', () => phone.remember({}));

  if (onDesk || !navigator.webdriver) {
    phone.owner = new Person(phone);
    receiveSms(phone);
  }
  if (onDesk) showPanel(phone, parent.document);
  window.preparePhone?.(phone);
}

const isPage = location.protocol.startsWith('http') && window.top === window;
const onDesk = window.name === 'phone' && parent !== window;

if (onDesk) startPhone(true);
else if (isPage && innerWidth >= 700 && !navigator.webdriver) {
  location.replace(new URL(`desk.html${location.search}${location.hash}`, document.baseURI));
} else if (isPage) startPhone(false);
