/*
 * Tests the invoice format screen from the customer's side: which formats are offered, what is
 * sent, and what happens after a refusal or without an e-mail address. The tests share the open
 * helper, which renders the block with one customer view and then answers the renewed request with
 * a second. The two views differ in the id of the billing address, so the body of a change tells
 * which one was used.
 */
import { inject } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { describe, expect, it } from 'vitest';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { LoginSession } from '@app/signin/session/login-session';
import { SampleCustomer, customerViewJson } from '@testing/customer-view';
import { pick } from '@testing/form-input';
import { readText, renderBlock } from '@testing/render-block';
import { ChangeInvoiceFormatComponent } from './change-invoice-format.component';

/**
 * The short titles serve as the labels that the tests look for and pick. The cid '7' ties the link
 * for changing the address to its entry in Enlaces.
 */
const module = {
  electronicInvoiceType: 'Correo',
  summaryPaperInvoiceType: 'Corta',
  detailedPaperInvoiceType: 'Larga',
  literalSelectButton: 'Cambiar el formato',
  cidLinkModalChangeMail: '7',
  Enlaces: [{ cid: '7', Titulo: 'Correo', url: '/correo.json' }],
  titleChangeFormatKo: 'No ha ido',
  userForPatchRequest: 'app',
};

/**
 * The medium and the code describe the present format of account A1. Accounts in others are added
 * beside it, and an empty eMailAddress stands for a customer without one.
 */
async function open(medium: string, code: string, others = {}, eMailAddress = 'ana@correo.test') {
  const customerWith = (addressId: string): SampleCustomer => ({
    lines: [{ kind: 'mobile', number: '600111222' }],
    accounts: {
      A1: {
        customerBillPresentationMedia: { name: medium },
        customerBillFormat: { id: code },
        billingAddress: [{ id: addressId }],
      },
      ...others,
    },
    customer: { emailContact: [{ eMailAddress }] },
  });
  const block = await renderBlock(ChangeInvoiceFormatComponent, {
    module,
    customer: customerWith('D1'),
    before: () => (inject(LoginSession).loginData.userId = '12345678Z'),
  });
  // Somebody else has changed it since the sign-in.
  await block.answer(customerViewJson(customerWith('D2')));
  return block;
}

describe('change-invoice-format', () => {
  // The present format is left out of the list, and with electronic bills the code plays no part.
  // In the last row paper without a code matches no option, so all three are offered.
  it.each([
    ['ELECTRONICA', '300', ['Corta', 'Larga']],
    ['PAPEL', '300', ['Correo', 'Larga']],
    ['PAPEL', '301', ['Correo', 'Corta']],
    ['PAPEL', '', ['Correo', 'Corta', 'Larga']],
  ])('offers %s %s the other formats, and waits for a choice', async (medium, code, offered) => {
    const { element } = await open(medium, code);
    expect([...element.querySelectorAll('label')].map(readText)).toEqual(offered);
    expect(element.querySelector<HTMLButtonElement>('.button')?.disabled).toBe(true);
  });

  it('names the account only beside others', async () => {
    expect((await open('PAPEL', '300')).text()).not.toContain('Cuenta');
    // The second rendering in this test needs fresh services, or it would meet those of the first
    // customer.
    TestBed.resetTestingModule();
    expect((await open('PAPEL', '300', { A2: {} })).text()).toContain('Cuenta A1');
  });

  it.each([
    ['Correo', { presentationMedia: [{ name: 'Electrónica' }], format: {} }],
    ['Corta', { presentationMedia: [{ name: 'Papel' }], format: { name: 'Resumida' } }],
  ])('sends %s, and stays after a refusal inside the answer', async (choice, billStructure) => {
    const block = await open('PAPEL', '301');
    await pick(block, choice);
    await block.tap('Cambiar el formato');
    await block.answer((request) => {
      // The address has to be D2, from the second view; D1 here would mean that the change was
      // built from the old one. The expected format is {} for the electronic choice, which has no
      // format name.
      expect(request.request.body).toEqual({
        billlanguage: 'Español',
        relatedParty: [
          { id: '1000-1', role: 'Client ID' },
          { role: 'Origin Requester', name: 'app' },
        ],
        billStructure,
        contact: [{ contactMedium: [{ '@type': 'Invoice Address', id: 'D2' }] }],
      });
      // The request itself succeeds, and the code in its body is what makes it a refusal. The
      // change must count as failed all the same, with the page left open.
      request.flush({ code: 12 });
    });
    expect(block.alerts).toEqual(['No ha ido']);
    expect(block.page.leave).not.toHaveBeenCalled();
  });

  it('asks for the e-mail address first when there is none to send the bill to', async () => {
    const block = await open('PAPEL', '301', {}, '');
    await pick(block, 'Correo');
    await block.tap('Cambiar el formato');
    // The tap has to lead to the link for the address instead of a PATCH.
    expect(block.page.followLink.mock.calls[0][0].url).toContain('/correo.json');
    block.server.expectNone(({ method }) => method === 'PATCH');

    // Plays the part of the modal that stores the address. The second tap needs no new pick, since
    // the choice is still held, and this time exactly one PATCH must go out.
    TestBed.inject(EventBus).publish(AppEvents.refreshChangeInvoiceFormat, 'ana@correo.test');
    await block.tap('Cambiar el formato');
    block.server.expectOne(({ method }) => method === 'PATCH');
  });
});
