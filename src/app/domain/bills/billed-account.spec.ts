import { TestBed } from '@angular/core/testing';
import { useCustomerView } from '@testing/customer-view';
import { FakePage, blockProviders } from '@testing/render-block';
import { NavigationProvider } from '@app/cms/navigation/navigation.provider';
import { ActiveUserProvider } from '@app/customer/active-line/active-user.provider';
import { CmsProfile } from '@app/shell/session/line-profile';
import { BilledAccount } from './billed-account';

const lines = [
  { kind: 'landline' as const, number: '910000001', account: 'A1' },
  { kind: 'mobile' as const, number: '600000001', account: 'A1' },
  { kind: 'mobile' as const, number: '600000002', account: 'A2' },
  { kind: 'mobile' as const, number: '600000003', account: '' },
];

function setUp(activeLine: number | 'none' | 'former', params: Record<string, string> = {}) {
  TestBed.configureTestingModule({ providers: blockProviders(new FakePage(), {}) });
  useCustomerView({ lines }, typeof activeLine === 'number' ? activeLine : undefined);
  const activeUser = TestBed.inject(ActiveUserProvider);
  if (activeLine === 'former') activeUser.updateCmsProfile(CmsProfile.BAJA);
  for (const [key, value] of Object.entries(params))
    TestBed.inject(NavigationProvider).writeSharedNavParams(key, value);
  return { account: TestBed.inject(BilledAccount), activeUser };
}

describe('the account that bills are about', () => {
  it.each<[string, Parameters<typeof setUp>, string]>([
    ["the active line's", [2, { billinAccount: 'A1' }], 'A2'],
    ['the one that was opened, for a line without any', [3, { billinAccount: 'A2' }], 'A2'],
    ["nobody else's, for a line without any", [3], ''],
    ['the first, while no line is active', ['none'], 'A1'],
    ["a former customer's choice", ['former', { 'customerBillSelected:baja:target': 'A2' }], 'A2'],
    ["a former customer's first, before any choice", ['former'], 'A1'],
  ])('is %s', (_, situation, id) => {
    expect(setUp(...situation).account.id()).toBe(id);
  });

  it.each<[string, Parameters<typeof setUp>[0], string]>([
    ['activates its mobile line', 2, '600000001'],
    ['leaves its own active line alone', 0, '910000001'],
    ["leaves a former customer's profile alone", 'former', ''],
  ])('when chosen, %s', async (_, activeLine, phoneNumber) => {
    const { account, activeUser } = setUp(activeLine);
    await account.choose('A1');
    expect(activeUser.getPhoneNumber()).toBe(phoneNumber);
  });
});
