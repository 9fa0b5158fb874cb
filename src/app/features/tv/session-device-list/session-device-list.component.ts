import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { BlockData, blockData } from '@app/cms/block/block-data';
import { BlockFrameComponent } from '@app/cms/block/block-frame.component';
import { ModuleBodyHtmlComponent } from '@app/cms/modules/module-body-html/module-body-html.component';
import { ModuleImageComponent } from '@app/cms/modules/module-image/module-image.component';
import { ModuleTitleComponent } from '@app/cms/modules/module-title/module-title.component';
import { AlertWarningNewComponent } from '@app/cms/warning/alert-warning-new.component';
import { injectChange } from '@app/shell/change/change';
import { formatDate } from '@app/shell/format/dates';
import { ResourceInventoryManagementProvider } from '../resource-inventory/resource-inventory-management.provider';
import { NoTvLineComponent } from '../no-tv-line.component';
import { injectTvLine, requireLine } from '../tv-line';
import { SessionDeviceListCmsModel } from './session-device-list.cms-model';

interface TvSessionItemModel {
  readonly id: string;
  /** What is being watched. */
  readonly name: string;
  readonly device: string;
  /** A decoder's session can't be closed from here. */
  readonly isSTB: boolean;
  readonly startTime: string;
}

const TV_SESSION = 'TvSession';

/** Who is watching right now, and the way to end it. */
@Component({
  selector: 'session-device-list',
  imports: [
    AlertWarningNewComponent,
    BlockFrameComponent,
    ModuleBodyHtmlComponent,
    ModuleImageComponent,
    ModuleTitleComponent,
    NoTvLineComponent,
  ],
  templateUrl: './session-device-list.component.html',
  styles: `
    :host ::ng-deep .colorPink {
      color: var(--brand-deep);
    }

    .facts {
      margin-block: calc(-1 * var(--space-s));
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SessionDeviceList {
  protected readonly cms = injectCmsModule(new SessionDeviceListCmsModel());
  protected readonly line = injectTvLine();
  private readonly resources = inject(ResourceInventoryManagementProvider);
  protected readonly change = injectChange();

  private readonly closedIds = signal<string[]>([]);
  protected readonly sessions: BlockData<TvSessionItemModel[]> = blockData(() => this.loadItems(), {
    rereadAfter: 'lostAnswers',
    isEmpty: () => !this.items().length,
  });
  protected readonly items = computed(
    () => this.sessions.value()?.filter(({ id }) => !this.closedIds().includes(id)) ?? [],
  );

  protected closeSessionConfirm({ id }: TvSessionItemModel): void {
    const { cms } = this;
    void this.change.run({
      ask: {
        title: cms.poupConfirmTitle,
        message: cms.poupConfirmDescription,
        yes: cms.poupConfirmAccept,
        no: cms.poupConfirmCancel,
      },
      send: () => this.resources.patchData(id, requireLine(this.line).phoneNumber, TV_SESSION, 'Terminated'),
      waitText: cms.loadingText,
      onDone: () => this.closedIds.update((ids) => [...ids, id]),
      done: { title: cms.poupOKTitle, message: cms.poupOKDescription },
      failed: { title: cms.poupKOTitle, message: cms.poupKODescription },
    });
  }

  private async loadItems(): Promise<TvSessionItemModel[]> {
    const records = await this.resources.getData(requireLine(this.line).phoneNumber, TV_SESSION, 'Active');
    return records.map((record) => {
      const device = record.getRelationshipByName('Device');
      return {
        id: record.id,
        name: record.getCharacteristicByName('CurrentTvContentName'),
        device: device.description,
        isSTB: this.cms.isSTB(device),
        startTime: formatDate(record.startOperatingDate, 'DD-MMM-YYYY HH:mm:ss'),
      };
    });
  }
}
