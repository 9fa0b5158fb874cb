import { give } from '@app/shell/navigation/nav-param';
import { pick } from '@testing/form-input';
import { renderBlock } from '@testing/render-block';
import { purposeParam, readPurpose } from '../network-consents/purpose.model';
import { ListApplicationsByPurposeOpenGatewayComponent } from './list-applications-by-purpose-open-gateway.component';

const module = {
  literalButtonActivateAll: 'Todas',
  literalButtonDeactivateConsent: 'Negar',
  literalActivated: 'Activado',
  literalPending: 'Pendiente',
  literalMicroError: 'Sin datos',
  titleConfirm: '¿$2 para $3?',
};
const bank = { appId: 'b', appName: 'bank', appFrontName: 'Banco <i>', purposeName: 'Fraud' };

async function render(application: object) {
  const params = [give(purposeParam, { msisdn: '600 111 222', purpose: readPurpose({ id: '1', title: 'Fraude' }) })];
  const block = await renderBlock(ListApplicationsByPurposeOpenGatewayComponent, { module, params, customer: {} });
  await block.answer({ consents: [{ ...bank, ...application }] });
  return { ...block, toggle: () => block.element.querySelector('input') };
}

describe('ListApplicationsByPurposeOpenGatewayComponent', () => {
  it('creates a profile at the first decision, and modifies it at the next', async () => {
    const block = await render({ status: null });
    expect(block.text()).toContain('Pendiente');
    await block.tap('Negar');
    const creation = block.server.expectOne({ method: 'POST' });
    expect(creation.request.body).toEqual({
      name: 'Fraud',
      agreedByParty: expect.objectContaining({ '@referredType': 'Individual' }),
      resource: [
        { name: 'bank', id: 'b', '@type': 'Application', '@baseType': 'LogicalResource' },
        { id: '600111222', '@type': 'MSISDN', '@baseType': 'LogicalResource' },
      ],
      partyPrivacyProfileCharValue: [{ value: 'Rejected' }],
      partyPrivacyProfileType: { href: '.../partyPrivacyProfileType/4', id: '4' },
    });
    creation.flush({ id: 'p7' });
    await block.answer({});
    await pick(block, 'Banco');
    expect(block.server.expectOne({ method: 'PATCH' }).request.url).toMatch(/partyPrivacyProfile\/p7$/);
    expect(block.alerts[0]).toBe('¿Fraude para Banco <i>?');
  });

  it('shows the confirmed state again after a failure', async () => {
    const block = await render({ id: 'p7', status: true });
    await pick(block, 'Banco');
    await block.answer(500);
    expect([block.toggle()?.checked, block.text().includes('Activado')]).toEqual([true, true]);
  });

  it('locks the rows after "all" until the profiles are read, and shows only the error if they are not', async () => {
    const block = await render({});
    await block.tap('Todas');
    block.server.expectOne({ method: 'POST' }).flush({});
    await vi.waitFor(() => expect([block.toggle()?.checked, block.toggle()?.disabled]).toEqual([true, true]));
    await block.answer({});
    expect(block.text()).toBe('Fraude Sin datos Reintentar');
  });
});
