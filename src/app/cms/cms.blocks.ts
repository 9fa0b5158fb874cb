import { BlockTable } from './block/block-table';

export const cmsBlocks: BlockTable = {
  Generico: () => import('./modules/module-generic/module-generic.component').then((m) => m.ModuleGenericComponent),
  Banner: () => import('./modules/module-banner/module-banner.component').then((m) => m.ModuleBannerComponent),
  Funcional: {
    linkByButton: () =>
      import('./modules/link-by-button/link-by-button.component').then((m) => m.linkByButtonComponent),
    iframeGeneralUrl: () =>
      import('./modules/iframe-general-url/iframe-general-url.component').then((m) => m.IframeGeneralUrlComponent),
    // These four are parts of other blocks and show nothing by themselves.
    moduleTitle: () => import('./modules/module-title/module-title.component').then((m) => m.ModuleTitleComponent),
    moduleLink: () => import('./modules/module-link/cms-pill.component').then((m) => m.CmsPillComponent),
    moduleBodyHtml: () =>
      import('./modules/module-body-html/module-body-html.component').then((m) => m.ModuleBodyHtmlComponent),
    moduleImage: () => import('./modules/module-image/module-image.component').then((m) => m.ModuleImageComponent),
  },
};
