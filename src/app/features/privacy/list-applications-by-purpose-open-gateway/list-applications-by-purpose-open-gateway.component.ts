/*
 * Shows the applications of the purpose handed over by the previous page and sends the customer's
 * decisions about them. The page parameter gives line and purpose, the consents are read into a
 * writable copy of the list, and a confirmed change is written into that copy without waiting for
 * a new read. A switch shows its wanted position while its change is under way and falls back to
 * the list's status afterwards. Where a change leaves profile ids unknown, the list is read again
 * and the switches stay locked until then.
 */
import { ChangeDetectionStrategy, Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { StepLostComponent } from '@app/cms/flow/step-lost.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { injectPageParam } from '@app/cms/navigation/page-param';
import { Change, injectChange } from '@app/shell/change/change';
import { SwitchComponent } from '@app/shell/form/switch.component';
import { CleanHtmlPipe } from '@app/shell/format/clean-html.pipe';
import { replaceCmsParams } from '@app/shell/format/texts';
import { PrivacyManagementProvider } from '../network-consents/privacy-management.provider';
import { purposeParam } from '../network-consents/purpose.model';
import { injectTellFailedRead } from '../network-consents/tell-failed-read';
import { ThirdPartyConsentModel } from '../network-consents/third-party-consent.model';
import { ThirdPartyConsentProvider } from '../network-consents/third-party-consent.provider';
import { ListApplicationsByPurposeOpenGatewayCmsModel } from './list-applications-by-purpose-open-gateway.cms-model';

/** The applications that may ask about one line for one purpose, to switch one by one or all at once. */
@Component({
  selector: 'list-applications-by-purpose-open-gateway',
  imports: [BlockFrameComponent, CleanHtmlPipe, ModuleBodyHtmlComponent, StepLostComponent, SwitchComponent],
  templateUrl: './list-applications-by-purpose-open-gateway.component.html',
  styleUrl: './list-applications-by-purpose-open-gateway.component.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ListApplicationsByPurposeOpenGatewayComponent {
  protected readonly cms = injectCmsModule(new ListApplicationsByPurposeOpenGatewayCmsModel());
  private readonly selection = injectPageParam(purposeParam);
  protected readonly purpose = this.selection?.purpose;
  private readonly shownLine = this.selection?.msisdn ?? '';
  /**
   * The parameter carries the number as shown, the services get it without blanks: "600 000 002"
   * becomes "600000002". The dialogs keep using the shown form.
   */
  private readonly msisdn = this.shownLine.replaceAll(' ', '');
  private readonly consents = inject(ThirdPartyConsentProvider);
  private readonly profiles = inject(PrivacyManagementProvider);
  private readonly change = injectChange();

  /**
   * Without a purpose nothing is requested and the list is empty.
   */
  protected readonly data = blockData(
    async () => (this.purpose ? this.consents.getData(this.msisdn, this.purpose.id) : []),
    {
      rereadAfter: 'lostAnswers',
      onFailure: injectTellFailedRead(this.cms.titleMsgError, this.cms.messageModalError),
      isEmpty: (applications) => !applications.length,
    },
  );
  /** As the backend has confirmed them. */
  protected readonly applications = linkedSignal(() => this.data.value() ?? []);
  /** The application whose change is being confirmed or sent. */
  private readonly moving = signal<{ application: ThirdPartyConsentModel; isOn: boolean } | undefined>(undefined);
  private readonly awaitsProfiles = signal(false);
  /**
   * Locked while a change runs and also during the reread that follows it, when ids may still be
   * missing.
   */
  protected readonly locked = computed(() => this.change.locked() || this.awaitsProfiles());

  /**
   * Compares by identity, so it holds for the very object that was switched. Once onDone has
   * replaced that object by a copy, the copy's own status counts. Undefined means that the
   * customer hasn't decided yet.
   */
  protected statusOf(application: ThirdPartyConsentModel): boolean | undefined {
    const moving = this.moving();
    return moving?.application === application ? moving.isOn : application.status;
  }

  /**
   * An undecided application counts neither as on nor as off: with the statuses true and
   * undefined, both areAll(true) and areAll(false) are false. For an empty list both are true.
   */
  protected areAll(isOn: boolean): boolean {
    return this.applications().every(({ status }) => status === isOn);
  }

  protected async changeStatus(application: ThirdPartyConsentModel, isOn: boolean): Promise<void> {
    if (this.locked()) return;
    const { titleConfirm, messageConfirm, titleOk } = this.cms;
    // Set before the question appears, so that the switch already stands where the customer put
    // it.
    this.moving.set({ application, isOn });
    await this.change.run({
      ...this.dialogs([titleConfirm, messageConfirm, titleOk], isOn, application.appFrontName),
      send: () => this.profiles.modifyCreatedPrivacyManagement(this.msisdn, application, isOn),
      onDone: (id) => {
        // The id goes in together with the status: after a first decision, the next one then
        // changes this profile instead of creating another. New objects in a new array make the
        // signal notify its readers.
        this.applications.update((all) => all.map((one) => (one === application ? { ...one, id, status: isOn } : one)));
        if (!id) void this.readProfiles();
      },
    });
    // From here on the row shows the list's status again, which is the new one if onDone stored it
    // and otherwise the old one.
    this.moving.set(undefined);
  }

  protected modifyMasive(isOn: boolean): void {
    const { titleConfirmAll, messageConfirmAll, titleConfirmAllOk } = this.cms;
    // All rows were read for one purpose, so the first one supplies the name that the service
    // uses. This needs at least one application in the list.
    const [{ purposeName }] = this.applications();
    void this.change.run({
      ...this.dialogs([titleConfirmAll, messageConfirmAll, titleConfirmAllOk], isOn),
      send: () => this.profiles.modifyMasivePrivacyManagement(this.msisdn, purposeName, isOn),
      onDone: () => {
        // The answer brings no ids, so rows without a profile keep their empty id until the reread
        // below replaces the list.
        this.applications.update((all) => all.map((one) => ({ ...one, status: isOn })));
        void this.readProfiles();
      },
    });
  }

  /** Until the ids of new profiles are known, a switch would create a second profile for its application. */
  private async readProfiles(): Promise<void> {
    this.awaitsProfiles.set(true);
    await this.data.reload();
    this.awaitsProfiles.set(false);
  }

  /**
   * Builds the texts of one change from a question, its detail and the success title. A change of
   * all applications passes no name, which leaves that placeholder empty. The order of the values
   * matters: the question takes status, purpose and name, the success title takes purpose, status
   * and name.
   */
  private dialogs(
    [question, detail, success]: string[],
    isOn: boolean,
    name = '',
  ): Pick<Change<unknown>, 'ask' | 'done' | 'failed'> {
    const { cms } = this;
    const purpose = this.purpose?.title ?? '';
    return {
      ask: {
        title: replaceCmsParams(question, [cms.getStatus(isOn), purpose, name]),
        message: replaceCmsParams(detail, [this.shownLine]),
        yes: cms.buttonAceptConfirm,
        no: cms.buttonCancelConfirm,
      },
      done: {
        title: replaceCmsParams(success, [purpose, cms.getLiteralStatus(isOn), name]),
        message: replaceCmsParams(cms.messageOk, [this.shownLine]),
      },
      // A function rather than plain texts, because the switch has to go back to its confirmed
      // position when the failure is told.
      failed: () => {
        this.moving.set(undefined);
        return { title: cms.titleKo, message: cms.messageKo };
      },
    };
  }
}
