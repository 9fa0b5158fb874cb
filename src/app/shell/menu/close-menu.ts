import type { MenuController } from '@ionic/angular/menu-controller';

/** Closes the side menu, after a quick tap as soon as it is open: the framework closes none that is still opening. */
export async function closeMenu(menu: MenuController): Promise<void> {
  const isOpening = !(await menu.isOpen()) && (await menu.isAnimating());
  if (isOpening) (await menu.get())?.addEventListener('ionDidOpen', () => void menu.close(), { once: true });
  else await menu.close();
}
