import { TestBed } from '@angular/core/testing';
import { setEnvironment } from '@testing/environment';
import { RenderedBlock, renderBlock } from '@testing/render-block';
import { NavigationProvider } from '../navigation/navigation.provider';
import { WebFrameComponent } from './web-frame.component';

const inputs = { name: 'shop', address: 'https://tienda.example/', stepsBack: true };

/** The frame on a page of its own, which is the visible one until another is named. */
async function showFrame(changes = {}) {
  const shown = await renderBlock(WebFrameComponent, { inputs: { ...inputs, ...changes } });
  const framePage = document.createElement('section');
  framePage.append(shown.element);
  show(shown, framePage);
  shown.element.querySelector('iframe')?.dispatchEvent(new Event('load'));
  return { ...shown, stack: shown.page.stack as unknown as Record<string, ReturnType<typeof vi.fn>>, framePage };
}
const show = ({ page }: RenderedBlock<WebFrameComponent>, element: HTMLElement) =>
  vi.mocked(page.stack.getActive).mockResolvedValue({ element } as never);

const pressBack = (page: { stack: never }) => TestBed.inject(NavigationProvider).onNavBarBackPressed(page.stack, true);

describe('WebFrameComponent', () => {
  const back = vi.spyOn(history, 'back').mockImplementation(() => undefined);
  beforeEach(() => back.mockClear());

  it('takes back presses, and on a phone leaves its page from the first document', async () => {
    setEnvironment({ env: { browserMode: false } });
    const { page, stack } = await showFrame();
    await pressBack(page as never);
    expect(back).toHaveBeenCalledOnce();
    expect(stack['pop']).not.toHaveBeenCalled();

    window.dispatchEvent(new PopStateEvent('popstate'));
    await vi.waitFor(() => expect(stack['pop']).toHaveBeenCalledOnce());
  });

  it('has no say while another page lies above it, nor once it is gone', async () => {
    const { fixture, page, stack, framePage, ...shown } = await showFrame();
    show({ ...shown, page, fixture }, document.createElement('section'));
    await pressBack(page as never);
    expect(stack['pop']).toHaveBeenCalledOnce();

    show({ ...shown, page, fixture }, framePage);
    fixture.destroy();
    await pressBack(page as never);
    expect(stack['pop']).toHaveBeenCalledTimes(2);
    expect(back).not.toHaveBeenCalled();
  });

  it('says so of a page that does not come, until it does', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true });
    const { element, fixture, text } = await renderBlock(WebFrameComponent, { inputs });
    await vi.advanceTimersByTimeAsync(20_000);
    expect(text()).toContain('Si sigue en blanco');
    element.querySelector('iframe')?.dispatchEvent(new Event('load'));
    await fixture.whenStable();
    expect(text()).toBe('');
    vi.useRealTimers();
  });

  it('frames an address encrypted that editors wrote the old way', async () => {
    const { element } = await showFrame({ address: 'http://tienda.example/' });
    expect(element.querySelector('iframe')?.src).toBe('https://tienda.example/');
  });

  it.each(['javascript:alert(1)', 'whatsapp://send', 'data:image/svg+xml,<svg/>', ''])(
    'does not frame "%s"',
    async (address) => {
      const { element, text } = await showFrame({ address });
      expect(element.querySelector('iframe')).toBeNull();
      expect(text()).toBe('No hemos podido abrir esta página.');
    },
  );
});
