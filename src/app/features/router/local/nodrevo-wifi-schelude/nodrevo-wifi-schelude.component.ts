import { ChangeDetectionStrategy, Component, inject, linkedSignal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { MissingPartComponent } from '@app/cms/block/missing-part.component';
import { injectTellInTurn } from '@app/cms/block/turn';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { Change, injectChange } from '@app/shell/change/change';
import { fillPlainText } from '@app/shell/format/texts';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { ModalProvider } from '@app/shell/overlays/modal.provider';
import { PopoverProvider } from '@app/shell/overlays/popover.provider';
import { EditorIconComponent } from '../../pieces/editor-icon.component';
import { NodrevoSession } from '../plugin/nodrevo-session';
import { NodrevoProvider, RouterSchedule } from '../plugin/nodrevo.provider';
import { AccessPoint } from '../plugin/router-answers';
import { explainFailure, injectReturnToEntry, isLoginMissing, selectedDeviceParam } from '../router-pages';
import {
  ScheduleRule,
  calculateScheduleMatrix,
  generateNewSchelude,
  getEditionRules,
  hourText,
  parsearWifiScheduleRulesAPI,
} from './nodrevo-schedule';
import { NodrevoWifiScheludePopoverComponent, RuleMenuItem } from './nodrevo-wifi-schelude-popover.component';
import { NodrevoWifiScheludeCmsModel } from './nodrevo-wifi-schelude.cms-model';
import { ScheduleDaysComponent } from './schedule-days.component';
import { ScheduleRuleFormComponent } from './schedule-rule-form.component';

const FORM = 'scheduleRule';
const CONTINUE = 'Continuar';
const OLD_HOURS_LEFT = 'El horario nuevo ya está puesto, pero no hemos podido quitar las horas del anterior.';

/** Without its hours the schedule can still be switched off, but not without the login. */
function nothingUnlessLoggedOut(failure: unknown): undefined {
  if (isLoginMissing(failure)) throw failure;
}

/** The weekly schedule of the Wi-Fi that the phone is on, or of one device. Only the Wi-Fi's has a switch. */
@Component({
  selector: 'nodrevo-wifi-schelude',
  imports: [
    BlockFrameComponent,
    EditorIconComponent,
    MissingPartComponent,
    ModuleBodyHtmlComponent,
    ModuleTitleComponent,
    ScheduleDaysComponent,
    StepLostComponent,
    SwitchComponent,
  ],
  templateUrl: './nodrevo-wifi-schelude.component.html',
  styleUrl: '../../pieces/router-cards.css',
  styles: `
    .rule {
      display: grid;
      gap: var(--space-s);
      padding-block: var(--space-m);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NodrevoWifiScheludeComponent {
  static readonly notByAddress = true;

  protected readonly cms = injectCmsModule(new NodrevoWifiScheludeCmsModel());
  private readonly router = inject(NodrevoProvider);
  private readonly modals = inject(ModalProvider);
  private readonly popovers = inject(PopoverProvider);
  private readonly tellInTurn = injectTellInTurn();
  private readonly returnToEntry = injectReturnToEntry();
  protected readonly change = injectChange();

  private readonly myDevice = this.cms.isDevice ? injectPageParam(selectedDeviceParam) : undefined;
  private readonly session = inject(NodrevoSession);
  protected readonly myConexion = this.cms.isDevice ? undefined : this.session.getWifiInterfaceConected();
  protected readonly otherBandStaysOn = !!this.myConexion && this.session.hasOtherBandOn(this.myConexion);
  protected readonly schedule = this.myConexion
    ? this.router.wifiSchedule(this.myConexion)
    : this.myDevice && this.router.deviceSchedule(this.myDevice);

  protected readonly state = blockData(() => this.load(), {
    onFailure: (failure) => this.change.locked() || this.leaveIfLoggedOut(failure),
  });
  protected readonly toggleState = linkedSignal(() => !!this.state.value()?.enabled);
  protected readonly hourText = (hour: number) => hourText(hour);
  protected readonly fillPlainText = fillPlainText;

  protected async activateSchelude(point: AccessPoint, enabled: boolean): Promise<void> {
    const { cms } = this;
    this.toggleState.set(enabled);
    await this.write({
      ask: { title: cms.alertActivationTitle, message: cms.alertActivationMessage, yes: CONTINUE },
      send: () => this.router.setWifiScheduleAPI(point, enabled),
      done: { title: cms.alertSetWifiScheduleAPIOKTitle, message: cms.alertSetWifiScheduleAPIOKMessage },
      failed: { title: cms.alertErrorTitle, message: cms.alertErrorMessage },
    });
    this.toggleState.set(!!this.state.value()?.enabled);
  }

  protected showPopupForAddScheludeRules(schedule: RouterSchedule, itemBefore?: ScheduleRule): Promise<void> {
    const save = (rule: ScheduleRule) => this.createScheduleRule(schedule, rule, itemBefore);
    const params = { id: FORM, cms: this.cms, itemBefore, save };
    return this.modals.createAndPresentModalWithOptions(ScheduleRuleFormComponent, params, {
      enableBackdropDismiss: false,
    });
  }

  protected async openPopover(event: Event, schedule: RouterSchedule, rule: ScheduleRule): Promise<void> {
    const items: RuleMenuItem[] = [
      { name: this.cms.popoverText1, icon: this.cms.popoverImageIcon1, action: 'update' },
      { name: this.cms.popoverText2, icon: this.cms.popoverImageIcon2, action: 'delete' },
    ];
    const action = await this.popovers.createAndPressentPopover<RuleMenuItem['action']>(
      NodrevoWifiScheludePopoverComponent,
      event,
      { items },
      {
        cssClass: 'nodrevo-wifi-schedule-popover',
        htmlAttributes: { role: 'dialog', 'aria-label': 'Opciones del horario' },
      },
    );
    if (action === 'update') await this.showPopupForAddScheludeRules(schedule, rule);
    if (action === 'delete') await this.deleteItem(schedule, rule);
  }

  protected deleteItem(schedule: RouterSchedule, rule: ScheduleRule): Promise<boolean> {
    const { cms } = this;
    const question = {
      title: cms.popupConfirmationDeleteTitle,
      message: cms.popupConfirmationDeleteMessage,
      yes: cms.popupConfirmationDeleteButtonOk,
      no: cms.popupConfirmationDeleteButtonKo,
    };
    return this.write({
      ask: cms.isDevice ? undefined : question,
      send: () => schedule.remove(calculateScheduleMatrix(rule)),
      done: { title: cms.alertDeleteScheduleRuleOKTitle, message: cms.alertDeleteScheduleRuleOKMessage },
    });
  }

  private createScheduleRule(
    schedule: RouterSchedule,
    rule: ScheduleRule,
    itemBefore?: ScheduleRule,
  ): Promise<boolean> {
    const { cms } = this;
    const { remove, add } = getEditionRules(itemBefore ?? generateNewSchelude(), rule);
    const question = { title: cms.alertConfirmAddTitle, message: cms.alertConfirmAddMessage, yes: CONTINUE };
    let isAdded = false;
    return this.write({
      ask: cms.isDevice ? undefined : question,
      send: async () => {
        // In this order a refusal leaves hours too many, and never none.
        if (add.length) await schedule.add(add);
        isAdded = !!add.length;
        if (remove.length) await schedule.remove(remove);
      },
      done: { title: cms.alertDeleteScheduleRuleOKTitle, message: cms.alertAddWifiScheduleRuleAPIOK },
      failed: () => ({
        kind: 'warning',
        title: cms.alertErrorTitle,
        message: isAdded ? OLD_HOURS_LEFT : cms.alertErrorMessage,
      }),
    });
  }

  private async load() {
    const enabled = !this.myConexion || (await this.router.getWifiScheduleAPI(this.myConexion));
    const slots = enabled && this.schedule ? await this.schedule.getSlots().catch(nothingUnlessLoggedOut) : [];
    return { enabled, rules: slots && parsearWifiScheduleRulesAPI(slots) };
  }

  /** Asking again helps against all failures but this. */
  private leaveIfLoggedOut(failure: unknown): boolean {
    if (!isLoginMissing(failure)) return false;
    this.modals.closeModalById(FORM);
    void this.tellInTurn(explainFailure(failure, {}), this.returnToEntry);
    return true;
  }

  /** Reads the rules again however it ends: an edit may have added hours before it failed. */
  private write(change: Change<void>): Promise<boolean> {
    const { alertErrorTitle: title, alertErrorMessage: message } = this.cms;
    const { failed = { kind: 'warning', title, message } } = change;
    return this.change.run({
      ...change,
      send: (isCutOff) => change.send(isCutOff).finally(() => this.state.reload()),
      failed: (code, failure) => {
        if (this.leaveIfLoggedOut(failure)) return undefined;
        return typeof failed === 'function' ? failed(code, failure) : failed;
      },
    });
  }
}
