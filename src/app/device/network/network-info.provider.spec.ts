import { TestBed } from '@angular/core/testing';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { setEnvironment } from '@testing/environment';
import { providePublishedPlugins, usePhone } from '@testing/phone';
import { NetworkInfoProvider } from './network-info.provider';

describe('NetworkInfoProvider', () => {
  const start = async () => {
    const phone = usePhone();
    setEnvironment({ env: { browserMode: false } });
    TestBed.configureTestingModule({ providers: [providePublishedPlugins(phone)] });
    const network = TestBed.inject(NetworkInfoProvider);
    const lost = vi.fn();
    TestBed.inject(EventBus).subscribe(AppEvents.onLostNetworkConnection, lost);
    network.udpateNetworkInfo();
    network.setNativeNetworkListeners();
    // The listener is added after the plugin has loaded, so a status sent earlier would go
    // unheard.
    await vi.waitFor(() => expect(phone.hears('Network.networkStatusChange')).toBe(true));
    return { phone, network, lost };
  };

  it('tells of each loss once, also when a listener asks for the state again', async () => {
    const { phone, network, lost } = await start();
    // Asking from within the event runs the update again. Unless the new state is stored before
    // publishing, this would publish over and over.
    lost.mockImplementation(() => network.getNetworkReachabilityStatus());
    phone.network('none');
    phone.network('none');
    expect(network.getNetworkReachabilityStatus()).toBe(false);
    expect(lost).toHaveBeenCalledOnce();

    phone.network('4g');
    expect(network.getNetworkReachabilityStatus()).toBe(true);
    // Being online in between arms the event again, so this counts as a second loss.
    phone.network('none');
    expect(lost).toHaveBeenCalledTimes(2);

    network.unsubscribeNativeNetworkListeners();
    await vi.waitFor(() => expect(phone.hears('Network.networkStatusChange')).toBe(false));
  });

  it('counts a phone without a connection type as offline, without an event', async () => {
    const { phone, network, lost } = await start();
    // The browser's flag stays true here, so the type by itself makes the answer false.
    phone.tell('Network.networkStatusChange', { connected: false, connectionType: 'none' });
    expect(network.getNetworkReachabilityStatus()).toBe(false);
    expect(lost).not.toHaveBeenCalled();
  });
});
