import { expect, it } from 'vitest';
import { give } from '@app/shell/navigation/nav-param';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { renderBlock } from '@testing/render-block';
import { SendInvoiceByEmailComponent } from './send-invoice-by-email.component';

it.each([
  ["ana.o'neill@correo.test", true],
  ['ana+facturas@correo.test', true],
  ['ana@taller.barcelona', true],
  ['NO TIENE', false],
  ['', false],
])('offers to send the bill to the address that the customer has: "%s"', async (eMailAddress, isOffered) => {
  const { text } = await renderBlock(SendInvoiceByEmailComponent, {
    module: { literalSendButton: 'Enviar', literalInfoInvalidEmail: 'Sin correo' },
    customer: { customer: { emailContact: [{ eMailAddress }] } },
    params: [give(SharedNavParamKey.invoice, 'F1')],
  });
  expect(text()).toContain(isOffered ? `${eMailAddress} Enviar` : 'Sin correo');
});
