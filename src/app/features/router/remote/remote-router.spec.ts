import { TestRequest } from '@angular/common/http/testing';
import { Type, inject, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ServiceTestModel } from '@app/domain/service-tests/service-test.model';
import { give } from '@app/shell/navigation/nav-param';
import { SampleCustomer } from '@testing/customer-view';
import { fill } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { ServiceTestStatus, judgeInternet, readMetricRule } from './diagnosis/wifi-auto-diagnosis/verdicts';
import { RouterReading } from './reading/router-reading.model';
import { RouterReadingProvider } from './reading/router-reading.provider';
import { editedNetworkParam, networkParam } from './settings/remote-network';
import { ResourceProvider } from './settings/resource.provider';
import { findPasswordFault, isValidName } from './settings/wifi-rules';
import { WifiChangeNamePassComponent } from './wifi-change-name-pass/wifi-change-name-pass.component';
import { WifiConfigurationComponent } from './wifi-configuration/wifi-configuration.component';
import { MacFilter } from './devices/mac-filter';
import { deviceParam } from './devices/remote-devices';
import { WifiDeviceComponent } from './wifi-device/wifi-device.component';
import { WifiDevicesBlockedComponent } from './wifi-devices-blocked/wifi-devices-blocked.component';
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

  it('takes no failure for the name of a network, which would be sent back with its switch', () => {
    const test = new ServiceTestModel(measured({ '0.w.enabled': '1', '0.w.ssid': 'ERROR' }), true);
    expect(new RouterReading(test).getAllWifiConfiguration()).toMatchObject([{ enabled: true, ssid: '' }]);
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

  it.each([
    ['has failed', WifiDevicesConnectedComponent, { RESULT: 'ERROR' }, 'Sin lectura Reintentar', false],
    ['names nobody', WifiDevicesBlockedComponent, { '1.w.ssid': 'Casa' }, 'Ninguno', false],
    ['names none of those blocked', WifiDevicesBlockedComponent, { '1.w.ssid': 'Casa' }, 'Sin lectura', true],
    ['has partly failed', WifiDevicesBlockedComponent, { RESULT: 'ERROR', '1.w.macFilterList': '#AA' }, 'AA', false],
    ['has partly failed', WifiListComponent, { RESULT: 'ERROR', '1.w.ssid': 'Casa' }, 'Casa', false],
    ['has measured nothing', WifiListComponent, { '1.w.ssid': 'ERROR', '1.w.enabled': 'ERROR' }, 'Sin prueba', false],
  ])('%s', async (_, component: Type<unknown>, values: Record<string, string>, shown, keepsOut) => {
    const module = {
      literalMicroError: 'Sin lectura',
      literalNoDevicesBlocked: 'Ninguno',
      literalWifiNoDiagnostic: 'Sin prueba',
    };
    const { answer, text } = await renderBlock(component, {
      module,
      customer,
      before: () => inject(RouterReadingProvider).noteKeptOut('910100100', keepsOut ? 'unknown' : []),
    });
    await answer({ serviceTest: measured(values) });
    expect(text()).toContain(shown);
  });
});

describe('blocking a device', () => {
  const module = { literalTitleOk: 'Hecho', literalTitleError: 'Sin completar', literalNoWifi: 'Sin redes' };
  const answered = { error: { code: 0 } };
  const lost = {};

  /** Taps the button, and lists the filters that were written. Each write gets its own answer. */
  async function change(
    enabled: boolean,
    filters: (string | undefined)[],
    replies: object[] = [],
    { before, says }: { before?: string; says?: 'yes' | 'no' } = {},
  ) {
    const device = { phoneNumber: '910200200', macAddress: 'A1', name: 'Tablet', enabled };
    const params = [give(deviceParam, device)];
    const block = await renderBlock(WifiDeviceComponent, { module, customer, params, says });
    if (before !== undefined) {
      void TestBed.inject(RouterReadingProvider).read(device.phoneNumber);
      await block.answer({ serviceTest: measured({ '0.w.macFilterList': before }) });
    }
    await block.tap(enabled ? 'Bloquear' : 'Desbloquear');
    const held = new Map(
      filters.map((filter, index) => [
        `${index * 2}.w.${filter === undefined ? 'ssid' : 'macFilterList'}`,
        filter ?? '',
      ]),
    );
    const written: string[] = [];
    await block.answer((request) => {
      if (request.request.method === 'POST')
        return request.flush({ serviceTest: measured({ '0.h.active': '1', ...Object.fromEntries(held) }) });
      const reply = replies[written.length] ?? answered;
      const [, line, index, list] = request.request.body.resourceCharacteristic.map(
        ({ value = '' }: { value?: string }) => value,
      );
      written.push(`${line} ${index} ${list}`);
      if (reply === answered || reply === lost) held.set(`${index}.w.macFilterList`, list);
      return reply === lost ? request.error(new ProgressEvent('error')) : request.flush(reply);
    });
    return { ...block, written };
  }

  it.each([
    [true, ['#A12', ''], 'A12#A1'],
    [true, ['#A12', undefined], 'A12#A1'],
    [true, [undefined, undefined], 'A1'],
    [false, ['#A12#A1', '#A12#A1'], 'A12'],
    [false, ['#A1', '#A1'], ''],
  ])(
    'leaves alone the device whose address begins alike (enabled: %s, filters: %j)',
    async (enabled, filters, list) => {
      const { written, alerts, text } = await change(enabled, filters);
      expect(written).toEqual([`910200200 0 ${list}`, `910200200 2 ${list}`]);
      expect(alerts.at(-1)).toBe('Hecho');
      expect(text()).toContain(enabled ? 'Desbloquear' : 'Bloquear');
    },
  );

  it.each([
    [false, { says: 'no' }, []],
    [false, { says: 'yes' }, ['910200200 0 ']],
    [true, { before: '#A12' }, ['910200200 0 A1']],
  ] as const)(
    'lets others in only after a yes to that, while the lists are missing (enabled: %s, %j)',
    async (enabled, setting, expected) => {
      const { written, alerts } = await change(enabled, [undefined], [], setting);
      expect(alerts.join()).toContain('podrían volver a entrar');
      expect(written).toEqual(expected);
    },
  );

  it.each([
    ['code', { error: { code: 1002 } }, {}],
    ['first measure', {}, { RESULT: 'ERROR' }],
  ])('neither writes nor forgets anything after a reading whose %s tells of a failure', async (_, refusal, first) => {
    const { tap, answer, alerts, server } = await change(true, ['#A12'], [{ error: { code: 5 } }]);
    const told = { '0.w.ssid': 'Casa', '0.w.macFilterList': '' };
    await tap('Bloquear');
    await answer({ serviceTest: measured({ ...first, ...told }), ...refusal });
    expect(alerts.at(-1)).toBe('Sin completar');
    await tap('Bloquear');
    server.expectOne(({ method }) => method === 'POST').flush({ serviceTest: measured({ '0.w.ssid': 'Casa' }) });
    await vi.waitFor(() => expect(alerts.at(-1)).toContain('podrían volver a entrar'));
  });

  it.each([
    ['got no answer', () => ({ status: 504, statusText: '-' })],
    ['has reached one network alone', (written: number) => (written > 1 ? { status: 409, statusText: '-' } : {})],
  ])('goes on keeping out whose block %s, though no lists tell of it', async (_, outcomeOf) => {
    const { tap, answer, alerts, text } = await change(true, [undefined], [{ error: { code: 5 } }]);
    const written: string[] = [];
    const reply = (outcome: (count: number) => object) => (request: TestRequest) => {
      if (request.request.method === 'POST')
        return request.flush({ serviceTest: measured({ '0.w.ssid': 'Casa', '1.w.ssid': 'Invitados' }) });
      request.flush(answered, outcome(written.push(request.request.body.resourceCharacteristic.at(3).value)));
    };
    await tap('Bloquear');
    await answer(reply(outcomeOf));
    expect(text()).toMatch(/ Bloquear$/);
    const device = { phoneNumber: '910200200', macAddress: 'B2', name: '', enabled: true };
    const other = TestBed.inject(MacFilter).setEnabled(device, false);
    await answer(reply(() => ({})));
    await other;
    expect(written.at(-1)).toBe('A1#B2');
    expect(alerts.join()).not.toContain('podrían volver a entrar');
  });

  it('asks each time before it lets others in, also after a yes whose block got no answer', async () => {
    const { tap, answer, alerts } = await change(true, [undefined], [{ error: { code: 5 } }], { before: '#A12' });
    for (const status of [504, 502]) {
      alerts.length = 0;
      await tap('Bloquear');
      await answer((request) =>
        request.request.method === 'POST'
          ? request.flush({ serviceTest: measured({ '0.w.ssid': 'Casa' }) })
          : request.flush({}, { status, statusText: '-' }),
      );
      expect(alerts.join()).toContain('podrían volver a entrar');
    }
  });

  it('blocks again though the router leaves out its lists once they are empty', async () => {
    const { tap, answer, text } = await change(false, ['#A1']);
    await tap('Bloquear');
    await answer((request) =>
      request.flush(request.request.method === 'POST' ? { serviceTest: measured({ '0.w.ssid': 'Casa' }) } : answered),
    );
    expect(text()).toMatch(/ Desbloquear$/);
  });

  it.each([
    ['blocked before', true, undefined, []],
    ['heard of', false, '#A1', [{ error: { code: 5 } }]],
  ])('lets in whom it has %s, though lists and answer are missing', async (_, enabled, filter, replies) => {
    const { tap, answer, text } = await change(enabled, [filter], replies);
    let told: Record<string, string> = filter ? { '0.w.macFilterList': filter } : { '0.w.ssid': 'Casa' };
    const written: unknown[] = [];
    const unblock = async (reply: (request: TestRequest) => void) => {
      await tap('Desbloquear');
      await answer((request) => {
        if (request.request.method === 'POST') return request.flush({ serviceTest: measured(told) });
        told = { '0.w.ssid': 'Casa' };
        written.push(request.request.body.resourceCharacteristic.at(3));
        reply(request);
      });
    };
    await unblock((request) => request.error(new ProgressEvent('error')));
    expect(text()).toMatch(/ Desbloquear$/);
    await unblock((request) => request.flush(answered));
    expect(text()).toMatch(/ Bloquear$/);
    expect(written).toEqual([{ name: 'MACLIST' }, { name: 'MACLIST' }]);
  });

  it('stops at a refusal, says how far it came, and may be tried again', async () => {
    const { written, alerts, text } = await change(true, ['', '', ''], [answered, { error: { code: 5 } }]);
    expect(written).toHaveLength(2);
    expect(alerts.at(-1)).toMatch(/^Sin completar .* 1 de tus 3 redes/);
    expect(text()).toMatch(/ Bloquear$/);
  });

  it('shows what the router holds after a lost answer', async () => {
    const { text, alerts } = await change(false, ['#A1'], [lost]);
    expect(alerts.at(-1)).toContain('comprueba si ya está hecho');
    expect(text()).toMatch(/ Bloquear$/);
  });

  it('has nothing to write to a router without Wi-Fi', async () => {
    const { written, alerts } = await change(true, []);
    expect([written, alerts.at(-1)]).toEqual([[], 'Sin completar Sin redes']);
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
    expect(block.alerts[0]).toMatch(/^¿Apagas esta red\?/);
    expect(sent).toEqual(['SETSSID', '910200200', '3', 'Casa', '0']);
    expect(toggle.checked).toBe(isOn);
  });

  it.each([
    [{ '1.w.ssid': 'Casa', '1.w.enabled': '1' }, /^Casa$/, { checked: true, disabled: false }],
    [{ '1.w.enabled': '1' }, /Sin su nombre .* _$/, { checked: true, disabled: true }],
    [{ '3.w.ssid': 'Invitados', '1.w.ssid': 'Casa' }, /^Vuelve atrás y elige una red\.$/, undefined],
    [{ '1.h.active': '1' }, /^Tu router no tiene ninguna red Wi-Fi\.$/, undefined],
  ])('shows to whom a link has led here only what can be meant: %j', async (told, shown, toggle) => {
    const { answer, element, text } = await renderBlock(WifiConfigurationComponent, { customer });
    await answer({ serviceTest: measured(told) });
    expect(text()).toMatch(shown);
    expect(element.querySelector('[role=switch]') ?? undefined).toEqual(toggle && expect.objectContaining(toggle));
  });

  it('shows what the router holds when the answer to its switch got lost', async () => {
    const block = await renderBlock(WifiConfigurationComponent, { customer, params: [give(networkParam, network)] });
    await block.answer({});
    block.element.querySelector<HTMLInputElement>('[role=switch]')!.click();
    await block.fixture.whenStable();
    await block.answer((request) => {
      if (request.request.method === 'PUT') request.error(new ProgressEvent('error'));
      else request.flush({ serviceTest: measured({ '1.w.enabled': '1', '3.w.ssid': 'Casa', '3.w.enabled': '0' }) });
    });
    expect(block.element.querySelector<HTMLInputElement>('[role=switch]')!.checked).toBe(false);
  });

  it('keeps a new password that waits beside a new name until it is saved itself', async () => {
    const params = [give(editedNetworkParam, signal(network))];
    const module = {
      literalChangeName: 'Nombre',
      literalChangePass: 'Clave',
      literalChangePassConfirm: 'Otra vez',
      literalButtonName: 'Renombrar',
      literalButtonPassword: 'Guardar',
    };
    const block = await renderBlock(WifiChangeNamePassComponent, { module, params });
    const typed = () =>
      [...block.element.querySelectorAll<HTMLInputElement>('input[type=password]')].map(({ value }) => value);
    await fill(block, { Nombre: 'Casa2 ', Clave: 'abcdefgh', 'Otra vez': 'abcdefgh' });
    await block.tap('Renombrar');
    await block.answer({ error: { code: 0 } });
    await block.tap('Guardar');
    await block.answer({ error: { code: 5 } });
    expect(typed()).toEqual(['abcdefgh', 'abcdefgh']);
    // The device that asks for it may be on that network.
    await block.tap('Guardar');
    await block.answer((request) => request.error(new ProgressEvent('error')));
    expect(block.alerts.at(-1)).toContain('prueba a conectarte con ellos');
    expect(typed()).toEqual(['abcdefgh', 'abcdefgh']);
    await block.tap('Guardar');
    await block.answer({ error: { code: 0 } });
    expect(typed()).toEqual(['', '']);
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
