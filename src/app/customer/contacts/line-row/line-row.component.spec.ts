/*
 * Renders five line rows in a host component and compares the texts and the picture that each one
 * shows. The stored contacts come from a mocked reading, while the lookup by number and the rows
 * themselves run as they are. The helper sets the environment before it renders, because the
 * lookup takes the browser flag from there, and it returns the mock so that its calls can be
 * counted.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { CmsProfile } from '@app/shell/session/line-profile';
import { setEnvironment } from '@testing/environment';
import { readText, renderBlock } from '@testing/render-block';
import { ContactModel } from '../contact.model';
import { CustomizedContactsProvider } from '../customized-contacts.provider';
import { LineRowComponent } from './line-row.component';

@Component({
  imports: [LineRowComponent],
  template: `
    <line-row number="600111222" />
    <line-row number="600333444" />
    <line-row number="600111222" name="Televisión" [profile]="tv" />
    <line-row number="600111222" heading="Internet de casa" />
    <line-row number="600111222" preNumber="Para la línea" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class LinesComponent {
  /**
   * A template reaches only the members of its class, so the enum value has to be one of them.
   */
  readonly tv = CmsProfile.TV;
}

/**
 * The second picture lies under the `urlCmsImages` that the helper sets, so its row is expected to
 * show the name but no picture.
 */
const stored = async () => [
  new ContactModel('600111222', 'content://photos/1', 'ana'),
  new ContactModel('600333444', 'https://cms.test/images/mobile.svg', 'luis'),
];

async function showLines(browserMode: boolean, contacts: () => Promise<ContactModel[]>) {
  setEnvironment({ env: { browserMode, urlCmsImages: 'https://cms.test/images' } });
  const read = vi.fn(contacts);
  const { element } = await renderBlock(LinesComponent, {
    providers: [{ provide: CustomizedContactsProvider, useValue: { getContactsCustomizedFromStorage: read } }],
  });
  const rows = [...element.querySelectorAll('line-row')].map((row) => [
    [...row.querySelectorAll('.texts > *')].map(readText).join(' '),
    row.querySelector('img')?.getAttribute('src'),
  ]);
  return { rows, read };
}

describe('LineRowComponent', () => {
  it("gives people's lines their name and photo, out of one reading", async () => {
    const { rows, read } = await showLines(false, stored);
    expect(rows).toEqual([
      ['Ana 600 111 222', 'content://photos/1'],
      ['Luis 600 333 444', undefined],
      ['Televisión 600 111 222', undefined],
      ['Internet de casa Ana 600 111 222', 'content://photos/1'],
      ['Para la línea 600 111 222', 'content://photos/1'],
    ]);
    // Several rows look a number up, so a reading for each of them would bring this count above
    // one.
    expect(read).toHaveBeenCalledOnce();
  });

  // In a browser the lookup returns before it reads anything; a rejected reading counts as an
  // empty list. Both leave the row without a contact.
  it.each([
    ['in a browser', true, stored],
    ['without the permission', false, () => Promise.reject()],
  ])('shows the number %s', async (_case, browserMode, contacts) => {
    const { rows } = await showLines(browserMode, contacts);
    expect(rows[0]).toEqual(['600 111 222', undefined]);
  });
});
