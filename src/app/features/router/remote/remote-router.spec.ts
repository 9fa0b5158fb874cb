import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ServiceTestModel } from '@app/domain/service-tests/service-test.model';
import { give } from '@app/shell/navigation/nav-param';
import { SampleCustomer } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { ServiceTestStatus, judgeInternet, readMetricRule } from './diagnosis/wifi-auto-diagnosis/verdicts';
import { RouterReading } from './reading/router-reading.model';
import { RouterReadingProvider } from './reading/router-reading.provider';
import { editedNetworkParam, networkParam } from './settings/remote-network';
import { ResourceProvider } from './settings/resource.provider';
import { findPasswordFault, isValidName } from './settings/wifi-rules';
import { WifiChangeNamePassComponent } from './wifi-change-name-pass/wifi-change-name-pass.component';
import { WifiConfigurationComponent } from './wifi-configuration/wifi-configuration.component';
import { WifiDevicesConnectedComponent } from './wifi-devices-connected/wifi-devices-connected.component';
import { WifiListComponent } from './wifi-list/wifi-list.component';

const customer: SampleCustomer = { lines: [{ kind: 'landline', number: '910100100' }] };
const measured = (values: Record<string, string>) => ({
  testMeasure: Object.entries(values).map(([metricName, value]) => ({ metricName, value })),
});
const readingOf = (values: Record<string, string>) => new RouterReading(new ServiceTestModel(measured(values)));

describe('the reading of a router', () => {
  it("keeps the router's own indexes, and names each blocked device once", () => {
    const reading = readingOf({
      '10.w.ssid': 'Invitados',
      '10.w.macFilterList': '#AA#BB',
      '2.w.ssid': 'Casa',
      '2.w.macFilterList': '#AA',
      'x.w.ssid': 'Nada',
      '0.h.macAddress': 'AA',
      '0.h.hostName': 'Tablet',
    });
    expect(reading.getAllWifiConfiguration().map(({ index }) => index)).toEqual(['2', '10']);
    expect(reading.getDevicesBlocked().map(({ hostName, macAddress }) => hostName || macAddress)).toEqual([
      'Tablet',
      'BB',
    ]);
  });

  it.each([
    ['5', '50', false],
    ['4', '50', true],
    ['1', '0', false],
    ['0', '0', true],
  ])('judges a port with %s errors in %s bytes', (errors, bytes, isSound) => {
    expect(readingOf({ '0.l.ethRxErrors': errors, '0.l.ethBytesRx': bytes }).arePortsSound).toBe(isSound);
  });

  it.each([
    [['MAYOR#600'], ServiceTestStatus.OK],
    [['MENOR#600', 'mayor#600'], ServiceTestStatus.KO],
    [['MAYORIGUAL#1000', 'IGUAL#1000.0'], ServiceTestStatus.MEDIUM],
    [[], ServiceTestStatus.SINDEFINIR],
  ])('judges a speed of 1000 by the rules %j', (texts, status) => {
    const rules = texts.map((rule) => readMetricRule({ metricName: ' SPEED ', rule }));
    expect(judgeInternet(new ServiceTestModel(measured({ SPEED: '1000' })), rules)).toBe(status);
  });

  it('is shared by those who ask at once, but not across a change', async () => {
    const { server, answer } = await renderBlock(WifiListComponent, { customer });
    const readings = TestBed.inject(RouterReadingProvider);
    void readings.read('910100100');
    expect(server.match(() => true)).toHaveLength(1);
    const reboot = TestBed.inject(ResourceProvider).reboot('910100100');
    await answer({ error: { code: 0 } });
    await reboot;
    void readings.read('910100100');
    expect(server.match(() => true)).toHaveLength(1);
  });

  it('is not "no devices" when the test has failed', async () => {
    const module = { literalMicroError: 'Sin lectura', literalNoDevicesConnected: 'Ninguno' };
    const { answer, text } = await renderBlock(WifiDevicesConnectedComponent, { module, customer });
    await answer({ serviceTest: measured({ RESULT: 'ERROR' }) });
    expect(text()).toContain('Sin lectura');
  });
});

describe('changing a network from anywhere', () => {
  const network = { phoneNumber: '910200200', index: '3', ssid: 'Casa', password: '', enabled: true, beaconType: '' };

  it.each([
    ['Casa-24_ÁÑ', true],
    ['Casa_2.4', false],
    ['Casa 24', false],
    ['Casa😀', false],
    ['Casa☀', false],
  ])('checks the name %s', (name, isValid) => expect(isValidName(name)).toBe(isValid));

  it.each([
    ['abc*$@#1', undefined],
    ['abcdefñ', 'length'],
    ['a'.repeat(64), 'length'],
    ['abcdefgñ', 'characters'],
    ['abcdefgh', 'confirmation'],
  ])('checks the password %s', (password, fault) => expect(findPasswordFault(password, 'abc*$@#1')).toBe(fault));

  it.each([
    [{ error: { code: 0 } }, false],
    [{ error: { code: 200 } }, true],
    [{ error: { message: 'KO' } }, true],
    [{}, true],
  ])('switches it on the line that it was read on; after %j the switch tells the truth', async (reply, isOn) => {
    const block = await renderBlock(WifiConfigurationComponent, { customer, params: [give(networkParam, network)] });
    await block.answer({});
    const toggle = block.element.querySelector<HTMLInputElement>('[role=switch]')!;
    toggle.click();
    await block.fixture.whenStable();
    const sent: string[] = [];
    await block.answer((request) => {
      sent.push(...request.request.body.resourceCharacteristic.map(({ value }: { value: string }) => value));
      request.flush(reply);
    });
    expect(sent).toEqual(['SETSSID', '910200200', '3', 'Casa', '0']);
    expect(toggle.checked).toBe(isOn);
  });

  it('never sends a password by the button of the name', async () => {
    const module = { literalButtonName: 'Nombre', literalTitleInsertData: 'Nada nuevo' };
    const params = [give(editedNetworkParam, signal(network))];
    const { element, tap, alerts, server } = await renderBlock(WifiChangeNamePassComponent, { module, params });
    Object.assign(element.querySelector('[type=password]')!, { value: 'abcdefgh' }).dispatchEvent(new Event('input'));
    await tap('Nombre');
    expect(alerts).toEqual(['Nada nuevo']);
    server.verify();
  });
});
