import { CmsProfile, tvNames } from '@app/shell/session/line-profile';
import { lineIconOf } from '@app/cms/config/line-icon';
import { CvProductModel } from '../customer-view/cv-product.model';

/** A line of the customer as one chooses it: its number, and the name and picture that the phone knows it by. */
export class LineSelectorItemViewModel {
  readonly defaultAvatarIconPath: string;

  constructor(
    readonly customerViewService = new CvProductModel(),
    readonly phoneNumber = '',
    readonly itemSelected = false,
    readonly cmsProfile = CmsProfile.MOBILE,
    readonly name = tvNames[cmsProfile] ?? '',
    /** Address of the contact's picture; "" shows the default one. */
    readonly secureCustomizedImage = '',
  ) {
    this.defaultAvatarIconPath = lineIconOf(cmsProfile);
  }

  /** The same line, chosen or not. A line that doesn't change stays the same object, and views leave it alone. */
  select(itemSelected: boolean): LineSelectorItemViewModel {
    return itemSelected === this.itemSelected ? this : this.copy({ itemSelected });
  }

  /** The same line under another name and picture. */
  rename(name: string, picture: string): LineSelectorItemViewModel {
    // For a number that it doesn't know, the address book gives the default picture back.
    return this.copy({ name, secureCustomizedImage: picture === this.defaultAvatarIconPath ? '' : picture });
  }

  private copy(changes: Partial<LineSelectorItemViewModel>): LineSelectorItemViewModel {
    return Object.assign(Object.create(LineSelectorItemViewModel.prototype), this, changes);
  }
}
