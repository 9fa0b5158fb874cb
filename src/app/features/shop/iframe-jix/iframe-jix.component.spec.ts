import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { LogadoUnicoProvider } from '@app/signin/tokens/logado-unico.provider';
import { renderBlock } from '@testing/render-block';
import { IframeJixComponent } from './iframe-jix.component';

const module = {
  urlGoto: '/tienda?seccion#moviles',
  literalTitleError: 'No hemos podido abrir la tienda',
  buttonNoIframe: 'Ir a la tienda',
};

async function render(getToken: () => Promise<string>, changes = {}) {
  const tokens = {
    postData: vi.fn(getToken),
    getData: async (document: string, value: string, goto: string) =>
      `https://acceso.example/?docId=${document}&token=${value}&goto=${goto}`,
  };
  const customer = {
    getData: () => Promise.resolve(),
    getCustomerPersonalData: () => ({ documentId: '12345678-Z', documentType: 'NIF' }),
  };
  const shown = await renderBlock(IframeJixComponent, {
    module: { ...module, ...changes },
    providers: [
      { provide: LogadoUnicoProvider, useValue: tokens },
      { provide: CustomerViewProvider, useValue: customer },
    ],
  });
  return { ...shown, tokens };
}

describe('IframeJixComponent', () => {
  it('frames the shop with the customer signed in', async () => {
    const { element, fixture } = await render(async () => 't1');
    await vi.waitFor(async () => {
      await fixture.whenStable();
      const goto = '/tienda?seccion=moviles';
      expect(element.querySelector('iframe')?.src).toBe(
        `https://acceso.example/?docId=12345678-Z&token=t1&goto=${goto}`,
      );
    });
  });

  it('closes its page with the notice that the shop is out of reach', async () => {
    const { alerts, page } = await render(() => Promise.reject(new Error('down')));
    await vi.waitFor(() => expect(page.leave).toHaveBeenCalledOnce());
    expect(alerts).toEqual([module.literalTitleError]);
  });

  it('says nothing about the shop to a customer who has left', async () => {
    let fail = () => {};
    const { fixture, alerts } = await render(() => new Promise((_, reject) => (fail = () => reject(new Error()))));
    fixture.destroy();
    fail();
    await new Promise((resolve) => setTimeout(resolve, 10));
    expect(alerts).toEqual([]);
  });

  it('opens the browser from a button, in a tab that the tap itself opens', async () => {
    const replace = vi.fn();
    const open = vi.spyOn(window, 'open').mockReturnValue({ location: { replace } } as never);
    const { element, tokens } = await render(async () => 't1', { isIframe: 'false' });
    expect(tokens.postData).not.toHaveBeenCalled();
    element.querySelector('button')!.click();
    expect(open).toHaveBeenCalledOnce();
    await vi.waitFor(() => expect(replace).toHaveBeenCalledWith(expect.stringContaining('token=t1')));
  });
});
