import { renderBlock } from '@testing/render-block';
import { CmsImageModel } from '../models/cms-image.model';
import { CmsLinkModel } from '../models/cms-link.model';
import { LinkNavigationProvider } from '../navigation/link-navigation.provider';
import { AlertWarningNewComponent } from './alert-warning-new.component';

describe('AlertWarningNewComponent', () => {
  it('tells its holder of a tap on the link, and follows it', async () => {
    const navigateToLinkUrl = vi.fn().mockRejectedValue('no page');
    const link = Object.assign(new CmsLinkModel(), { title: 'Saber más' });
    const { fixture, element, page } = await renderBlock(AlertWarningNewComponent, {
      inputs: { literalWarning: '<b>Tu pedido</b> llega el martes', linkMoreInfo: link, moreInfoModal: 'Condiciones' },
      providers: [{ provide: LinkNavigationProvider, useValue: { navigateToLinkUrl } }],
    });
    const told = vi.fn();
    fixture.componentInstance.moreInfoEmit.subscribe(told);
    const [more, conditions] = element.querySelectorAll('button');
    conditions.click();
    expect(told).toHaveBeenCalledTimes(1);
    expect(navigateToLinkUrl).not.toHaveBeenCalled();
    more.click();
    expect(told).toHaveBeenCalledTimes(2);
    expect(navigateToLinkUrl).toHaveBeenCalledWith(link, page.stack);
  });

  it('shows nothing at all without a text', async () => {
    const iconoWarning = Object.assign(new CmsImageModel(), { url: 'a.png' });
    const { element } = await renderBlock(AlertWarningNewComponent, { inputs: { iconoWarning } });
    expect(element.children).toHaveLength(0);
    expect(element.hidden).toBe(true);
  });
});
