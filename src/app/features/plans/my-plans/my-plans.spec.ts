import { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { Analytics } from '@app/shell/analytics/analytics';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { productJson, useCatalogue } from '@testing/catalogue';
import { SampleCustomer, SampleLine, customerViewJson } from '@testing/customer-view';
import { renderBlock } from '@testing/render-block';
import { MyPlansComponent } from './my-plans.component';

const BONUS = 'BONO_100MB_ELASTICO';
const module = {
  Enlaces: [{ cid: '1', tipo: 'Interno', url: '/planDetails.json' }],
  idCmsLinkPlanDetail: '1',
  arrayProductsToHideBono100: 'C_8,C_9',
  literalActivado: 'Sí',
  literalDesactivado: 'No',
  literalConfirmActivateTitle: '¿Seguro?',
  literalActivated: 'Activado',
  literalDesactivated: 'Desactivado',
  literalTitleError: 'Error',
};
const mobile = (...more: string[]): SampleLine => ({
  kind: 'mobile',
  number: '600000001',
  components: ['C_10', ...more],
});

const landline: SampleLine = { kind: 'landline', number: '910000001', components: ['C_11'] };

async function render(
  line: SampleLine,
  services: object = { services: [] },
  says: 'yes' | 'no' = 'yes',
  customer: SampleCustomer = { lines: [line] },
) {
  const block = await renderBlock(MyPlansComponent, {
    module,
    says,
    customer,
    before: () =>
      useCatalogue([
        productJson('C_10', 'Vuela', { UMBRALDATOS: '10 GB', UMBRALLLAMADAS: '100 min' }),
        productJson('C_11', '', { UMBRALLLAMADAS: 'A fijos' }),
        productJson('C_1864', 'Bono'),
      ]),
  });
  await block.answer((request) => request.flush(request.request.url.includes('multipleServices') ? services : {}));
  const control = () => block.element.querySelector<HTMLInputElement>('[role=switch]');
  /** Turns the switch, and tells the states that were sent. */
  async function turn(reply: object): Promise<string[]> {
    const sent: string[] = [];
    control()?.click();
    block.fixture.detectChanges();
    await block.answer((request: TestRequest) => {
      sent.push(request.request.body.state);
      request.flush(reply);
    });
    return sent;
  }
  return { ...block, control, turn };
}

describe('the plan card', () => {
  it.each<[string, SampleLine, string]>([
    ['a mobile', mobile(), 'Vuela 10 GB. 100 min.'],
    ['a mobile with the bonus', mobile('C_1864'), 'Vuela 10 GB. 100 min. Bono No'],
    ['a mobile whose product rules the bonus out', mobile('C_1864', 'C_9'), 'Vuela 10 GB. 100 min.'],
    ['a landline', { kind: 'landline', number: '910000001', components: ['C_11', 'C_1864'] }, 'Paquete 1 A fijos.'],
    ['a broadband line', { ...mobile(), kind: 'broadband' }, 'Vuela 10 GB. 100 min.'],
    ['a TV', { ...mobile(), kind: 'tv' }, ''],
  ])('of %s', async (_case, line, expected) => {
    expect((await render(line)).text()).toBe(expected);
  });

  it.each<[string, SampleLine[], boolean]>([
    ['a mobile alone', [mobile()], true],
    ['a mobile that shares it with a landline', [mobile(), landline], false],
    ['the landline, whose plan is the package', [landline, mobile()], true],
  ])('shows the price of a package as that of its plan only for %s', async (_case, lines, isShown) => {
    const products = JSON.stringify(customerViewJson({ lines })['customer'].product)
      .replaceAll('"P_2"', '"P_1"')
      .replace('"id":"T_1"', '"id":"T_1","productPrice":{"price":{"taxIncludedAmount":65}}');
    const customer = { lines, customer: { product: JSON.parse(products) } };
    const { text } = await render(lines[0], {}, 'yes', customer);
    expect(text().includes('65,00 €')).toBe(isShown);
  });

  it.each([
    [{ title: 'Fijo total' }, 'Fijo total'],
    [404, ''],
  ])('opens the sheet of a landline’s package and calls when the look-up gives %j', async (reply, title) => {
    const { tap, answer } = await render(landline);
    await tap('Paquete 1');
    await answer(reply);
    const navigation = TestBed.inject(NavigationProvider);
    expect(navigation.readSharedNavParams('id')).toBe('P_801C_11');
    expect(navigation.readSharedNavParams('customTitleFromMicro') ?? '').toBe(title);
  });

  it.each([
    ['done', { error: { code: 0 } }, true],
    [
      'done though something else failed',
      { error: { code: 9, details: [{ code: 0, description: `${BONUS}: ok` }] } },
      true,
    ],
    ['refused', { error: { code: 9, details: [{ code: 0, description: 'OTRO' }] } }, false],
  ])('asks before it switches the bonus on, which is %s', async (_case, reply, isOn) => {
    const { turn, control, alerts } = await render(mobile('C_1864'));
    expect(await turn(reply)).toEqual(['Alta']);
    expect(alerts).toEqual(['¿Seguro?', isOn ? 'Activado' : 'Error']);
    expect(control()?.checked).toBe(isOn);
    expect(TestBed.inject(Analytics).sendEventTrack).toHaveBeenCalledTimes(isOn ? 1 : 0);
  });

  it('sends nothing and turns back when the customer says no', async () => {
    const { turn, control } = await render(mobile('C_1864'), {}, 'no');
    expect(await turn({})).toEqual([]);
    expect(control()?.checked).toBe(false);
  });

  it('switches off without a question', async () => {
    const { turn, alerts, text } = await render(mobile('C_1864'), { services: [{ name: BONUS }] });
    expect(await turn({})).toEqual(['Baja']);
    expect(alerts).toEqual(['Desactivado']);
    expect(text()).toMatch(/Bono No$/);
  });

  it('does not call the bonus off when its state could not be read', async () => {
    const { control, text } = await render(mobile('C_1864'), { error: { code: 3 } });
    expect(control()?.disabled).toBe(true);
    expect(text()).toMatch(/Bono$/);
  });

  it('knows that the bonus is on by any answer that names it', async () => {
    const { control } = await render(mobile('C_1864'), { services: [{ name: BONUS }], error: { code: 3 } });
    expect(control()).toMatchObject({ checked: true, disabled: false });
  });

  it('does not take the details of a failed request for a change', async () => {
    const { control, answer, alerts } = await render(mobile('C_1864'));
    control()?.click();
    const error = { code: 9, details: [{ description: `${BONUS} no disponible` }] };
    await answer((request) => request.flush({ error }, { status: 409, statusText: '-' }));
    expect(alerts).toEqual(['¿Seguro?', 'Error']);
  });
});
