import { TestBed } from '@angular/core/testing';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { AddressOptionModel } from '@app/domain/addresses/address-field';
import { autocompleteParam } from '@app/domain/addresses/autocomplete/autocomplete-params.model';
import { DeliverySiteType, GeographicSiteModel } from '@app/domain/orders/delivery-sites/geographic-site.model';
import { AppEvents } from '@app/shell/events/app-events';
import { EventBus } from '@app/shell/events/event-bus';
import { streets } from '../../../sandbox/world/streets';
import { readText } from '../render-block';
import { askSandbox } from './sandbox-process';

/** The words of a button to tap, texts for fields by the words of their labels, or anything else that a hand does. */
export type Step = string | Record<string, string> | ((screen: HTMLElement) => unknown);

export function findButton(screen: HTMLElement, words: string): HTMLElement | undefined {
  const buttons = [...screen.querySelectorAll<HTMLElement>('button, a, label, [role=button], [role=switch]')];
  return buttons.find((button) => `${button.getAttribute('aria-label')} ${readText(button)}`.includes(words));
}

export function fillFields(screen: HTMLElement, texts: Record<string, string>): void {
  for (const [words, text] of Object.entries(texts)) {
    const label = [...screen.querySelectorAll('label')].find((one) => readText(one).includes(words));
    const field = label?.control as HTMLInputElement | HTMLSelectElement | undefined;
    if (!field) continue;
    field.value = text;
    field.dispatchEvent(new Event(field instanceof HTMLSelectElement ? 'change' : 'input', { bubbles: true }));
  }
}

/** Plays the picker's page, which the tap before has opened. */
const picked = (option: AddressOptionModel) => () => {
  const asked = TestBed.inject(NavigationProvider).readSharedNavParams(autocompleteParam, true);
  if (asked) TestBed.inject(EventBus).publish(AppEvents.autocompleteComponent, asked, option);
};

/** Plays the page that offers the post offices. */
export const pickOffice = (): void => {
  const relatedParty = [{ id: '21' }, { id: '2.95', name: 'gastosEnvio' }];
  const office = { id: '77', description: DeliverySiteType.ESTAFETA, name: 'Oficina de Prueba', relatedParty };
  TestBed.inject(EventBus).publish(AppEvents.changeOffice, new GeographicSiteModel(office));
};

/** Fills an address form with a building of the sandbox's first street. */
export function fillAddress({ hasFloor = true } = {}): Step[] {
  const [{ id, name, type, town }] = streets;
  return [
    ...['Provincia', picked({ id: '28', value: 'Madrid' })],
    ...['Población', picked({ id: town.id, value: town.name })],
    ...['Calle', picked({ id, value: name, streetType: type })],
    ...(hasFloor ? ['Planta', picked({ id: '003', value: 'Planta 3' })] : []),
    { Número: '5' },
  ];
}

/** Types the newest code that the sandbox "sent" into the field with these words. */
export const typeSentCode = (words: string) => async (screen: HTMLElement) => {
  const outbox = await askSandbox('call', { method: 'GET', url: '/sandbox/outbox?format=json', headers: {} });
  const [latest] = JSON.parse(outbox.body) as { code: string }[];
  fillFields(screen, { [words]: latest?.code ?? '' });
};
