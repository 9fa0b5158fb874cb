import { MenuController } from '@ionic/angular/menu-controller';
import { closeMenu } from './close-menu';

it('closes a menu that has just opened when it is asked about', async () => {
  const element = new EventTarget();
  let isOpen = false;
  const menu = {
    isOpen: async () => isOpen,
    isAnimating: async () => {
      isOpen = true;
      element.dispatchEvent(new Event('ionDidOpen'));
      return true;
    },
    get: async () => element,
    close: async () => (isOpen = false),
  };
  await closeMenu(menu as unknown as MenuController);
  expect(isOpen).toBe(false);
});
