/*
 * Renders the warning through the shared test helper and checks its two promises. The link and the
 * extra text both tell the holder, but only the link navigates. Without a warning text the block
 * stays empty and hidden, even when an icon is given.
 */
import { renderBlock } from '@testing/render-block';
import { CmsImageModel } from '../models/cms-image.model';
import { CmsLinkModel } from '../models/cms-link.model';
import { AlertWarningNewComponent } from './alert-warning-new.component';

describe('AlertWarningNewComponent', () => {
  it('tells its holder of a tap on the link, and follows it', async () => {
    const link = Object.assign(new CmsLinkModel(), { title: 'Saber más' });
    const { fixture, page, tap } = await renderBlock(AlertWarningNewComponent, {
      inputs: { literalWarning: '<b>Tu pedido</b> llega el martes', linkMoreInfo: link, moreInfoModal: 'Condiciones' },
    });
    const told = vi.fn();
    fixture.componentInstance.moreInfoEmit.subscribe(told);
    await tap('Condiciones');
    expect(told).toHaveBeenCalledTimes(1);
    expect(page.followLink).not.toHaveBeenCalled();
    await tap('Saber más');
    // The count runs on from the first tap, so two means that the link told its holder exactly
    // once.
    expect(told).toHaveBeenCalledTimes(2);
    expect(page.followLink).toHaveBeenCalledWith(link, page.stack);
  });

  it('shows nothing at all without a text', async () => {
    const iconoWarning = Object.assign(new CmsImageModel(), { url: 'a.png' });
    const { element } = await renderBlock(AlertWarningNewComponent, { inputs: { iconoWarning } });
    expect(element.children).toHaveLength(0);
    expect(element.hidden).toBe(true);
  });
});
