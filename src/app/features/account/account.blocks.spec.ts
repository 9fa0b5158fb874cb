import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { fillAddress } from '@testing/trials/trial-steps';
import { tryBlocks } from '@testing/trials/try-blocks';
import { accountBlocks } from './account.blocks';

async function chooseFile(screen: HTMLElement): Promise<void> {
  const input = screen.querySelector('input[type=file]');
  if (!input) return;
  Object.defineProperty(input, 'files', { value: [new File(['%PDF'], 'dni.pdf', { type: 'application/pdf' })] });
  input.dispatchEvent(new Event('change'));
  await vi.waitFor(() => expect(screen.textContent).toMatch(/dni.pdf\s+4,00/));
}

tryBlocks(accountBlocks, {
  personalData: [
    { taps: ['Cambiar correo', { 'Nuevo correo': 'ana@correo.test' }, 'Guardar'], mayRepeat: true },
    {
      customer: 'B12345674',
      taps: ['Cambiar teléfono', { 'Nuevo teléfono': '600100102' }, 'Guardar'],
      mayRepeat: true,
    },
  ],
  newCustomerAddress: {
    customer: '16000001M',
    params: () => [give(SharedNavParamKey.billingAccountId, '70160001')],
    taps: [...fillAddress(), 'Guardar'],
    // The post code of the street number, and the id by which the account gets the new address.
    isAbout: ['callejero/v1/address', 'wzqCustomer'],
  },
  // The note for the agents changes nothing for the customer.
  uploadDocumentation: { taps: [chooseFile, 'Enviar documentos'], silent: ['interaction'] },
});
