import { HTTP_INTERCEPTORS, provideHttpClient, withInterceptorsFromDi } from '@angular/common/http';
import { ApplicationConfig, provideBrowserGlobalErrorListeners } from '@angular/core';
import { provideIonicAngular } from '@ionic/angular/provide';
import { BLOCK_TABLES } from './cms/block/block-table';
import { GlobalTexts } from './cms/config/global-texts';
import { SHARING } from './cms/navigation/sharing';
import { LINK_TOKENS } from './cms/navigation/link-navigation.provider';
import { pageAnimation } from './cms/page/page-animation';
import { PAGE_VIEWS } from './cms/page/page-views';
import { LINE_FIGURES } from './customer/dashboard/line-figures';
import { NOTIFICATION_INBOX } from './customer/line-selector/unread-messages';
import { RATE_APP_PROMPT } from './customer/side-menu/rate-app';
import { GoogleAnalyticsProvider } from './device/analytics/google-analytics.provider';
import { AUDIENCE_CUSTOMER } from './device/audience/audience-customer';
import { OUTDATED_SESSION } from './device/version/outdated-session';
import { Analytics } from './shell/analytics/analytics';
import { SECOND_FACTOR } from './shell/change/second-factor';
import { LINE_CHOOSER } from './shell/deep-links/deeplink.provider';
import { HttpInterceptorProvider } from './shell/http/http-interceptor.provider';
import { provideLate } from './shell/late-service';
import { onMissingCode } from './shell/missing-code';
import { APP_PAGES, AppPages } from './shell/navigation/app-pages';
import { AppTexts } from './shell/overlays/app-texts';
import { AutoLoginPage } from './signin/auto-login/auto-login.page';
import { LoginPage } from './signin/login/login.page';
import { SESSION_CATALOGUE } from './signin/session/session-catalogue';
import { SESSION_PUSH } from './signin/session/session-push';

const pages: AppPages = {
  Home: () => import('./customer/home/home.page').then((m) => m.HomePage, onMissingCode),
  CmsPage: () => import('./cms/page/cms-content.page').then((m) => m.CmsContentPage, onMissingCode),
  // Every start needs these two. In files of their own they would come in dozens of small pieces.
  Login: async () => LoginPage,
  AutoLogin: async () => AutoLoginPage,
};

const notifications = () =>
  import('./features/notifications/notification.provider').then((m) => m.NotificationProvider);

/** Joins the layers: what a low one declares, a high one fulfils. */
export const appConfig: ApplicationConfig = {
  providers: [
    provideBrowserGlobalErrorListeners(),
    provideIonicAngular({
      mode: 'ios',
      useSetInputAPI: true,
      innerHTMLTemplatesEnabled: true,
      swipeBackEnabled: false,
      // The phone's start listens to it.
      hardwareBackButton: false,
      animated: !matchMedia('(prefers-reduced-motion: reduce)').matches,
      navAnimation: pageAnimation,
    }),
    { provide: HTTP_INTERCEPTORS, useClass: HttpInterceptorProvider, multi: true },
    provideHttpClient(withInterceptorsFromDi()),
    { provide: APP_PAGES, useValue: pages },
    { provide: BLOCK_TABLES, useValue: () => import('./block-tables').then((m) => m.blockTables) },
    { provide: AppTexts, useExisting: GlobalTexts },
    { provide: Analytics, useExisting: GoogleAnalyticsProvider },
    provideLate(SHARING, () => import('./device/files/sharing.provider').then((m) => m.SharingProvider)),
    provideLate(LINE_CHOOSER, () =>
      import('./customer/active-line/line-chooser.provider').then((m) => m.LineChooserProvider),
    ),
    provideLate(LINK_TOKENS, () => import('./signin/tokens/link-tokens.provider').then((m) => m.LinkTokensProvider)),
    provideLate(SESSION_CATALOGUE, () =>
      import('./domain/products/catalogue/product-catalog.provider').then((m) => m.ProductCatalogProvider),
    ),
    provideLate(SECOND_FACTOR, () =>
      import('./credentials/two-factor/two-factor-authentication.provider').then(
        (m) => m.TwoFactorAuthenticationProvider,
      ),
    ),
    provideLate(SESSION_PUSH, notifications),
    provideLate(NOTIFICATION_INBOX, notifications),
    provideLate(LINE_FIGURES, () =>
      import('./features/usage/usage-report/usage-report.provider').then((m) => m.UsageReportProvider),
    ),
    provideLate(PAGE_VIEWS, () =>
      import('./features/app-care/reports/page-views.provider').then((m) => m.PageViewsProvider),
    ),
    provideLate(AUDIENCE_CUSTOMER, () =>
      import('./features/app-care/reports/audience-customer.provider').then((m) => m.AudienceCustomerProvider),
    ),
    provideLate(RATE_APP_PROMPT, () =>
      import('./features/app-care/rate-app/rate-app-storage.provider').then((m) => m.RateAppStorageProvider),
    ),
    provideLate(OUTDATED_SESSION, () =>
      import('./features/app-care/outdated-app/outdated-session.provider').then((m) => m.OutdatedSessionProvider),
    ),
  ],
};
