import { ChangeDetectionStrategy, Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { Platform } from '@ionic/angular/platform';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { AcceptConditionsComponent } from '@app/cms/conditions/accept-conditions.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { isCidIn } from '@app/cms/models/cms-base.model';
import { CmsLinkModel } from '@app/cms/models/cms-link.model';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { CmsPillComponent } from '@app/cms/modules/module-link/cms-pill.component';
import { injectClosePage } from '@app/cms/navigation/page-exit';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { DeviceAndroidProvider } from '@app/device/device-info/device-android.provider';
import { injectChange } from '@app/shell/change/change';
import { replaceCmsParams } from '@app/shell/format/texts';
import { openExternally, openExternallyLater } from '@app/shell/native/system-browser';
import { SharedNavParamKey } from '@app/shell/navigation/shared-nav-params';
import { within } from '@app/shell/within';
import { PlatformState, PlatformStateComponent } from '../platforms/platform-state.component';
import { EntityRefTessaronModel, TessaronProductModel } from '../tessaron/product-inventory-tessaron.model';
import { ProductTessaronProvider } from '../tessaron/product-tessaron.provider';
import { TessaronOrderAction } from '../tessaron/tessaron-order.model';
import { injectTvLine, requireLine } from '../tv-line';
import { OsDeviceAccess, ThirdPartiesLandingTvCmsModel } from './third-parties-landing-tv.cms-model';

interface ThirdPartiesLandingServiceViewModel extends PlatformState {
  /** What the orders name; empty for a platform that the line has never had. */
  readonly channelDate: EntityRefTessaronModel;
  readonly legalSentence: readonly (string | CmsLinkModel)[];
}

function injectOsDeviceAccess(): OsDeviceAccess {
  if (inject(Platform).is('ios')) return 'Ios';
  return inject(DeviceAndroidProvider).isHmsDevice() ? 'Huawei' : 'Android';
}

/** One platform of another company: the way to activate it, and then the links to look after it. */
@Component({
  selector: 'third-parties-landing-tv',
  imports: [
    AcceptConditionsComponent,
    BlockFrameComponent,
    CmsPillComponent,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    PlatformStateComponent,
    StepLostComponent,
  ],
  templateUrl: './third-parties-landing-tv.component.html',
  styleUrl: '../tv-product.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ThirdPartiesLandingTvComponent {
  protected readonly cms = injectCmsModule(new ThirdPartiesLandingTvCmsModel());
  protected readonly line = injectTvLine();
  private readonly valueId = injectPageParam(SharedNavParamKey.valueIdService) ?? '';
  private readonly tessaron = inject(ProductTessaronProvider);
  private readonly life = inject(DestroyRef);
  private readonly close = injectClosePage();
  protected readonly change = injectChange({ once: true });

  protected readonly platform = this.cms.getPlatform(this.valueId, injectOsDeviceAccess());
  protected readonly needsTick = !isCidIn(this.valueId, this.cms.noConditionsServicesIds);
  protected readonly checked = signal(false);
  protected readonly service = blockData(async () => this.platform && this.load(), { rereadAfter: 'lostAnswers' });
  private readonly recoveryLink = signal('');
  /** A magic link never takes the road of the CMS's links, which hands the customer's token to some addresses. */
  protected readonly recover = computed(() => {
    const address = this.recoveryLink();
    return address ? () => openExternally(address) : undefined;
  });

  protected async subscribe({ channelDate }: ThirdPartiesLandingServiceViewModel): Promise<void> {
    const { phoneNumber } = requireLine(this.line);
    let open: ReturnType<typeof openExternallyLater> = () => undefined;
    let link = '';
    const isDone = await this.change.run({
      send: async () => {
        if (!channelDate.id) throw new Error('The line has no such platform');
        // Not before: the empty tab would hide the question that may come first.
        open = openExternallyLater();
        return this.tessaron.subscribedBasic(phoneNumber, channelDate, TessaronOrderAction.MODIFY);
      },
      onDone: (magicLink) => {
        this.tessaron.cleanCacheInventory(phoneNumber);
        if (!this.life.destroyed) link = magicLink;
      },
      failed: () => {
        // The empty tab would hide the notice.
        open('');
        return { title: this.cms.titleError, message: this.cms.msgError };
      },
    });
    // Behind a new tab no page closes. Some programs show it in the app's place, and a step back would take it away again.
    const isBehind = document.hidden;
    if (isBehind) open(link);
    // Should the browser hide it right now, it never ends, and the tab would stay blank.
    if (isDone) await within(1000, this.close()).catch(() => undefined);
    if (!isBehind) open(link);
  }

  private async load(): Promise<ThirdPartiesLandingServiceViewModel> {
    const { cms } = this;
    const { phoneNumber } = requireLine(this.line);
    const subscriptions = await this.tessaron.getCheckBasicSubscriptions(phoneNumber);
    const product = subscriptions.findById(this.valueId) ?? new TessaronProductModel();
    const common = { channelDate: product.productOffering, legalSentence: cms.getLegalSentence(product.idParent) };
    if (!product.hasState(cms.configThird.stateActive)) {
      return {
        ...common,
        stateActive: false,
        iconState: cms.cmsIconWarningLanding,
        titleState: cms.literalParagraphNotActivation,
      };
    }
    if (this.platform?.cidLinkRecoveryAccount.cid)
      void this.getUrlRecoveryAccount(phoneNumber, product.productOffering);
    const titleState = replaceCmsParams(cms.literalParagraphActivation, [product.formateStartDateSubscription()]);
    return { ...common, stateActive: true, iconState: cms.cmsIconCheckOkLanding, titleState };
  }

  /** Without an answer the row keeps the editors' address. */
  private async getUrlRecoveryAccount(phoneNumber: string, offering: EntityRefTessaronModel): Promise<void> {
    const order = this.tessaron.subscribedBasic(phoneNumber, offering, TessaronOrderAction.NO_CHANGE);
    this.recoveryLink.set(await order.catch(() => ''));
  }
}
