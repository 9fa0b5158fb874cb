import { Signal, inject, linkedSignal } from '@angular/core';
import { BlockData, blockData } from '@app/cms/block/block-data';
import { BlockLine } from '@app/customer/active-line/block-line';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { SvaState } from '@app/customer/line-services/line-service-request.model';
import { MultipleServicesProvider } from '@app/customer/line-services/multiple-services.provider';

/** The state of each service that is on. */
export type ActiveServices = ReadonlyMap<string, string>;

export interface ServiceChange {
  service: string;
  /** A `SvaState`, or the number that calls go to. */
  state: string;
}

export interface LineServices {
  readonly data: BlockData<ActiveServices>;
  /** What the backend holds: what it has answered, and every change that it has accepted since. */
  readonly active: Signal<ActiveServices>;
  /** Rejects unless the backend accepts the change. */
  post(change: ServiceChange): Promise<void>;
  /** For a service that the backend takes off together with another. */
  forget(service: string): void;
}

/** The services of a block's line. Those of a mobile go by their technical name, those of a landline by their id. */
export function injectLineServices(line: BlockLine | undefined, key: 'name' | 'id' = 'name'): LineServices {
  const customerView = inject(CustomerViewProvider);
  const backend = inject(MultipleServicesProvider);

  const load = async (): Promise<ActiveServices> => {
    if (!line) throw new Error('no line');
    await customerView.getData();
    const answer = await backend.getData(line.phoneNumber);
    const services = backend.getAllServices(answer).filter((service) => service[key]);
    return new Map(services.map((service) => [service[key], service.state]));
  };
  const data = blockData(load, { rereadAfter: 'lostAnswers' });
  const active = linkedSignal<ActiveServices>(() => data.value() ?? new Map());

  function forget(service: string): void {
    active.update((services) => new Map([...services].filter(([other]) => other !== service)));
  }

  async function post({ service, state }: ServiceChange): Promise<void> {
    if (!line) throw new Error('no line');
    const [name, id] = key === 'name' ? [service, ''] : ['', service];
    const customerId = customerView.getCustomerId();
    await backend.postSingleSva(line.phoneNumber, customerId, line.profile, state, name, id);
    if (state === SvaState.BAJA) forget(service);
    else active.update((services) => new Map(services).set(service, state));
  }

  return { data, active, post, forget };
}

/** The change that adds a service which the line lacks, or takes away one that it has. */
export const flipOf = (service: string, active: ActiveServices): ServiceChange => ({
  service,
  state: active.has(service) ? SvaState.BAJA : SvaState.ALTA,
});
