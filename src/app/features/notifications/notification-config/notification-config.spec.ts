import { TestBed } from '@angular/core/testing';
import { AlertProvider } from '@app/shell/overlays/alert.provider';
import { LoginProvider } from '@app/signin/login.provider';
import { renderBlock } from '@testing/render-block';
import { NotificationsConfigComponent } from './notification-config.component';

const module = {
  listChannesShow: 'BB,AA, CC',
  literalTitleAA: 'Novedades',
  literalSubtitleAA: 'Una a la semana',
  literalMicroError: 'Ahora no',
  literalOkActivateTitle: 'Activado',
  literalErrorTitle: 'No guardado',
};
const config = [
  { id: 'AA', subscribed: false, orden: 9, parent: null },
  { id: 'BB', subscribed: true, orden: 1 },
  { id: 'CC', subscribed: true, weeklyFrequency: '3' },
];

async function show(phoneNumber: string) {
  const block = await renderBlock(NotificationsConfigComponent, {
    module,
    providers: [{ provide: LoginProvider, useValue: { getPersonalDataPhoneNumber: () => phoneNumber } }],
  });
  const switches = () => [...block.element.querySelectorAll('input')];
  const states = () => switches().map(({ checked }) => checked);
  return { ...block, switches, states };
}

describe('notification-config', () => {
  it('switches a channel, hands back what it does not show, and goes back when that fails', async () => {
    const { answer, switches, states, text, fixture, alerts } = await show('600000001');
    await answer({ config });
    expect(text()).toBe('Novedades Una a la semana');
    expect(states()).toEqual([false, true]);

    const change = async (index: number, status: number) => {
      switches()[index].click();
      await fixture.whenStable();
      let sent: unknown;
      await answer((request) => {
        sent = request.request.body;
        request.flush({}, { status, statusText: 'x' });
      });
      return sent;
    };
    await change(0, 400);
    expect(states()).toEqual([false, true]);
    expect(alerts).toEqual(['No guardado']);

    // The change that failed is no part of the next one.
    expect(await change(1, 200)).toEqual({ config: [config[0], { ...config[1], subscribed: false }, config[2]] });
    await change(0, 200);
    expect(states()).toEqual([true, false]);
    expect(alerts.at(-1)).toBe('Activado');
  });

  it('shows the channel as it was while the customer reads that its change has failed', async () => {
    const { answer, switches, states, fixture } = await show('600000001');
    await answer({ config });
    const tell = vi.spyOn(TestBed.inject(AlertProvider), 'tell').mockReturnValue(new Promise(() => {}));
    switches()[0].click();
    await fixture.whenStable();
    await answer({ error: { code: 9 } });
    expect(tell).toHaveBeenCalledOnce();
    expect(states()).toEqual([false, true]);
  });

  it('switches no channel while the change of another is under way', async () => {
    const { answer, switches, states, server, fixture } = await show('600000001');
    await answer({ config });
    switches()[0].click();
    await fixture.whenStable();
    switches()[1].click();
    await fixture.whenStable();
    expect(server.match(({ method }) => method === 'POST')).toHaveLength(1);
    expect(states()).toEqual([true, true]);
  });

  it.each([
    [500, 'Ahora no Reintentar'],
    [{}, 'Todavía no hay nada que mostrar.'],
    [{ config: [null, {}, config[0]] }, 'Novedades Una a la semana'],
  ])('after %j it shows "%s"', async (reply, shown) => {
    const { answer, text } = await show('600000001');
    await answer(reply);
    expect(text()).toBe(shown);
  });

  it('asks for nothing without a contact phone', async () => {
    const { text, server } = await show('');
    server.verify();
    expect(text()).toBe('Ahora no Reintentar');
  });
});
