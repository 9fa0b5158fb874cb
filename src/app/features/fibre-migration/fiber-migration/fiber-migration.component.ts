import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { injectCmsModule } from '@app/cms/block/block';
import { blockData } from '@app/cms/block/block-data';
import { injectOpenLink } from '@app/cms/navigation/open-link';
import { injectLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import {
  InteractionProvider,
  InteractionQueryType,
  InteractionScope,
} from '@app/domain/interactions/interaction.provider';
import { AppEvents } from '@app/shell/events/app-events';
import { onBusEvent } from '@app/shell/events/event-bus';
import { FiberMigrationCmsModel } from './fiber-migration.cms-model';

const NO_REQUEST_YET = 5;

const names = (list: string, value = '') => !!value && list.toUpperCase().includes(value.toUpperCase());

/** Invites the customer of an ADSL line to ask for fibre, until they have. */
@Component({
  selector: 'fiber-migration',
  template: `
    @if (showBanner()) {
      <button
        type="button"
        [attr.aria-label]="cms.linkMigracionFibraDatosEnvio.title || 'Pásate a la fibra'"
        (click)="openLink(cms.linkMigracionFibraDatosEnvio)"
      >
        <img alt="" [src]="cms.bannerMigracionFibra.url" />
      </button>
    }
  `,
  styles: `
    button,
    img {
      display: block;
      width: 100%;
      border-radius: var(--radius-l);
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FiberMigrationComponent {
  protected readonly cms = injectCmsModule(new FiberMigrationCmsModel());
  protected readonly openLink = injectOpenLink();
  private readonly line = injectLine();
  private readonly customer = inject(CustomerViewProvider);
  private readonly interactions = inject(InteractionProvider);
  private readonly isInvited = blockData(() => this.mayAsk(), { onEntry: true });
  private readonly hasAsked = signal(false);
  protected readonly showBanner = computed(() => this.isInvited.value() && !this.hasAsked());

  constructor() {
    onBusEvent(AppEvents.refreshMigrationBanner, () => this.hasAsked.set(true));
  }

  private async mayAsk(): Promise<boolean> {
    const { line, customer, cms } = this;
    if (!line) return false;
    await customer.getData();
    const qualifies =
      names(cms.arrayTiposAdsl, customer.getPacketTechnologyByService(line.service)) &&
      names(cms.arrayTiposEvolucion, customer.getCharacteristicByName('PROBABILIDAD_EVOLUCION')?.value);
    if (!qualifies) return false;
    const { error } = await this.interactions.getData(
      InteractionScope.ALL,
      customer.getDocId(),
      customer.getCustomerId(),
      InteractionQueryType.MIGRATION,
    );
    return error.code === NO_REQUEST_YET;
  }
}
