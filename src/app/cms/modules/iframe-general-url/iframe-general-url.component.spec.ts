import { setEnvironment } from '@testing/environment';
import { renderBlock } from '@testing/render-block';
import { IframeGeneralUrlComponent } from './iframe-general-url.component';

describe('IframeGeneralUrlComponent', () => {
  it("frames the editor's own document whole, whatever signs it holds", async () => {
    const html = '<style>b{color:#b01069}</style><b>Al 100 %, con eñes</b><script>1 && 2</script>';
    const module = { useScriptsForIframe: 'YES', Cuerpo: html, urlIframe: 'https://otra.example/' };
    const { element } = await renderBlock(IframeGeneralUrlComponent, { module });
    const { protocol, pathname, hash } = new URL(element.querySelector('iframe')!.src);
    expect(protocol + hash).toBe('data:');
    expect(decodeURIComponent(pathname.replace('text/html;charset=utf-8,', ''))).toBe(html);
  });

  it('styles the events calendar on a phone, also what it adds later', async () => {
    setEnvironment({ env: { browserMode: false } });
    const module = { urlIframe: '/eventos', changeStyle: 'true' };
    const { element } = await renderBlock(IframeGeneralUrlComponent, { module });
    const frame = element.querySelector('iframe')!;
    const calendar = document.implementation.createHTMLDocument();
    calendar.body.innerHTML = '<a class="btn-primary">1</a><a class="btn-primary">2</a>';
    Object.defineProperty(frame, 'contentDocument', { value: calendar });
    frame.dispatchEvent(new Event('load'));
    calendar.body.insertAdjacentHTML('beforeend', '<i class="calendar-event__team__name"></i>'.repeat(2));
    const styled = () => [...calendar.body.children].map((child) => child.hasAttribute('style'));
    await vi.waitFor(() => expect(styled()).toEqual([true, false, true, true]));
  });
});
