import { Injectable, inject } from '@angular/core';
import { CmsPageId } from '@app/cms/cms-page-id';
import { CmsProvider } from '@app/cms/page-client/cms.provider';
import { JsonRecord } from '@app/shell/json/read-json';
import loginPage from '../../../assets/cms/PRO/Default/login.json';
import { LoginBoxCmsModel } from './login-box.cms-model';

const TIMEOUT = 1500;

const read = (module: JsonRecord) => new LoginBoxCmsModel().deserializeCmsData(module);

/** The texts of the sign-in page: at once those that the app carries, then those of the CMS. */
@Injectable({ providedIn: 'root' })
export class LoginPagePrvider {
  private readonly cms = inject(CmsProvider);
  readonly builtInBox = read(loginPage.Page.Modulos[0]);

  /** Falls back to what the app carries: without its texts nobody could sign in. */
  async getLoginPageFromCms(): Promise<LoginBoxCmsModel> {
    try {
      const { modules } = await this.cms.getPublicPageById(CmsPageId.LOGIN, TIMEOUT);
      const box = read(modules[0]);
      return box.loginGoButton ? box : this.builtInBox;
    } catch {
      return this.builtInBox;
    }
  }
}
