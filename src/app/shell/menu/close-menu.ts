import type { MenuController } from '@ionic/angular/menu-controller';

/** Closes the side menu, after a quick tap as soon as it is open: the framework closes none that is still opening. */
export async function closeMenu(menu: MenuController): Promise<void> {
  if (!(await menu.isOpen())) {
    const element = await menu.get();
    const close = () => void menu.close();
    // Before the question, since the menu may be open by the time of the answer.
    element?.addEventListener('ionDidOpen', close, { once: true });
    if (await menu.isAnimating()) return;
    element?.removeEventListener('ionDidOpen', close);
  }
  await menu.close();
}
