import type { AnimationBuilder } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';

/** Short enough not to be waited for. The upper page moves, the one beneath it stands still. */
export const pageAnimation: AnimationBuilder = (_, { enteringEl, leavingEl, direction }) => {
  const animations = new AnimationController();
  const isBack = direction === 'back';
  const there = ['translateX(0)', '1'];
  const away = ['translateX(32px)', '0'];
  const [from, to] = isBack ? [there, away] : [away, there];
  const step = animations
    .create()
    .addElement(isBack ? leavingEl : enteringEl)
    .fromTo('transform', from[0], to[0])
    .fromTo('opacity', from[1], to[1]);
  return animations
    .create()
    .addElement(enteringEl)
    .beforeRemoveClass('ion-page-invisible')
    .fill('both')
    .duration(180)
    .easing('cubic-bezier(0.2, 0.7, 0.2, 1)')
    .addAnimation(step);
};
