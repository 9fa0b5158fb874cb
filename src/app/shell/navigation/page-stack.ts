import type { IonNav } from '@ionic/angular';

/** The stack of pages that a screen stands in: the app's own, or that of the modal around it. */
export type PageStack = IonNav;
