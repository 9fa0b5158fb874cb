import { TestBed } from '@angular/core/testing';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CustomerViewRootModel } from '@app/customer/customer-view/customer-view.model';
import { CustomerViewProvider } from '@app/customer/customer-view/customer-view.provider';
import { SessionDataProvider } from '@app/customer/session-data/session-data.provider';
import { JsonRecord } from '@app/shell/json/read-json';

export type SampleLineKind = 'mobile' | 'landline' | 'broadband' | 'tv' | 'tvBriv';

export interface SampleLine {
  kind: SampleLineKind;
  /** For a TV service, the landline that it goes with. */
  number: string;
  /** The billing account that pays for it; "A1" by default. */
  account?: string;
  since?: string;
  technology?: string;
  /** Catalogue ids of what is on the line, such as "C_1864". */
  components?: string[];
  /** More characteristics of the service. */
  characteristics?: Record<string, string>;
}

export interface SampleCustomer {
  lines?: SampleLine[];
  /** Billing accounts, by id. By default those that the lines name. */
  accounts?: Record<string, JsonRecord>;
  /** "ESTADO_COBRO" and the like. */
  characteristics?: Record<string, string>;
  /** What else the answer says of the customer, or says otherwise. */
  customer?: JsonRecord;
}

const kinds: Record<SampleLineKind, { offering: string; name: string; number: string }> = {
  mobile: { offering: 'S_422', name: 'Línea móvil', number: 'TELEFONO_MOVIL' },
  landline: { offering: 'S_1437', name: 'Línea fija', number: 'TELEFONO_FIJO' },
  broadband: { offering: 'S_3348', name: 'Banda ancha', number: 'TELEFONO_FIJO' },
  tv: { offering: 'S_1922', name: 'Servicio Tamsel TV', number: 'TELEFONO_FIJO' },
  tvBriv: { offering: 'S_3272', name: 'Servicio Brivona TV', number: 'TELEFONO_FIJO' },
};

const pairs = (values: Record<string, string> = {}) => Object.entries(values).map(([name, value]) => ({ name, value }));
const containedIn = (id: string) => ({ type: 'isContainedIn', product: { id } });

/** Ids of the products that make up the line at that place: "S_1" is the service of the first one. */
export const serviceIdOf = (index: number): string => `S_${index + 1}`;

function productsOf(line: SampleLine, index: number): JsonRecord[] {
  const { offering, name, number } = kinds[line.kind];
  const place = index + 1;
  const startDate = line.since ?? '2020-01-01';
  return [
    { id: `CON_${place}`, wzqProductType: 'Contrato', name: `Contrato ${place}` },
    {
      id: `O_${place}`,
      wzqProductType: 'Oferta',
      name: `Oferta ${place}`,
      productOffering: { id: `O_70${place}` },
      productRelationship: [containedIn(`CON_${place}`)],
    },
    {
      id: `P_${place}`,
      wzqProductType: 'Paquete',
      name: `Paquete ${place}`,
      productOffering: { id: `P_80${place}` },
      billingAccount: { id: line.account ?? 'A1' },
      productCharacteristic: pairs(line.technology ? { TECNOLOGIA: line.technology } : {}),
      productRelationship: [containedIn(`CON_${place}`), { type: 'ReliesOn', product: { id: `O_${place}` } }],
    },
    {
      id: `T_${place}`,
      wzqProductType: 'Tarifa',
      name: `Tarifa ${place}`,
      productOffering: { id: `T_90${place}` },
      productRelationship: [containedIn(`P_${place}`)],
    },
    {
      id: serviceIdOf(index),
      wzqProductType: 'Servicio',
      name,
      startDate,
      productOffering: { id: offering },
      productCharacteristic: pairs({ [number]: line.number, ...line.characteristics }),
      productRelationship: [containedIn(`P_${place}`)],
    },
    {
      id: `C_${place}_SIM`,
      wzqProductType: 'Componente',
      name: 'Tarjeta SIM',
      productOffering: { id: 'C_1001' },
      productCharacteristic: pairs({ ICCID: `8934${line.number}`, PIN: `12${place}`, PUK: `3456${place}` }),
      productRelationship: [containedIn(serviceIdOf(index))],
    },
    ...(line.components ?? []).map((id) => ({
      id: `C_${place}_${id}`,
      wzqProductType: 'Componente',
      startDate,
      productOffering: { id },
      productRelationship: [containedIn(serviceIdOf(index))],
    })),
  ];
}

/** The backend's answer about a customer with these lines. */
export function customerViewJson(sample: SampleCustomer = {}): JsonRecord {
  const lines = sample.lines ?? [];
  const accountIds = [...new Set(lines.map((line) => line.account ?? 'A1'))];
  const accounts = sample.accounts ?? Object.fromEntries(accountIds.map((id) => [id, {}]));
  return {
    customer: {
      id: '1000-1',
      status: 'ACTIVO',
      individual: { id: '12345678-Z', wzqIDtype: 'NIF', firstName: 'Ana', lastName: 'Ruiz' },
      product: lines.flatMap(productsOf),
      billingAccount: Object.entries(accounts).map(([id, account]) => ({
        id,
        customerBillingCycleSpecification: { name: 'CICLO_1' },
        paymentMean: [{ type: 'DOMICILIACION_BANCARIA' }],
        ...account,
      })),
      customerCharacteristic: pairs(sample.characteristics),
      ...sample.customer,
    },
    error: { code: 200 },
  };
}

/**
 * Signs a customer in, as far as their data goes: `getData` resolves without a request, the queries answer,
 * and the line at `activeLine` is the active one.
 */
export function useCustomerView(sample: SampleCustomer = {}, activeLine?: number): CustomerViewRootModel {
  const view = new CustomerViewRootModel(customerViewJson(sample));
  const { customerView } = TestBed.inject(SessionDataProvider);
  customerView.clean();
  customerView.model = view;
  void customerView.load(() => Promise.resolve(view));
  if (activeLine !== undefined) {
    const customer = TestBed.inject(CustomerViewProvider);
    const service = view.customer.product.servicesMap.get(serviceIdOf(activeLine))!;
    const profile = customer.getCmsProfileFromUserService(service);
    const phoneNumber = customer.getServiceRelatedPhoneNumber(service, profile);
    TestBed.inject(ActiveUserProvider).setFirstActiveCustomerService(phoneNumber, profile, service);
  }
  return view;
}
