/*
 * Renders the component for an active landline and compares the visible text and the picture for
 * the line itself, for a contact passed in and for a prefix.
 */
import { CmsProfile } from '@app/shell/session/line-profile';
import { renderBlock } from '@testing/render-block';
import { ContactModel } from '../../contacts/contact.model';
import { MyActiveLaneComponent } from './my-active-line.component';

const line = { phoneNumber: '910000001', profile: CmsProfile.LANDLINE, contactName: 'CASA', contactImage: '/casa.png' };
/**
 * Its image is the landline's default icon, so no `img` is expected, and the lower-case name shows
 * that the component capitalizes it.
 */
const customContact = new ContactModel('600000002', 'assets/icon/ico_casa.svg', 'luis');

it.each([
  ['the active line', {}, 'Casa 910 000 001', '/casa.png'],
  ['a contact that a screen names, without a picture', { customContact }, 'Luis 600 000 002', undefined],
  ['a prefix in place of the name', { preNumber: '+34' }, '+34 910 000 001', '/casa.png'],
])('the line of a screen: %s', async (_what, inputs, expected, picture) => {
  const { text, element } = await renderBlock(MyActiveLaneComponent, { inputs, line });
  expect(text()).toBe(expected);
  expect(element.querySelector('img')?.getAttribute('src')).toBe(picture);
});
