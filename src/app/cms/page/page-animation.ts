import type { AnimationBuilder } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';

/**
 * Short enough not to be waited for: the new page covers the old one at once, and only its content still moves
 * into place. Fading whole pages would show the texts of both, one over the other.
 */
export const pageAnimation: AnimationBuilder = (_, { enteringEl, leavingEl, direction }) => {
  const animations = new AnimationController();
  const [from, opacity] = direction === 'back' ? ['-16px', '1'] : ['24px', '0.3'];
  const content = animations
    .create()
    .addElement([...enteringEl.children])
    .fromTo('transform', `translateX(${from})`, 'translateX(0)')
    .fromTo('opacity', opacity, '1');
  // On the way back the page that leaves is the upper one.
  const leaving = animations.create().addElement(leavingEl).fromTo('opacity', '0', '0');
  return animations
    .create()
    .addElement(enteringEl)
    .beforeRemoveClass('ion-page-invisible')
    .beforeStyles({ background: 'var(--ion-background-color)' })
    .afterClearStyles(['background'])
    .fill('both')
    .duration(180)
    .easing('cubic-bezier(0.2, 0.7, 0.2, 1)')
    .addAnimation([content, leaving]);
};
