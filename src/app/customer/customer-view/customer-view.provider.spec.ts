import { TestBed } from '@angular/core/testing';
import { provideHttpClient } from '@angular/common/http';
import { vi } from 'vitest';
import { CmsProfile, PhoneLineType } from '@app/shell/session/line-profile';
import { LoginIdType } from '@app/shell/session/login-id-type';
import { SampleCustomer, useCustomerView } from '@testing/customer-view';
import { CustomerViewProvider } from './customer-view.provider';
import { CvProductModel } from './cv-product.model';

/** A home with everything, and a parent's landline on an account of its own. */
const family: SampleCustomer = {
  lines: [
    { kind: 'landline', number: '910000001', since: '2021-03-01', technology: 'FTTH', account: 'HOME' },
    { kind: 'mobile', number: '600000001', since: '2022-05-01', account: 'HOME', components: ['C_1864'] },
    { kind: 'mobile', number: '600000002', since: '2019-05-01', account: 'HOME' },
    { kind: 'tv', number: '910000001', account: 'HOME' },
    { kind: 'broadband', number: '700000001', account: 'HOME' },
    {
      kind: 'landline',
      number: '910000002',
      since: '2018-01-01',
      account: 'PARENT',
      characteristics: { TELEFONO_CONTACTO: '910000001' },
    },
  ],
  accounts: {
    HOME: { customerBillingCycleSpecification: { name: 'CICLO_22' } },
    PARENT: { paymentMean: [{ type: 'TRANSFERENCIA' }] },
    UNUSED: {},
  },
};

function setUp(sample = family) {
  TestBed.configureTestingModule({ providers: [provideHttpClient()] });
  const view = useCustomerView(sample);
  const customer = TestBed.inject(CustomerViewProvider);
  const line = (place: number) => view.customer.product.servicesMap.get(`S_${place}`) ?? new CvProductModel();
  return { customer, line };
}

const ids = (products: readonly CvProductModel[]) => products.map(({ id }) => id).join(' ');

describe('CustomerViewProvider', () => {
  it('sorts the lines by kind', () => {
    const { customer, line } = setUp();
    expect(ids(customer.getAppServices())).toBe('S_2 S_3 S_1 S_6 S_5 S_4');
    expect(customer.getAllTelephoneNumbers()).toEqual([
      '600000001',
      '600000002',
      '910000001',
      '910000002',
      '700000001',
    ]);
    const kinds: [place: number, CmsProfile, PhoneLineType, number: string][] = [
      [1, CmsProfile.LANDLINE, PhoneLineType.LANDLINE, '910000001'],
      [2, CmsProfile.MOBILE, PhoneLineType.MOBILE, '600000001'],
      [4, CmsProfile.TV, PhoneLineType.TV, ''],
      [5, CmsProfile.BROADBAND, PhoneLineType.BROAD_BAND, '700000001'],
    ];
    for (const [place, profile, type, number] of kinds) {
      expect(customer.getCmsProfileFromUserService(line(place))).toBe(profile);
      expect(customer.getServicesTypeByService(line(place))).toBe(type);
      expect(customer.getServiceRelatedPhoneNumber(line(place), profile)).toBe(number);
    }
  });

  it('finds a line by its number, not by that of a line which mentions it', () => {
    const { customer } = setUp({ lines: [...(family.lines ?? [])].reverse() });
    const found = customer.getActiveCustomerServiceByPhoneAndProfile('910000001', CmsProfile.LANDLINE);
    expect(found.id).toBe('S_6');
    expect(customer.getAppLandLineServiceByPhoneNumber('910000001')).toBe(found);
    expect(customer.getAppMobileLineServiceByPhoneNumber('910000001')).toBeUndefined();
    expect(customer.getActiveCustomerServiceByPhoneAndProfile('', CmsProfile.MOBILE).id).toBe('');
  });

  it('tells the oldest lines, the TV of a landline, and who has no landline', () => {
    const { customer, line } = setUp();
    expect(customer.getOldestMobileLineService()).toBe(line(3));
    expect(customer.getOldestLandLineService()).toBe(line(6));
    expect(customer.getOldestTvService(CmsProfile.TV_BRIV).id).toBe('');
    expect(customer.getTvProductForLandLine(line(1), '910000001', CmsProfile.TV).product).toBe(line(4));
    expect(customer.getTvProductForLandLine(line(6), '910000002', CmsProfile.TV).hasTvForLandLine).toBe(false);
    expect(customer.isStandAloneMobile()).toBe(false);
  });

  it('follows a line to its package, tariff, offer and parts', () => {
    const { customer, line } = setUp();
    expect(customer.getPacketByService(line(1)).id).toBe('P_1');
    expect(customer.getPacketTechnologyByService(line(1))).toBe('FTTH');
    expect(customer.getOfferByActiveService(line(1)).name).toBe('Oferta 1');
    expect(customer.getObjectForRatePromotionPackageByService(line(2))).toEqual({
      idCrmRate: '902',
      idCrmPackage: '802',
      idCrmPromotion: '702',
    });
    expect(customer.getComponentsProductOfferingIdsByService(line(2))).toEqual(['C_1001', 'C_1864']);
    expect(customer.isServiceContracted('C_1864', line(2))).toBe(true);
    expect(customer.isServiceContracted('C_1864', line(3))).toBe(false);
    expect(customer.getBono100ComponentId()).toBe('C_2_C_1864');
    expect(customer.getBono10GbComponentId()).toBe('');
    expect(customer.getMainSimByActiveService(line(2))).toBe('8934600000001');
    expect([customer.getPinCodeByActiveService(line(3)), customer.getPukCodeByActiveService(line(3))]).toEqual([
      '123',
      '34563',
    ]);
  });

  it('finds the package of a line that has moved to another one since it became the active line', () => {
    const { customer } = setUp();
    const productRelationship = [{ type: 'isContainedIn', product: { id: 'P_OLD' } }];
    const active = new CvProductModel({ id: 'S_6', productRelationship });
    expect(customer.getPacketByService(active).id).toBe('P_6');
    expect(customer.getBillingAccount(active).id).toBe('PARENT');
  });

  it('tells which account pays for what', () => {
    const { customer, line } = setUp();
    const accounts = customer.getCustomerServicesRelatedWithBillingAccountId();
    expect(accounts.map((account) => [account.billingAccountId, ids(account.servicesRelatedToBillingAccount)])).toEqual(
      [
        ['HOME', 'S_2 S_3 S_1 S_4 S_5'],
        ['PARENT', 'S_6'],
        ['UNUSED', ''],
      ],
    );
    expect(customer.getBillingAccount(line(6)).id).toBe('PARENT');
    expect([customer.hasDomiciliationBank('HOME'), customer.hasDomiciliationBank('PARENT')]).toEqual([true, false]);
    expect(customer.getCustomerBillingCycle(line(1))).toBe('CICLO_22');
  });

  it('answers with nothing about a line that there is not', () => {
    const { customer } = setUp({});
    const none = new CvProductModel();
    expect(customer.getAppServices()).toEqual([]);
    expect(customer.getTelephoneNumbersDefault()).toBe('');
    expect(customer.getCmsProfileFromUserService(none)).toBe(CmsProfile.DEFAULT);
    expect(customer.getObjectForRatePromotionPackageByService(none)).toEqual({
      idCrmRate: '',
      idCrmPackage: '',
      idCrmPromotion: '',
    });
    expect(customer.getBillingAccountId(none) + customer.getMainSimByActiveService(none)).toBe('');
    expect(customer.getCustomerPersonalData(LoginIdType.NIF_NIE).getFullName()).toBe('Ana Ruiz');
  });

  it('looks at no other products than those of the line, however many there are', () => {
    const lines = Array.from({ length: 200 }, (_, index) => ({
      kind: 'mobile' as const,
      number: String(600000000 + index),
      components: ['C_1', 'C_2', 'C_3'],
    }));
    const { customer } = setUp({ lines });
    const looks = vi.spyOn(CvProductModel.prototype, 'findIsContainedInProductId');
    for (const service of customer.getAppServices()) {
      customer.getComponentsProductOfferingIdsByService(service);
      customer.getObjectForRatePromotionPackageByService(service);
      customer.getBillingAccountId(service);
    }
    expect(looks.mock.calls.length).toBeLessThan(5 * lines.length);
  });
});
