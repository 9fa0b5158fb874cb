import { LineSelectorItemViewModel } from '../../line-selector/line-selector-item.view-model';
import { SideMenuItemLinkModel } from '../side-menu-item-link.model';

export enum SideMenuItemViewTypes {
  MENU_ITEM,
  SEPARATOR,
  LINE_SELECTOR_ITEM,
}

/** One row of the side menu. */
export type SideMenuItemViewModel =
  | { readonly sideMenuViewType: SideMenuItemViewTypes.SEPARATOR }
  | {
      readonly sideMenuViewType: SideMenuItemViewTypes.MENU_ITEM;
      readonly sideMenuItemModel: SideMenuItemLinkModel;
      /** Secondary links go without a picture, but for the few that do something of their own. */
      readonly showLeftAvatar: boolean;
    }
  | {
      readonly sideMenuViewType: SideMenuItemViewTypes.LINE_SELECTOR_ITEM;
      readonly lineSelectorItem: LineSelectorItemViewModel;
    };
